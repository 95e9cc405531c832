import { log } from '../../engine';
import { AudioMgr } from './AudioMgr';
import { resLoader } from './resLoader';

/** The last request for each sound: those that pile up while it loads are heard as one. */
const latest = new Map<string, object>();

/** Loads a sound by its name, then plays it once. `failure` begins the log line when it doesn't come. */
export function playSoundEffects(name: string | number, failure = 'loadSound error'): void {
  const url = AudioMgr.getSoundUrl(name);
  if (!url) return;
  const request = {};
  latest.set(url, request);
  resLoader.loadRes(url, 'audio', (error) => {
    if (error) log.error(failure, error);
    else if (latest.get(url) === request) AudioMgr.playSoundByUrl(url);
  });
}
