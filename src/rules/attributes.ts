import type { Row } from '../dataEnum/tables';
import { ATTR_RATIO, AttrVO, AttrVOCodeType } from '../proto/ProtoVO';

type Plant = Row<'PlantSubEData', 'PlantEData'>;
type Group = Row<'PlantEData', 'PlantAttrGroupEData'>;

/** Codes above this are only read by the plant's page. */
const LAST_CODE = AttrVOCodeType.HURT_AROUND;

/** Attributes that are damage: bonuses to all plants' damage raise each of them. */
export const damages = [
  AttrVOCodeType.ATK,
  AttrVOCodeType.ATK_FIRE,
  AttrVOCodeType.ATK_THORNS,
  AttrVOCodeType.ATK_POIS_1,
  AttrVOCodeType.ATK_SPATTER,
  AttrVOCodeType.ATK_PER_NUM,
  AttrVOCodeType.ATK_PER_DIS,
  AttrVOCodeType.ATK_PER_COM,
] as const;

/**
 * The attributes of a deck card: those shown on the plant's page, with the rest taken from its
 * group.
 * @param bonuses what the player adds to all plants, as pairs of code and value
 */
export function cardAttributes(
  plant: Pick<Plant, 'attr' | 'evo_attr'>,
  group: Pick<Group, 'card_attr'>,
  evolved = false,
  bonuses: Plant['attr'] = [],
): AttrVO {
  const attr = new AttrVO();
  attr.addObj(group.card_attr);
  for (const [code, value] of evolved ? plant.evo_attr : plant.attr) {
    if (code <= LAST_CODE) attr.setSubVal(code, value);
  }
  let damage = ATTR_RATIO;
  for (const [code, value] of bonuses) {
    // Applied to the damage itself, as other skills use this attribute for their own purposes.
    if (code === AttrVOCodeType.HURT) damage += value;
    else attr.addObj({ [AttrVO.code2Name(code) ?? '']: value });
  }
  for (const code of damages) {
    attr.setSubVal(code, Math.round((Number(attr.getSubVal(code)) * damage) / ATTR_RATIO));
  }
  return attr;
}

const growth = new AttrVO();

/**
 * Sets the attributes of a plant on the grid: those of its card, plus what the card's levels in
 * battle add, plus a share of the card's for each merge. Cards of levels 1 and 2 are equal.
 */
export function setPlantAttributes(
  attr: AttrVO,
  card: { attr: AttrVO; lev: number },
  mergeLevel: number,
  { power_lv_attr, compose_attr }: Pick<Group, 'power_lv_attr' | 'compose_attr'>,
): void {
  attr.copyFrom(card.attr);
  attr.addObj(power_lv_attr, Math.max(card.lev - 1, 1));
  growth.unuse();
  growth.addObj(compose_attr);
  growth.div(ATTR_RATIO);
  growth.mul(Math.max(mergeLevel - 1, 0));
  growth.mulObj(card.attr);
  attr.add(growth);
}
