import { AudioMgr } from '../../core/AudioMgr';
import { resLoader } from '../../core/resLoader';

/** Loads a sound by its name, then plays it once. */
export function playSoundEffects(name: string): void {
  const url = AudioMgr.getSoundUrl(name) ?? '';
  resLoader.loadRes(url, 'audio', () => AudioMgr.playSound(name), name);
}
