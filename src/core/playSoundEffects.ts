import { log } from '../../engine';
import { AudioMgr } from './AudioMgr';
import { resLoader } from './resLoader';

/** The latest request for each sound: several made while it loads are played as one. */
const latest = new Map<string, object>();

/** Loads a sound by name and plays it once. `failure` starts the log line if it can't be loaded. */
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
