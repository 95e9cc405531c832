import { Color, log } from '../../../engine';
import type { Row } from '../../dataEnum/tables';
import { ATTR_RATIO } from '../../proto/codes';
import { texts } from '../Localisation';
import { grouped, toDecimal, written } from '../text/format';
import { accessors } from './accessors';
import type { Id } from './reader';

type Attribute = Row<'GameEData', 'Attr'>;
type Value = number | string;
type Pair = readonly [code: Id, value: Value];

/** Milliseconds are shown as seconds. */
const ATTR_TIME_RATIO = 1000;
/** From this code on, an attribute's value is itself the code of an attribute. */
const FIRST_RULE = 2000;

const textOf = (row: { name: string } | undefined) =>
  row ? texts.getI18nConfigString(row.name) : undefined;

function show(row: Attribute | undefined, value: Value): Value {
  if (row?.is_permillage === 1) return `${grouped(toDecimal((100 * Number(value)) / ATTR_RATIO))}%`;
  if (row?.is_time === 1) return `${toDecimal(Number(value) / ATTR_TIME_RATIO)}s`;
  return value;
}

/** Flat lists: code, value, code, value … */
function flatPairs(list: readonly number[]): [number, number][] {
  return list.flatMap((code, i) => (i % 2 === 0 ? [[code, list[i + 1] || 0]] : []));
}

/** How attributes are presented to the player. */
export const attributes = {
  ATTR_TIME_RATIO,

  getAttrName: (key: Id) => textOf(accessors.getAttachAttrEData(key)),
  attrIsRatio: (key: Id | Attribute) => accessors.getAttrEData(key)?.is_permillage === 1,
  attrIsTime: (key: Id | Attribute) => accessors.getAttrEData(key)?.is_time === 1,

  /** A ratio as "12.34%", a time as "1.5s", everything else unchanged. */
  convertAttr: (key: Id, value: Value): Value => show(accessors.getAttrEData(key), value),

  /** Name and value as texts; undefined if the attribute isn't shown. */
  attr2Str(pair: Pair): [name: string | undefined, value: string | undefined] | undefined {
    const [code, value] = pair;
    const row = code ? accessors.getAttachAttrEData(code) : undefined;
    if (!row) {
      log.error('attachEdata is nill', code, pair);
      return undefined;
    }
    if (!Number(value)) return [textOf(row), written(value)];
    if (typeof code === 'number' && code >= FIRST_RULE) {
      return [textOf(row), textOf(accessors.getAttachAttrEData(value))];
    }
    return [textOf(row), written(show(accessors.getAttrEData(row.attr), value))];
  },

  attrArr2StrArr: (pairs: readonly Pair[]) => pairs.map(attributes.attr2Str),
  attrObj2StrArr: (values: Readonly<Record<number, Value>>) =>
    Object.entries(values).map(([code, value]) => attributes.attr2Str([Number(code), value])),

  /** A flat list as a map from code to value. */
  attrArr2Obj: (list: readonly number[]): Record<number, number> =>
    Object.fromEntries(flatPairs(list)),
  /** Like `attrArr2Obj`, but with the whole pair as the value. */
  attrArr2Obj2: (list: readonly number[]): Record<number, [number, number]> =>
    Object.fromEntries(flatPairs(list).map((pair) => [pair[0], pair])),
  /** Merges several flat lists; if a code occurs more than once, the last value wins. */
  attrsArr2Obj: (lists: readonly (readonly number[])[]): Record<number, number> =>
    Object.assign({}, ...lists.map(attributes.attrArr2Obj)),
  attrsArr2Obj2: (lists: readonly (readonly number[])[]): Record<number, [number, number]> =>
    Object.assign({}, ...lists.map(attributes.attrArr2Obj2)),

  getQualityColor: (quality: Id) => colour(accessors.getQualityEData(quality)?.color),
  getSkillColor: (skill: Id) => colour(accessors.getSkillEData(skill)?.colour1),
};

const colour = (text: string | undefined) => (text ? Color.from(text) : undefined);
