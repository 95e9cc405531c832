import { audio, canvas, storage, Texture, underWay } from '../../../engine';
import { showScene } from '../../../engine/render';
import { useFakeAssets, useFakeHost, useManualTime } from '../../../engine/testing';
import { installFiles, installModules } from '../../../src/core/resourceIndex';
import { GameMain } from '../../../src/GameMain';
import type * as headless from '../../../test/game/startClient';

/** Pictures load instantly for the game: otherwise it would matter when it was drawn. */
function beQuick(): void {
  const { fetch } = Texture;
  Texture.fetch = (page) => {
    fetch(page);
    return true;
  };
  underWay.add = () => underWay;
}

/** Drawn like for players, but with manual time: whatever it may load is fetched in advance. */
export const prepareClient: typeof headless.prepareClient = async ({ store, now } = {}) => {
  const time = useManualTime(now);
  document.body.style.cssText = 'height: 100vh; margin: 0';
  if (!(await showScene(document.body, '#a9e6ff'))) throw new Error('WebGL is not available.');
  beQuick();
  if (store) storage.use(store);
  const host = useFakeHost();
  installModules();
  await installFiles('/');
  audio.use(null);
  const assets = useFakeAssets();
  await assets.readAhead();
  return { time, errors: [], complaints: [], assets, host };
};

export const startClient: typeof headless.startClient = async (device) => {
  const client = await prepareClient(device);
  canvas.addComponent(GameMain);
  return client;
};
