import { AudioMgr } from './AudioMgr';
import { resLoader } from './resLoader';

/** The last request for each sound: those that pile up while it loads are heard as one. */
const latest = new Map<string, object>();

/** Loads a sound by its name, then plays it once. */
export function playSoundEffects(name: string | number): void {
  const url = AudioMgr.getSoundUrl(name);
  if (!url) return;
  const request = {};
  latest.set(url, request);
  resLoader.loadRes(url, 'audio', () => {
    if (latest.get(url) === request) AudioMgr.playSoundByUrl(url);
  });
}
