/*
 * Derives how each plant's attributes grow in battle from its definition and from its first-level
 * row in PlantSubEData. The group is keyed by the plant's first-level id, which all its levels
 * name as their `group`. What plants call and their skins are added from their own modules.
 */
import type { Data, Row } from '../../src/dataEnum/tables';
import { AttrVO, AttrVOCodeType as Code } from '../../src/proto/ProtoVO';
import { damages } from '../../src/rules/attributes';
import { PER_CARD_LEVEL, PER_MERGE } from '../../src/rules/strength';
import { PlantSubEData } from './PlantSubEData';
import { type Attributes, type Plant, plantId, plants } from './plants';
import { called } from './skills/called';
import { ratio } from './skills/rows';
import { skins } from './skins';

type Group = Row<'PlantEData', 'PlantAttrGroupEData'>;

/** Attributes that are amounts of damage or energy. */
const amounts: readonly Code[] = [...damages, Code.SP_POINT, Code.SP_ABSORB];
/** Shares and chances: a card level adds half as much to them, a merge nothing. */
const shares = [
  Code.ASPD_PER_GAIN,
  Code.CRIT_AROUND,
  Code.HURT,
  Code.MOVE_PER,
  Code.PALSY,
  Code.GAIN_SP,
  Code.DE_HURT,
  Code.LINK,
];

/** One hit in twenty is critical and counts double. */
const common = { [Code.CRIT]: ratio(0.05), [Code.CRIT_DMG]: ratio(2) };

/**
 * Codes without a name would all share the key '', where the last one wins.
 */
const named = (attributes: Attributes): Record<string, number> =>
  Object.fromEntries(
    Object.entries(attributes).map(([code, value]) => [
      AttrVO.code2Name(Number(code)) ?? '',
      value,
    ]),
  );

/**
 * A plant's own `more` replaces the common critical values, and the shown attributes replace both
 * when growth is worked out. A code in neither list gets no growth per card level.
 */
function growth({ more, grows }: Plant, shown: Attributes): Group {
  const hidden = { ...common, ...more };
  const raised: Attributes = {};
  const merged: Attributes = {};
  for (const [key, value] of Object.entries({ ...hidden, ...shown })) {
    const code = Number(key);
    if (amounts.includes(code)) {
      raised[code] = Math.round(value * PER_CARD_LEVEL);
      // The same ratio for every amount, whatever its value, unlike the card-level growth above.
      merged[code] = ratio(PER_MERGE);
    } else if (shares.includes(code)) raised[code] = Math.round((value * PER_CARD_LEVEL) / 2);
  }
  // `card_attr` leaves out the shown attributes, which the plant's own row already holds. `grows`
  // comes last so that a plant can override the usual merge growth.
  return {
    card_attr: named(hidden),
    // By field name for the battle, by code for the plant's page.
    power_lv_attr: { ...named(raised), ...raised },
    compose_attr: named({ ...merged, ...grows }),
  };
}

/**
 * Drops keys 2000 and 2100, which stand for targets and type and are not attributes that can grow.
 */
const firstLevel = (number: number): Attributes =>
  Object.fromEntries(
    (PlantSubEData.PlantEData?.[plantId(number)]?.attr ?? []).filter(([code]) => code < 1000),
  );

/**
 * One object serves both call tables below, so a change to it shows in both.
 */
const objects = Object.fromEntries(
  called.map(({ bid, atFirst, blocks, look, sound, skills }) => [
    bid,
    {
      type: atFirst ? 1 : 0,
      res_bid: look,
      sound2: sound,
      is_block: blocks ? 1 : 0,
      cskill: skills.map((skill) => skill.bid),
    },
  ]),
);

export const PlantEData: Data<'PlantEData'> = {
  CallEData: objects,
  PlantCallEData: objects,
  PlantAttrGroupEData: Object.fromEntries(
    plants.map((plant, i) => [plantId(i + 1), growth(plant, firstLevel(i + 1))]),
  ),
  // Cards start battles at level 2.
  PlantPowerLvEData: { 2: { sp: 0 }, 3: { sp: 100 }, 4: { sp: 200 }, 5: { sp: 400 } },
  PlantSkinEData: skins,
  PlantStaticEData: { call_inc: 10, compose_max_lv: 7, exp: 28, group_num: 4 },
};
