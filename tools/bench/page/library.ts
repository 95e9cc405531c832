import { languageTable } from '../../../assets/data/lang';
import { canvas, clock, instantiate, type Node, resources } from '../../../engine';
import { startBrowser } from '../../../engine/render';
import { installFiles, installModules } from '../../../src/core/resourceIndex';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import { ModModel } from '../../../src/mod/mod/ModModel';
import { PlantModel } from '../../../src/mod/plant/PlantModel';
import { protoLib } from '../../../src/proto/ProtoLib';
import { NestedScrollView } from '../../../src/ui/NestedScrollView';
import { UICF } from '../../../src/ui/UICF';
import { uiManager } from '../../../src/ui/uiManager';
import { EDataUtil } from '../../../src/util/EDataUtil';
import { gameUtil } from '../../../src/util/gameUtil';
import { Stopwatch } from './Stopwatch';

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
const load = (path: string, kind: 'prefab' | 'text') =>
  new Promise((done) => resources.load(path, kind, undefined, (_error, asset) => done(asset)));

/** So many rows of five show below the deck. */
const SHOWN = 15;

function gainAll(): void {
  const groups = Object.keys(EDataUtil.getPlantGroupEData() ?? {}).map(Number);
  const plants = groups.map((group, i) => ({ bid: group + (i % 11), num: 10 * i, evolved: 0 }));
  const list = [{ groups: groups.slice(0, 5) }];
  PlantModel.updatePlants({ fight: { cur_id: 1, list }, plants, attr: [] });
}

/** The plant page with every plant, without a server. Answers how many milliseconds the library took. */
export async function openLibrary(): Promise<number> {
  document.body.style.cssText = 'height: 100vh; margin: 0';
  gameUtil.LANGUAGE = 'en';
  gameUtil.i18n = languageTable('en');
  installModules();
  await installFiles('/');
  await startBrowser(document.body);
  protoLib.send = () => true;
  uiManager.initUIConf(UICF);
  await load('data/eData/PackJson', 'text');
  for (const mod of [CliModIndex.EDU, CliModIndex.EDU_COMB]) ModModel.updateServer(mod, true);
  const prefab = await load('ui/prefabs/plant/PlantMainEntry', 'prefab');
  const page: Node = instantiate(prefab as Parameters<typeof instantiate>[0]);
  canvas.addChild(page);
  while (!page.find('librayNode')) await pause(20);
  await pause(1000);
  const begun = performance.now();
  gainAll();
  const texts = page.find('collectItems')?.child('label');
  while ((texts?.childCount ?? 0) < SHOWN) await pause(1);
  return performance.now() - begun;
}

/** The upper quarter of what a frame takes while the library runs up and down. */
export async function scrollTime(frames: number): Promise<number> {
  const scrollView = canvas.getComponentInChildren(NestedScrollView);
  const watch = canvas.addComponent(Stopwatch);
  for (const edge of ['bottom', 'top', 'bottom', 'top'] as const) {
    const from = clock.frame;
    scrollView?.scrollToEdge(edge, 2, false);
    while (clock.frame < from + frames / 4) await pause(50);
  }
  const times = watch.times.sort((a, b) => a - b);
  return times[Math.floor(times.length * 0.75)] ?? 0;
}
