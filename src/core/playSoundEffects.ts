import { AudioMgr } from './AudioMgr';
import { resLoader } from './resLoader';

/** Loads a sound by its name, then plays it once. */
export function playSoundEffects(name: string | number): void {
  const url = AudioMgr.getSoundUrl(name);
  if (url) resLoader.loadRes(url, 'audio', () => AudioMgr.playSoundByUrl(url));
}
