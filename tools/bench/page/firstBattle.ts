import { event } from '../../../engine';
import { drawFrame, enterAs, game, look, tap } from '../../page/play';
import { newcomer } from '../../players';

/** A new player searches for their first battle until an opponent is found. */
export async function search(): Promise<void> {
  await enterAs(newcomer);
  await look();
  const { EventMgr, protoLib } = game.modules;
  let isFound = false;
  EventMgr.once(event(protoLib.getRegisterEventName(10200)), () => {
    isFound = true;
  });
  tap('FightMain/fightNode/startBtn');
  while (!isFound) drawFrame();
}

export function canCall(): boolean {
  try {
    return game.find('controls/callButton').live;
  } catch {
    return false;
  }
}
