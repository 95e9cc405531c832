/*
 * Brings up the client inside the page's body, strictly one step after another: language first,
 * then modules and files, then the renderer, and finally the interface configuration and a data
 * text. Callers may build interface nodes once the promise resolves.
 */
import { languageTable } from '../../../assets/data/lang';
import { resources } from '../../../engine';
import { startBrowser } from '../../../engine/render';
import { installFiles, installModules } from '../../../src/core/resourceIndex';
import { protoLib } from '../../../src/proto/ProtoLib';
import { UICF } from '../../../src/ui/UICF';
import { uiManager } from '../../../src/ui/uiManager';
import { gameUtil } from '../../../src/util/gameUtil';

/** The game's client with its tables, without a server: whatever it sends is lost. */
export async function openClient(): Promise<void> {
  document.body.style.cssText = 'height: 100vh; margin: 0';
  gameUtil.LANGUAGE = 'en';
  gameUtil.i18n = languageTable('en');
  installModules();
  await installFiles('/');
  await startBrowser(document.body);
  protoLib.send = () => true;
  uiManager.initUIConf(UICF);
  // An error handed to the callback is ignored, so the promise resolves then too.
  await new Promise<void>((done) => {
    resources.load('data/eData/PackJson', 'text', undefined, () => done());
  });
}
