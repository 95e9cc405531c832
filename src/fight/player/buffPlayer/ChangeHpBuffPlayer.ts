/*
 * Heals a unit by an amount that is worked out on the first action and then reused. The row lists
 * shares by battle kind and unit type, and the matching one is applied to the unit's maximum
 * health. The result stays in `_addHp` until `unuse` clears it.
 */
import type { BuffEnum } from '../../../dataEnum/FightSkillEnum';
import type { BuffArguments } from '../../../dataEnum/scriptArguments';
import { ATTR_RATIO, AttrVOCodeType } from '../../../proto/ProtoVO';
import { PoolType } from '../../../util/PoolType';
import { assetsMgr } from '../../AssetMgr';
import { unitType } from '../../kinds';
import { skillLib } from '../../skill/skillLib';
import type { Amount, Unit } from '../../types';
import { BaseBuffPlayer } from './BaseBuffPlayer';

type Shares = BuffArguments[BuffEnum.BUFF_TYPE_CHANGE_HP];

const HEALED = '#00FF00';

/** Heals its unit by a share of its maximum health. */
export class ChangeHpBuffPlayer extends BaseBuffPlayer {
  /** Calculated once. */
  _addHp: Amount | null = null;

  override getType(): PoolType {
    return PoolType.TYPE_PLAYER_CHANGE_HP_BUFF;
  }

  override _runChangeHP(entries: Shares): void {
    const unit = this._player;
    if (!unit?.getIsValid()) return;
    // A later change of maximum health doesn't alter the amount. A result of 0 is kept too, so an
    // unlisted unit isn't looked up again.
    this._addHp ??= healing(unit, entries);
    if (Number(this._addHp) === 0) return;
    unit.changeHP(this._addHp, this._actorUid, this._skillData, true, this._buffData);
    assetsMgr.showLabel(unit, this._addHp, false, HEALED);
  }

  override unuse(): void {
    this._addHp = null;
    super.unuse();
  }
}

/** Depends on the kind of battle and the type of unit; 0 if either isn't listed. */
function healing(unit: Unit, entries: Shares): Amount {
  const kind = assetsMgr.getFightType();
  // An entry is a battle kind followed by pairs of unit type and share. A share of ATTR_RATIO / 4
  // becomes the fraction 0.25.
  const [, ...shares] = entries.find(([of]) => of === kind) ?? [];
  const share = shares.find(([type]) => type === unitType(unit))?.[1] ?? 0;
  const { HP_MAX } = AttrVOCodeType;
  const most = unit.getAllSubAttr(HP_MAX);
  return skillLib.wholePart(skillLib.ratioFixVal(most, share / ATTR_RATIO, HP_MAX));
}
