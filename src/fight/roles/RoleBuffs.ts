import { clock } from '../../../engine';
import { ActionFlagType, BuffCoverType, type BuffType } from '../../dataEnum/FightSkillEnum';
import { BuffMark } from '../../dataEnum/scriptArguments';
import { ATTR_RATIO, AttrVO } from '../../proto/ProtoVO';
import { EDataUtil } from '../../util/EDataUtil';
import { assetsMgr } from '../AssetMgr';
import type { BaseBuffPlayer } from '../player/buffPlayer/BaseBuffPlayer';
import { PlayerList } from '../player/PlayerList';
import { skillLib } from '../skill/skillLib';
import type { Amount, BuffRow, SkillRow, Unit } from '../types';
import { RoleLooks } from './RoleLooks';

/**
 * After being held, a unit can't be held again for this long. Otherwise, a few plants could stop
 * everything forever.
 */
const FREE_MS = 2500;

/** The buffs of a unit. */
export class RoleBuffs extends RoleLooks {
  protected readonly buffs = new PlayerList<BaseBuffPlayer>(this.node);
  _ignoreBuffTypes: BuffType | readonly BuffType[] | null = null;
  /** The beneficial buffs. */
  readonly _addBuffIds = new Set<BaseBuffPlayer>();
  readonly _specialBuffTypes = new Map<number, Set<BaseBuffPlayer>>();
  /** The buff that is passed on when the unit dies. */
  dieCallBuffId = 0;
  poisionBuffId = 0;
  attkCount = 0;
  private freeUntil = 0;

  /**
   * Offers a buff; it has no actor if a side gives it. With a flag, it only lasts while the unit
   * has that flag.
   */
  addBuff(
    id: number,
    skill: SkillRow,
    actor: Unit | null,
    count = 1,
    flag: ActionFlagType | null = null,
  ): void {
    const row = EDataUtil.getEData('SkillEData', 'SkillBuffEData', id);
    if (!row || !this.takesBuff(row, actor)) return;
    // Existing buffs decide how they interact with the new one.
    const meets = (own: BaseBuffPlayer) => own.equal(id, actor, count) !== BuffCoverType.NOT_SAME;
    if (this.buffs.find(meets)) return;
    if (row.effect_type1 === BuffMark.HELD)
      this.freeUntil = clock.now + (row.duration1 ?? 0) + FREE_MS;
    this.buffs.add(skillLib.getBuffPlayer(row, skill, actor, this.self, count, flag));
  }

  private takesBuff(row: BuffRow, actor: Unit | null): boolean {
    const independent = row.cover_type === BuffCoverType.ACTOR_INDEPENDENCE;
    if (this.isActionFlagOn(ActionFlagType.IGNORE_ADD_ALL_BUFF) && !independent) return false;
    if (row.effect_type1 === BuffMark.HELD && clock.now < this.freeUntil) return false;
    return buffChance(row, actor) >= assetsMgr.randomRange(0, ATTR_RATIO);
  }

  /** Lets each buff act or end. */
  playBuffPlayer(dt: number): void {
    this.buffs.run(dt);
  }

  /** Makes buffs of a special type act for this many ms at once. */
  immediatelyDoBuff(type: number, ms: number): void {
    this.buffs.find((buff) => {
      if (buff.isSpecialBuffType(type)) buff.immediatelyDoMS(ms);
      return false;
    });
  }

  /** Buffs of these types end in the next turn. */
  setBuffIgnoreType(types: BuffType | readonly BuffType[] | null = null): void {
    this._ignoreBuffTypes = types;
  }

  isIgnoreBuffType(type: BuffType): boolean {
    const ignored = this._ignoreBuffTypes;
    return typeof ignored === 'object' ? (ignored?.includes(type) ?? false) : ignored === type;
  }

  insertAddBuffUid(buff: BaseBuffPlayer): void {
    this._addBuffIds.add(buff);
  }

  removeAddBuffUid(buff: BaseBuffPlayer): void {
    this._addBuffIds.delete(buff);
  }

  /** Whether it has a beneficial buff. */
  hasAddBuff(): boolean {
    return this._addBuffIds.size > 0;
  }

  addSpecialBuffUid(type: number, buff: BaseBuffPlayer): void {
    const buffs = this._specialBuffTypes.get(type);
    if (buffs) buffs.add(buff);
    else this._specialBuffTypes.set(type, new Set([buff]));
  }

  delSpecialBuffUid(type: number, buff: BaseBuffPlayer): void {
    this._specialBuffTypes.get(type)?.delete(buff);
  }

  hasSpecialBuffUid(type: number): boolean {
    return this.getSpecialBuffCount(type) > 0;
  }

  getSpecialBuffCount(type: number): number {
    return this._specialBuffTypes.get(type)?.size ?? 0;
  }

  /** Monsters count their buffs by type. Returns whether the count has changed. */
  addBuffId(_bid: number, _type: BuffType): boolean {
    return false;
  }
  delBuffId(_bid: number, _type: BuffType): boolean {
    return false;
  }
  getBuffCount(_type: BuffType): number {
    return 0;
  }

  /** Takes its share of a hit on another unit. */
  extHurt(
    value: Amount,
    actor: Unit | number | null,
    skill: SkillRow | null,
    crit = false,
    colour: string | null = null,
  ): void {
    if (!(Number(value) > 0)) return;
    this.changeHP(value, actor, skill);
    assetsMgr.showLabel(this.self, value, crit, colour ?? undefined);
  }

  /** Counts an attack of a plant; for deck cards, adds damage. `set`: the value is the total. */
  addAttkVal(value: Amount, set = false): void {
    if (set) {
      this.attkCount = Number(value);
      return;
    }
    this.attkCount++;
    assetsMgr.addAtkCount(this.self, this.attkCount);
  }

  override unuse(): void {
    super.unuse();
    this._ignoreBuffTypes = null;
    this._addBuffIds.clear();
    this._specialBuffTypes.clear();
    this.dieCallBuffId = this.poisionBuffId = this.attkCount = this.freeUntil = 0;
  }
}

/** In millionths; NaN if nobody can give the buff. */
function buffChance({ trigger_ratio: code, trigger_ratio1: fixed }: BuffRow, actor: Unit | null) {
  if (!code) return fixed || Number.NaN;
  if (!actor?.getIsValid()) return Number.NaN;
  const chance = Number(actor.getData()?.getAttrSub(code, Number.NaN) ?? Number.NaN);
  return AttrVO.isPermillage(code) ? chance * ATTR_RATIO : chance;
}
