import { canvas, clock, event, frameHooks } from '../../../engine';
import { EventMgr } from '../../../src/core/EventMgr';
import { RoleModel } from '../../../src/features/account/role/RoleModel';
import { assetsMgr, fightProtoMgr } from '../../../src/fight';
import type { Message } from '../../../src/proto/ProtoBase';
import { protoLib } from '../../../src/proto/ProtoLib';
import { battleMessage, OWN, received } from '../../../test/fight/battleMessage';
import { Crowd } from './crowd';
import { openClient } from './openClient';
import { Stopwatch } from './Stopwatch';

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

const FRAME = 1000 / 60;

let watch: CrowdWatch;

/** Each frame is a sixtieth of a second for the battle, however slowly the machine draws. */
function keepPace(): void {
  const { draw } = frameHooks;
  let now = performance.now();
  frameHooks.draw = () => {
    draw();
    now += FRAME;
  };
  clock.use({
    now: () => now,
    wall: () => Date.now(),
    after(ms, run) {
      const timer = setTimeout(run, ms);
      return () => clearTimeout(timer);
    },
  });
}

/** Moves the crowd on before each frame that it measures. */
class CrowdWatch extends Stopwatch {
  crowd: Crowd | null = null;

  override update(): void {
    this.crowd?.step();
    // The line is quick.
    assetsMgr.getMapNode()?.onRecHeartBeatHandler();
    super.update();
  }
}

const receive = (message: Message) =>
  EventMgr.emit(
    event<[Message]>(protoLib.getRegisterEventName(message.getPid())),
    received(message),
  );

/** A battle with so many units on its real map, without a server. */
export async function openCrowd(plants: number, monsters: number): Promise<void> {
  await openClient();
  protoLib.setEventTarget(EventMgr);
  RoleModel.id = OWN;
  fightProtoMgr.priorityInit();
  receive(battleMessage());
  while (!assetsMgr.getMapNode()) await pause(50);
  await pause(500);
  keepPace();
  const crowd = new Crowd(receive, plants, monsters);
  crowd.open();
  watch = canvas.addComponent(CrowdWatch);
  watch.crowd = crowd;
}

/** What the next frames take when nothing else disturbs them. */
export async function frameTime(frames: number): Promise<number> {
  watch.times = [];
  while (watch.times.length < frames) await pause(20);
  return watch.times.sort((a, b) => a - b)[frames >> 2] ?? 0;
}
