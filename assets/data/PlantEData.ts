import type { Data } from '../../src/dataEnum/tables';
import { AttrVO, AttrVOCodeType as Code } from '../../src/proto/ProtoVO';
import { plantId, plants } from './plants';

/** Each value under its field name, for the battle, and under its code, for the plant's page. */
const both = (code: number, value: number) => ({
  [AttrVO.code2Name(code) ?? '']: value,
  [code]: value,
});

export const PlantEData: Data<'PlantEData'> = {
  PlantAttrGroupEData: Object.fromEntries(
    plants.map((plant, i) => [
      plantId(i + 1),
      {
        power_lv_attr: both(Code.ATK, Math.round(6 * plant.quality * plant.power)),
        compose_attr: { atk: 600000 },
        card_attr: { crit: 50000, crit_dmg: 2000000 },
      },
    ]),
  ),
  PlantPowerLvEData: { 2: { sp: 100 }, 3: { sp: 200 }, 4: { sp: 400 }, 5: { sp: 700 } },
  PlantSkinEData: {
    101: {
      name: 'skin101',
      res_bid: '101',
      val: [0, 'skin_dsc1'],
      crit_dmg: 0,
      down_bg: 'down_bg',
      down_line: 'down_line',
      up_bg: 'up_bg',
      up_line: 'up_line',
    },
    103: { name: 'skin103', res_bid: '103', val: [4, 600], crit_dmg: 50000 },
    105: { name: 'skin105', res_bid: '105', val: [1, 880], crit_dmg: 100000 },
  },
  PlantStaticEData: { call_inc: 10, compose_max_lv: 7, exp: 28, group_num: 4 },
};
