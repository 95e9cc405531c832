import { onTestFinished } from 'vitest';
import { event, Node, resources, scene } from '../../engine';
import { AudioMgr } from '../../src/core/AudioMgr';
import { EventMgr } from '../../src/core/EventMgr';
import { RoleModel } from '../../src/features/account/role/RoleModel';
import { assetsMgr, fightProtoMgr } from '../../src/fight';
import type { BattleMap } from '../../src/fight/types';
import { MatchType } from '../../src/proto/codes';
import type { Message } from '../../src/proto/ProtoBase';
import { protoLib } from '../../src/proto/ProtoLib';
import { UICF } from '../../src/ui/UICF';
import { uiManager } from '../../src/ui/uiManager';
import { gameUtil } from '../../src/util/gameUtil';
import { type Client, prepareClient } from '../game/startClient';
import { battleMessage, OWN, received, type Values } from './battleMessage';

async function start(): Promise<Client> {
  const client = await prepareClient();
  protoLib.setEventTarget(EventMgr);
  uiManager.initUIConf(UICF);
  gameUtil.initI18n();
  resources.load('data/eData/PackJson', 'text', undefined, () => {});
  client.time.step(50);
  RoleModel.id = OWN;
  const sounds = new Node('sounds');
  sounds.addComponent(AudioMgr);
  scene.addChild(sounds);
  return client;
}

let starting: Promise<Client> | null = null;

/**
 * One client for all battles of a test run, since starting it takes longest. It has no launcher and
 * no connections.
 */
export function battleClient(): Promise<Client> {
  starting ??= start();
  return starting;
}

/** A battle on a real map without a server: the test sends its messages. */
export class Battle {
  /** What the client has sent, on either connection. */
  readonly sent: Message[] = [];

  constructor(private readonly client: Client) {
    protoLib.send = (message) => this.sent.push(message) > 0;
  }

  get map(): BattleMap {
    const map = assetsMgr.getMapNode();
    if (!map) throw new Error('No map is open');
    return map;
  }

  /** Errors that no caller could catch fail the test here. */
  step(ms: number): void {
    this.client.time.step(ms);
    if (this.client.errors.length > 0) throw this.client.errors.shift();
  }

  /** Lets time pass without frames. */
  hide(ms: number): void {
    this.client.time.hidden = true;
    this.step(ms);
    this.client.time.hidden = false;
  }

  receive(message: Message): void {
    const name = event<[Message]>(protoLib.getRegisterEventName(message.getPid()));
    EventMgr.emit(name, received(message));
  }

  /** The ids of what was sent since the last call. */
  takeSent(): number[] {
    return this.sent.splice(0).map((message) => message.getPid());
  }

  close(): void {
    assetsMgr.unuse();
    this.step(20);
  }
}

/** Opens a map and creates all units in the message; by default a versus battle. */
export async function openBattle(values: Values = {}): Promise<Battle> {
  const client = await battleClient();
  const battle = new Battle(client);
  if (assetsMgr.getMapNode()) battle.close();
  uiManager.closeAll();
  fightProtoMgr.priorityInit();
  battle.receive(battleMessage(values));
  for (let waited = 0; !assetsMgr.getMapNode(); waited += 50) {
    if (waited > 10_000) throw new Error('The map never opens');
    battle.step(50);
  }
  // Just after a frame, whatever happened before: from here on, 17 ms bring one more.
  client.time.frames(3);
  battle.step(1);
  return battle;
}

/** Another client speaks for the monsters, as between partners. */
export function follow(): void {
  const { dungType } = assetsMgr;
  onTestFinished(() => {
    // The map returns to the pool of its own kind.
    assetsMgr.dungType = dungType;
  });
  assetsMgr.selfIsMaster = false;
  assetsMgr.dungType = MatchType.BATTLE_TYPE_COORDINATION;
}
