import type { Data, Row } from '../../src/dataEnum/tables';
import { AssetVO, AttrVO, AttrVOCodeType } from '../../src/proto/ProtoVO';
import { numbered } from './curve';
import { CRITICAL_CHANCE, CRITICAL_DAMAGE, DAMAGE } from './gems';

/** Attributes with their own picture; the others share one by their effect. */
const pictures = [1, 2, 3, 4, 16, 17, 18];

function attribute(code: number): Row<'GameEData', 'Attr'> {
  const name = AttrVOCodeType[code] ?? '';
  const isRatio = AttrVO.isPermillage(code);
  const isTime = /^(ASPD|MSPD|TALENT_DEL_MS)$|TIME/.test(name);
  const icon = pictures.includes(code) ? code : isTime ? 3 : isRatio ? 17 : 1;
  return { is_permillage: isRatio ? 1 : 0, is_time: isTime ? 1 : 0, icon: String(icon) };
}

/** The attributes shown by plants, players and skins. */
const shown = [
  1, 2, 3, 4, 5, 9, 10, 12, 13, 15, 16, 17, 18, 21, 22, 24, 26, 27, 29, 31, 34, 35, 36, 41, 43, 44,
  49, 50, 51, 52, 59, 93,
];
/** These have no text of their own. */
const others: Record<number, string> = { 36: '492', 59: '431', 93: '161' };
const wordsOf = (code: number) => `cliAttr_${others[code] ?? `${String(code).padStart(2, '0')}1`}`;

/** From 2000 on, the value is itself a key of this table: a plant's targets, and its type. */
const rules = (first: number, last: number, icon: string) =>
  numbered(first, last, (key) => ({ name: `cliAttr_${key}`, attr: 0, icon }));

export const GameEData: Data<'GameEData'> = {
  Asset: numbered(1, 27, (code) => ({
    name: AssetVO.code2Name(code) ?? '',
    desc: `asset_desc${code}`,
    icon: String(code),
  })),
  AttachAttr: {
    ...Object.fromEntries(shown.map((code) => [code, { name: wordsOf(code), attr: code }])),
    // The effects of gems.
    [DAMAGE]: { name: 'cliAttr_1001', attr: AttrVOCodeType.HURT },
    [CRITICAL_DAMAGE]: { name: 'cliAttr_1002', attr: AttrVOCodeType.CRIT_DMG },
    [CRITICAL_CHANCE]: { name: 'cliAttr_1003', attr: AttrVOCodeType.CRIT },
    ...rules(2000, 2004, '2000'),
    ...rules(2100, 2104, '2100'),
  },
  Attr: numbered(1, 94, attribute),
  PlantType: numbered(1, 4, (type) => ({ name: `plant_type${type}`, icon: `type${type}` })),
  Quality: {
    1: { name: 'quality1', color: '#4f9a2a' },
    2: { name: 'quality2', color: '#2274b8' },
    3: { name: 'quality3', color: '#7c3bb8' },
    4: { name: 'quality4', color: '#d97f12' },
  },
};
