import { AttrVOCodeType } from '../../proto/codes';
import { protoRegister } from '../../proto/ProtoMessages';
import { ATTR_RATIO, AttrVO } from '../../proto/ProtoVO';
import { addInt64 } from '../../util/int64';
import type { Amount, Code } from '../types';

const CODES = Object.values(AttrVOCodeType).filter((code) => typeof code === 'number');

/** What skills and buffs add to a unit's attributes. Clearing it only resets the values that were set. */
export class AttrLayer {
  attr = protoRegister.get(AttrVO);
  private readonly changed: Code[] = [];

  get isEmpty(): boolean {
    return this.changed.length === 0;
  }

  /** Ratios are given as fractions. */
  add(code: Code, amount: Amount): void {
    const { attr } = this;
    this.note(code);
    if (AttrVO.isInt64(code)) attr.hp_max = addInt64(attr.hp_max, amount);
    else {
      const factor = AttrVO.isPermillage(code) ? ATTR_RATIO : 1;
      attr.setSubVal(code, Number(attr.getSubVal(code, 1)) + Number(amount) * factor);
    }
  }

  /** Adds values in stored form, by field name. */
  addAll(values: Readonly<Record<string, number>>, factor: number): void {
    for (const name of Object.keys(values)) {
      const code = AttrVO.name2Code(name);
      if (!Number.isNaN(code)) this.note(code);
    }
    this.attr.addObj(values, factor);
  }

  /** Ratios are given in stored form. */
  set(code: Code, value: Amount): void {
    this.note(code);
    this.attr.setSubVal(code, value);
  }

  /** Returns the previous values to their pool. */
  replace(attr: AttrVO | null): void {
    protoRegister.put(this.attr);
    this.attr = attr ?? protoRegister.get(AttrVO);
    this.changed.length = 0;
    for (const code of CODES) if (Number(this.attr.getSubVal(code)) !== 0) this.note(code);
  }

  clear(): void {
    const { attr, changed } = this;
    for (const code of changed) attr.setSubVal(code, 0);
    changed.length = 0;
  }

  private note(code: Code): void {
    if (!this.changed.includes(code)) this.changed.push(code);
  }
}
