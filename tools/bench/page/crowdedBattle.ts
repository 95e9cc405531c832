import { CS10224, SC10224 } from '../../../src/proto/ProtoMessages';
import { type Battle, openBattle } from '../../../test/fight/openBattle';
import { Crowd } from './crowd';

const FRAME = 1000 / 60;

let battle: Battle;
let crowd: Crowd;

/** A battle with this many units and no server. In a page it is drawn. */
export async function openCrowd(plants: number, monsters: number): Promise<void> {
  battle = await openBattle();
  crowd = new Crowd((message) => battle.receive(message), plants, monsters);
  crowd.open();
}

/** Sends the server's messages for this many frames. */
export function refill(frames = 1): void {
  for (let i = 0; i < frames; i++) crowd.step();
}

export function run(frames = 1): void {
  for (let i = 0; i < frames; i++) {
    battle.step(FRAME);
    // Otherwise the client considers its connection lost.
    if (battle.sent.some((request) => request instanceof CS10224)) battle.receive(new SC10224());
    battle.sent.length = 0;
  }
}

export function pass(frames: number): void {
  for (let i = 0; i < frames; i++) {
    refill();
    run();
  }
}
