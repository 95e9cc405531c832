import { BuffEnum as Id } from '../../../dataEnum/FightSkillEnum';
import type { BuffArguments, BuffScript } from '../../../dataEnum/scriptArguments';
import { ATTR_RATIO, AttrVO } from '../../../proto/ProtoVO';
import type { BuffRow, Code } from '../../types';
import type { BaseBuffPlayer } from './BaseBuffPlayer';
import { buffScripts } from './scripts';

/** A buff's row, prepared for its actions: they run every frame and mustn't search or allocate. */
export interface BuffPlan {
  /** Attributes of the caster that the row refers to. */
  readonly codes: readonly Code[];
  /** Added by each action, per stack; ratios as fractions. */
  readonly attributes: readonly (readonly [code: Code, amount: number])[];
  readonly scripts: readonly ((buff: BaseBuffPlayer) => void)[];
}

/** The caster's attributes that each script reads. All others would be 0. */
const CODES: { readonly [Script in Id]?: (args: BuffArguments[Script]) => Code[] } = {
  [Id.BUFF_ATTR_PER]: ([code]) => [code],
  [Id.BUFF_ATTR_PER_NOT_SAME]: ([code]) => [code],
  [Id.BUFF_ATTR]: (entries) => entries.map(([, code]) => code),
  [Id.BUFF_GET_SET_ATTR]: (entries) => entries.map(([from]) => from),
  [Id.BUFF_POISONED]: ([code]) => [code],
  [Id.BUFF_HP_PER]: (entries) => entries.map(([, code]) => code),
  [Id.BUFF_ELEMENT]: ([period, [code]]) => [period, code],
};

const plans = new WeakMap<BuffRow, BuffPlan>();

export function planOf(row: BuffRow): BuffPlan {
  const known = plans.get(row);
  if (known) return known;
  const named = row.scripts.flatMap(codesOf);
  for (const code of [row.duration, row.interval]) if (code) named.push(code);
  const plan: BuffPlan = {
    codes: [...new Set(named)],
    attributes: Object.entries(row.effect_attr ?? {}).flatMap(fixedAttribute),
    scripts: row.scripts.flatMap(bindScript),
  };
  plans.set(row, plan);
  return plan;
}

function codesOf<Script extends Id>([id, args]: BuffScript): Code[] {
  return CODES[id as Script]?.(args as BuffArguments[Script]) ?? [];
}

function bindScript<Script extends Id>([id, args]: BuffScript) {
  const run = buffScripts[id as Script];
  return run ? [(buff: BaseBuffPlayer) => run(buff, args as BuffArguments[Script])] : [];
}

function fixedAttribute([name, value]: [string, number]): [Code, number][] {
  const code = AttrVO.name2Code(name);
  if (Number.isNaN(code)) return [];
  return [[code, AttrVO.isPermillage(code) ? value / ATTR_RATIO : value]];
}
