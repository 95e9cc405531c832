import type { ActionFlagType, BuffType } from '../../dataEnum/FightSkillEnum';
import type { BaseBuffPlayer } from '../player/buffPlayer/BaseBuffPlayer';
import type { Amount, SkillRow, Unit } from '../types';
import { RoleLooks } from './RoleLooks';

/** The buffs of a unit. */
export class RoleBuffs extends RoleLooks {
  /** Linked by `next`. */
  _buffPlayer: BaseBuffPlayer | null = null;
  _ignoreBuffTypes: BuffType | readonly BuffType[] | null = null;
  /** The good buffs. */
  readonly _addBuffIds = new Set<BaseBuffPlayer>();
  readonly _specialBuffTypes = new Map<number, Set<BaseBuffPlayer>>();
  /** Passed on when the unit dies. */
  dieCallBuffId = 0;
  poisionBuffId = 0;
  attkCount = 0;

  /** Offers a buff. With a flag it lasts only while the unit has that. */
  addBuff(
    _id: number,
    _skill: SkillRow,
    _actor: Unit,
    _count = 1,
    _flag: ActionFlagType | null = null,
  ): void {}

  /** Lets each buff act, or end. */
  playBuffPlayer(_dt: number): void {}

  /** Lets the buffs of a special type act for so many ms at once. */
  immediatelyDoBuff(_type: number, _ms: number): void {}

  /** The buffs of these types end in the next turn. */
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

  /** Whether it has a good buff. */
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

  /** Monsters count their buffs by type; answers whether that has changed. */
  addBuffId(_bid: number, _type: BuffType): boolean {
    return false;
  }
  delBuffId(_bid: number, _type: BuffType): boolean {
    return false;
  }
  getBuffCount(_type: BuffType): number {
    return 0;
  }

  /** Its share of a hit that others took. */
  extHurt(
    _value: Amount,
    _actor: Unit,
    _skill: SkillRow,
    _crit = false,
    _colour: string | null = null,
  ): void {}

  /** Counts an attack of a plant; on a deck card adds damage. `set`: the value is the total. */
  addAttkVal(_value: Amount, _set = false): void {}
}
