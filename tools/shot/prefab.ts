import { languageTable } from '../../assets/data/lang';
import { languages } from '../../assets/data/lang/Text';
import { picturesArrived, startBrowser } from '../../engine/render';
import { installFiles, installModules } from '../../src/core/resourceIndex';
import { type ShownTexts, showPrefab } from '../../src/development/showPrefab';
import { gameUtil } from '../../src/util/gameUtil';
import { openView, viewId } from './openView';

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

interface Shot {
  view: string;
  data: unknown;
  language?: string;
  wait: number;
}

/** Draws a view in this page. Returns once pictures and fonts have loaded and `wait` is over. */
export async function show({ view, data, language = 'en', wait }: Shot): Promise<void> {
  const known = languages.find((name) => name === language);
  if (!known) throw new Error(`--language ${language}: write ${languages.join(' or ')}.`);
  gameUtil.LANGUAGE = known;
  gameUtil.i18n = languageTable(known);
  document.body.style.cssText = 'height: 100vh; margin: 0; background: #2f4a1e';
  installModules();
  await installFiles('/');
  if (!(await startBrowser(document.body))) throw new Error('WebGL is not available.');
  const id = viewId(view);
  if (id) await openView(id, data);
  else await showPrefab(view, (data ?? {}) as ShownTexts);
  // The first frames request the pictures and the letters of the texts.
  await pause(100);
  await Promise.all([picturesArrived(), document.fonts.ready]);
  await pause(100 + wait);
}
