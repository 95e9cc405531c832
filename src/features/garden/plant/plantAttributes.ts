import type { Row } from '../../../dataEnum/tables';
import { AttrVO } from '../../../proto/ProtoVO';
import { cardAttributes, setPlantAttributes } from '../../../rules/attributes';
import { EDataUtil } from '../../../util/EDataUtil';
import { PlantModel } from './PlantModel';

/** A plant at one of its levels. */
export type Level = Row<'PlantSubEData', 'PlantEData'>;
export type Attribute = readonly [code: number, value: number];

/** From this code on, values are texts: the plant's targets and its type. */
const FIRST_RULE = 2000;

/** A card in the current battle. */
export interface FightingCard {
  readonly lev: number;
  readonly evo: boolean;
  readonly attr: AttrVO | null;
}

/** The attributes that a plant of this level takes into battle, including the player's bonuses. */
export function attributesOf(row: Level, isEvolved: boolean): Attribute[] {
  const group = EDataUtil.getPlantAttrGroup(row.group) ?? { card_attr: {} };
  const bonuses = (PlantModel.attr ?? []).map(({ key, val }): [number, number] => [key, val]);
  return listedOf(row, isEvolved, cardAttributes(row, group, isEvolved, bonuses));
}

/** A plant's attributes on the grid, at its card's current level. */
export function foughtOf(row: Level, card: FightingCard, merged = 1): Attribute[] {
  const { attr, lev, evo } = card;
  const group = EDataUtil.getPlantAttrGroup(row.group);
  if (!attr || !group) return attributesOf(row, evo);
  const fought = new AttrVO();
  setPlantAttributes(fought, { attr, lev }, merged, group);
  fought.aspd /= merged;
  return listedOf(row, evo, fought).map(([code, value]) => [code, Math.floor(value)]);
}

/** The attributes to show. */
function listedOf(row: Level, isEvolved: boolean, all: AttrVO): Attribute[] {
  const listed = isEvolved ? row.evo_attr : row.attr;
  return listed.map(([code, value]) => [
    code,
    code < FIRST_RULE ? Number(all.getSubVal(code, 1)) : value,
  ]);
}

/** How much more of the attribute the others have; 0 for texts and missing attributes. */
export function gainOf([code, value]: Attribute, others: readonly Attribute[]): number {
  const raised = others.find(([other]) => other === code);
  return raised && code < FIRST_RULE ? raised[1] - value : 0;
}

/** What each energy level adds in battle. */
export function energyGainOf(row: Level, code: number): number {
  const base = EDataUtil.getAttachAttrEData(code)?.attr ?? 0;
  return EDataUtil.getPlantAttrGroup(row.group)?.power_lv_attr[base] ?? 0;
}
