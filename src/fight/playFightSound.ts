import { clock } from '../../engine';
import { playSoundEffects } from '../core/playSoundEffects';
import { assetsMgr } from './AssetMgr';

/** If several units make the same sound within this time, it is played once. */
const TOGETHER_MS = 100;

/** Plays a sound from `audios/fight`. */
export function playFightSound(name: string, failure?: string): void {
  const { skillPlaySoundDic: played } = assetsMgr;
  if (clock.now - (played[name] ?? Number.NEGATIVE_INFINITY) < TOGETHER_MS) return;
  played[name] = clock.now;
  playSoundEffects(`audios/fight/${name}`, failure);
}
