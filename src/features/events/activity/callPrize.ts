import { type Node, stopTweens } from '../../../../engine';
import { breathe, spin } from '../../../ui/endless';

/** Seconds. */
const SHINE_TURN = 12;

/** Makes a waiting prize sway in front of its light, behind a place's sign. */
export function callPrize(prize: Node, shine: Node, waits: boolean): void {
  if (waits === shine.active) return;
  shine.active = waits;
  for (const node of [prize, shine]) stopTweens(node);
  prize.scale = 1;
  if (!waits) return;
  breathe(prize, 1.15);
  spin(shine, SHINE_TURN);
}
