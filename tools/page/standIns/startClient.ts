import { audio, canvas, storage } from '../../../engine';
import { showScene } from '../../../engine/render';
import { useFakeAssets, useFakeHost, useManualTime } from '../../../engine/testing';
import { installFiles, installModules } from '../../../src/core/resourceIndex';
import { GameMain } from '../../../src/GameMain';
import type { Client, startClient as startHeadless } from '../../../test/game/startClient';

/** As players see it, but on manual time: what it may load is read ahead. */
export const startClient: typeof startHeadless = async ({ store, now } = {}): Promise<Client> => {
  const time = useManualTime(now);
  document.body.style.cssText = 'height: 100vh; margin: 0';
  if (!(await showScene(document.body, '#a9e6ff'))) throw new Error('There is no WebGL.');
  if (store) storage.use(store);
  const host = useFakeHost();
  installModules();
  await installFiles('/');
  audio.use(null);
  const assets = useFakeAssets();
  await assets.readAhead();
  canvas.addComponent(GameMain);
  return { time, errors: [], assets, host };
};
