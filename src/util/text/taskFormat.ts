import { accessors } from '../data/accessors';
import { attributes } from '../data/attributes';
import { items } from '../data/items';
import type { Id } from '../data/reader';
import { texts } from '../Localisation';
import { stringFormat2 } from './format';

type Value = string | number;
type Condition = readonly [kind: Id, value: unknown];

const itemName = (id: unknown): Value => items.getItemName(id as Id) ?? '';

function qualityName(quality: unknown): Value {
  const row = accessors.getQualityEData(quality as Id);
  return (row && texts.getI18nConfigString(row.name)) ?? '';
}

function tierName(tier: unknown): Value {
  return texts.getI18nConfigString(accessors.getLevelEData(tier as Id)?.name) ?? '';
}

/** For these kinds, a name is shown instead of the value. */
const names: Record<string, (value: unknown) => Value> = {
  unlock_evo: qualityName,
  tier: tierName,
};

/** How the second value of a pair is shown, by kind of condition; other kinds show it as it is. */
const seconds: Record<string, (value: unknown) => Value> = {
  evo_bid_type: qualityName,
  bid_type: qualityName,
  item_lev: itemName,
};

/** Kinds whose second value is a list of items. */
const lists = ['battle_start_with_items', 'team_wook_times_with_items'];

function pairValues(kind: Id, [first, second]: readonly unknown[]): Value[] {
  const value = first as Value;
  if (!Array.isArray(second)) return [value, seconds[kind]?.(second) ?? (second as Value)];
  if (!lists.includes(String(kind))) return [value];
  return [value, second.map(itemName).join(texts.LANGUAGE === 'ch' ? '、' : ', ')];
}

/** Replaces "%[0]", "%[1]" … in the text of a task with values from its conditions. */
export function taskFormat(pattern: string, conditions?: readonly Condition[]): string {
  if (!pattern || !conditions) return pattern;
  const values = conditions.flatMap(([kind, value]): Value[] => {
    if (Array.isArray(value)) return pairValues(kind, value);
    if (attributes.attrIsRatio(kind)) return [attributes.convertAttr(kind, value as Value)];
    return [names[kind]?.(value) ?? (value as Value)];
  });
  return stringFormat2(pattern, values);
}
