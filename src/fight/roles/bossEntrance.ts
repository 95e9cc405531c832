import { type Node, tween, Z_LOWEST } from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { ActionFlagType } from '../../dataEnum/FightSkillEnum';
import { GameEvent } from '../../util/GameEvent';
import type { Point } from '../../util/layout/place';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import type { MapType } from '../enums';
import type { Monster } from '../types';

/** Its life is counted up for so long after it has appeared. */
const COUNT_MS = 1500;
/** Seconds: nothing to be seen, standing in the middle, on the way to the start. */
const HIDDEN = 0.5;
const STAND = 1.5;
const MOVE = 1.2;
const REST = 0.1;
const SWALLOW = 0.2;

/** The merged boss appears: its side stands still until it is at the start of the path. */
export class BossEntrance {
  /** The side that waits for it. */
  private side: MapType | null = null;

  constructor(private readonly boss: Monster) {}

  begin(at: Point, ms: number): void {
    const { boss } = this;
    const { node } = boss;
    node.setPosition(at.x, at.y);
    node.opacity = 0;
    node.scale = 0;
    this.side = boss.getMapType();
    assetsMgr.setMapTypeStopAction(this.side, true);
    boss.updateHP(0, true);
    boss.doBornAudio();
    tween(node)
      .wait(HIDDEN)
      .call(() => assetsMgr.getMapNode()?.moveTipText())
      .to(ms / 1000, { opacity: 255, scale: 1 })
      .call(() => this.stand(ms))
      .start();
  }

  /** In the middle of the map, above all others, while its life is counted up. */
  private stand(ms: number): void {
    const { boss } = this;
    const { z } = boss.node;
    this.moveTo('topNode');
    const count = assetsMgr.getPlayer(PoolType.TYPE_PLAYER_UPDATE_HP);
    count.setArgs(ms + COUNT_MS);
    boss.addPlayer(count);
    boss.node.z = Z_LOWEST;
    boss.scheduleOnce(() => this.goToStart(z), STAND);
  }

  private goToStart(z: number): void {
    const { boss } = this;
    const start = { x: 0, y: 0 };
    boss.getMap()?.getPerPosition(0, start);
    const move = assetsMgr.getPlayer(PoolType.TYPE_PLAYER_COMPOSE_BOSS);
    move.setArgs(start, true);
    boss.addPlayer(move);
    boss.node.z = z;
    boss.onActionFlag(ActionFlagType.STOP_MOVE);
    boss.scheduleOnce(() => boss.offActionFlag(ActionFlagType.STOP_MOVE), MOVE);
    boss.scheduleOnce(() => {
      this.end();
      this.moveTo('fighterNode');
    }, MOVE + REST);
  }

  private moveTo(layer: 'topNode' | 'fighterNode'): void {
    const parent: Node | undefined = assetsMgr.getMapNode()?.[layer];
    if (parent) this.boss.node.parent = parent;
  }

  /** Its side goes on. Silent when the boss leaves before that. */
  end(silent = false): void {
    if (this.side === null) return;
    assetsMgr.switchMusic();
    assetsMgr.setMapTypeStopAction(this.side, false);
    this.side = null;
    if (!silent) EventMgr.emit(GameEvent.BATTLE_MONSTER_BORN);
  }
}

/** Another monster of its side gathers where it appears, and vanishes in it. Nobody hears of its end. */
export function gatherMonster(monster: Monster, { x, y }: Point, ms: number): void {
  monster.clearPlayers();
  monster.onActionFlag(ActionFlagType.NOT_PLAY_DIE_EFFECT);
  tween(monster.node)
    .to(ms / 1000, { x, y })
    .call(() => monster.deleteSelf(SWALLOW))
    .to(SWALLOW, { scale: 0 })
    .start();
}
