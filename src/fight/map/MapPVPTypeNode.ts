import { register } from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { GameEvent } from '../../util/GameEvent';
import { PoolType } from '../../util/PoolType';
import { prefabPool } from '../../util/PrefabPool';
import { assetsMgr } from '../AssetMgr';
import { MapType } from '../enums';
import { MonsterCountFlag } from '../ui/MonsterCountFlag';
import { MapGridTypeNode } from './MapGridTypeNode';

/** Gap between the flags. */
const GAP = 5;
const FLAG = 22;

/** A side with hearts, and a flag for each monster. */
export class MapPVPTypeNode extends MapGridTypeNode {
  protected readonly extRootNode = this.bind('extRootNode');
  protected readonly hpBgNode = this.bind('hpBgNode');
  /** Replaced whenever it is cleared, so that flags that load too late are recognised. */
  _monsterFlags: MonsterCountFlag[] = [];

  override unuse(): void {
    this.clearMonsterFlags();
    super.unuse();
  }

  override noticeRefresh(first = false): void {
    const side = assetsMgr.getCharacterData(this.mapType);
    if (!side) return;
    if (first && this._hp.length === 0) this.initHP(this.hpBgNode, 0, side.hpMax, side.hp);
    // After an outage, there may be fewer.
    else this.showLives(side.hp);
    EventMgr.emit(GameEvent.BATTLE_HP_CHANGE, this.mapType, side.hp);
  }

  /** Shows one flag per monster, as far as there is room. */
  override refreshMonsterCount(): void {
    const { _monsterFlags: flags } = this;
    const monsters = assetsMgr.getMapRoleTypeRoles(this.mapType, PoolType.TYPE_ROLE_MONSTER);
    const most = Math.floor((this.extRootNode.width + GAP) / (FLAG + GAP));
    const count = Math.min(most, monsters?.length ?? 0);
    if (count >= flags.length) this.addMonsterFlag(flags.length, count);
    else for (const flag of flags.splice(count)) flag.setBorn(false);
  }

  addMonsterFlag(from: number, to: number): void {
    const { _monsterFlags: flags } = this;
    const made = (_error: Error | null, flag: MonsterCountFlag | null) => {
      if (!flag) return;
      if (flags !== this._monsterFlags) {
        prefabPool.put(MonsterCountFlag, flag);
        return;
      }
      flag.setBorn(true);
      flag.node.x = this.placeOf(flags.push(flag) - 1, flag);
    };
    for (let i = from; i < to; i++) {
      prefabPool.get('fight/prefabs/monsterCount', this.extRootNode, MonsterCountFlag, made);
    }
  }

  /** The player's flags start on the left, the opponent's on the right. */
  private placeOf(index: number, { node }: MonsterCountFlag): number {
    const edge = this.extRootNode.width * this.extRootNode.anchorX;
    const away = edge - index * (node.width + GAP) - node.width * node.anchorX;
    return this.mapType === MapType.MAP_SELF ? -away : away;
  }

  override clearMonsterFlags(): void {
    for (const flag of this._monsterFlags) prefabPool.put(MonsterCountFlag, flag);
    this._monsterFlags = [];
  }
}

register({ MapPVPTypeNode });
