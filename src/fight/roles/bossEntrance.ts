import { type Node, tween, Z_LOWEST } from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { ActionFlagType } from '../../dataEnum/FightSkillEnum';
import { GameEvent } from '../../util/GameEvent';
import type { Point } from '../../util/layout/place';
import { PoolType } from '../../util/PoolType';
import { assetsMgr } from '../AssetMgr';
import type { MapType } from '../enums';
import type { Monster } from '../types';

/** Ms for which its health keeps counting up after it has appeared. */
const COUNT_MS = 1500;
/** Durations in seconds: invisible, standing in the middle, and moving to the start. */
const HIDDEN = 0.5;
const STAND = 1.5;
const MOVE = 1.2;
const REST = 0.1;
const SWALLOW = 0.2;

/** The entrance of the merged boss. Its side is frozen until the boss is at the start of the path. */
export class BossEntrance {
  /** The side waiting for it. */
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

  /** Stands in the middle of the map, above everything else, while its health counts up. */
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

  /** Its side resumes. Silent if the boss leaves earlier. */
  end(silent = false): void {
    if (this.side === null) return;
    assetsMgr.switchMusic();
    assetsMgr.setMapTypeStopAction(this.side, false);
    this.side = null;
    if (!silent) EventMgr.emit(GameEvent.BATTLE_MONSTER_BORN);
  }
}

/** Moves another monster of its side to the boss, where it disappears. Its death isn't reported. */
export function gatherMonster(monster: Monster, { x, y }: Point, ms: number): void {
  monster.clearPlayers();
  monster.onActionFlag(ActionFlagType.NOT_PLAY_DIE_EFFECT);
  tween(monster.node)
    .to(ms / 1000, { x, y })
    .call(() => monster.deleteSelf(SWALLOW))
    .to(SWALLOW, { scale: 0 })
    .start();
}
