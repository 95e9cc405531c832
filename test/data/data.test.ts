/*
 * Checks the game's texts and tables, and the code that reads them. `installData` puts the real
 * data in place once for all tests. One test switches `EDataUtil` from packed to single files, so
 * its settings are restored after each test. Faults are provoked with small tables made up for the
 * purpose, while the other checks use the real data and compare it with fixed keys, numbers and
 * values.
 */
import { afterEach, beforeAll, expect, test } from 'vitest';
import { languageTable } from '../../assets/data/lang/index';
import { plantTexts } from '../../assets/data/lang/rows/plants';
import { plants } from '../../assets/data/plants';
import { resources } from '../../engine';
import { langEnum, viewKey } from '../../src/dataEnum/LangEnum';
import { viewKeys } from '../../src/dataEnum/viewKeys';
import { AttrVOCodeType as Code } from '../../src/proto/codes';
import { Base64Util } from '../../src/util/Base64Util';
import { EDataUtil } from '../../src/util/EDataUtil';
import { findFaults } from '../../tools/data/faults';
import { checkedFiles } from '../../tools/data/packData';
import { completeFiles, type Files } from '../../tools/data/tables';
import { installData } from './installData';

beforeAll(installData);
afterEach(() => {
  EDataUtil.PACK_JSON = 'PackJson';
  EDataUtil.packData = null;
});

/** The placeholders and markup of a text, or that it is empty. */
const form = (text = '') =>
  text === '' ? 'empty' : text.match(/%s|%\[\d+\]|%[dhms]+|<br\/>|<\/?[a-z]+/g)?.sort();

test('both languages have the same texts with the same placeholders and markup', () => {
  const [ch, en] = [languageTable('ch'), languageTable('en')];
  // Comparing arrays makes the order of the keys matter too.
  expect(Object.keys(en)).toEqual(Object.keys(ch));
  // The placeholders are sorted, so a translation may change their order but not drop or add one.
  // An empty text differs from one without placeholders.
  const different = Object.keys(ch).filter(
    (key) => String(form(ch[key])) !== String(form(en[key])),
  );
  expect(different).toEqual([]);
});

test('cards name the intervals of their plants', () => {
  const pauses = [Code.SP_TIME, Code.ROCK_TIME, Code.SHIELD_TIME, Code.SAND_TIME];
  for (const [i, { more }] of plants.entries()) {
    // Intervals are in milliseconds and cards show seconds, so 1500 must appear as 1.5. Plants
    // without such an attribute are skipped.
    for (const time of pauses.flatMap((code) => more[code] ?? [])) {
      // Texts are numbered from 2, so the first plant has plant_desc2. If there is no text, the
      // empty one makes the check fail.
      for (const text of plantTexts[`plant_desc${i + 2}`] ?? ['']) {
        expect(text).toContain(String(time / 1000));
      }
    }
  }
});

test('keys keep the numbers known to the server', () => {
  // The numbers here are written out on purpose: computing them from `viewKeys` would hide a shift
  // caused by an added, removed or moved key.
  expect(viewKeys).toHaveLength(803);
  const numbers = ['cliAttr_011', 'plant_name2', 'item6000', 'b4_skill3_desc', 'itemdesc106'];
  expect(numbers.map((key) => langEnum.getConfigKey(key))).toEqual([3138, 3388, 6534, 4440, 7158]);
  // Every plain object inherits 'constructor', so a lookup must consider only its own keys. The
  // same goes for 'getConfigKey' below, which is a method and not a text.
  expect(langEnum.getConfigKey('constructor')).toBeNaN();
  expect(langEnum.UI_UIID_FIGHTMAIN_TM_S).toBe('ui_UIID_FightMain_TM_S');
  expect([viewKey('UI_LOAD_TIP23'), viewKey('UI_LOAD_TIP24'), viewKey('getConfigKey')]).toEqual([
    'ui_load_tip23',
    undefined,
    undefined,
  ]);
});

test('a faulty row is reported with its file, table, row and field', () => {
  // Each row breaks a certain rule. Asset 28 exceeds the limit of 27 and also shares its id with a
  // talent. In the role table, level 3 follows level 1 directly, and its exp of 9 isn't higher
  // than the 9 before. Only one of the eight name lists is given, so seven are reported.
  const files = completeFiles({
    GameEData: { Asset: { 28: { name: 'x', desc: 'nothing', icon: '1' } } },
    ItemEData: {
      ItemBoxGroupByIDEData: {
        1001: [
          {
            lev: [1, 5],
            items: [
              [999, '1', 0, '1'],
              ['nothing', '1', 0, '1'],
            ],
          },
        ],
      },
    },
    PlantEData: { PlantStaticEData: { exp: 999 }, PlantPowerLvEData: { 2: {} } },
    SkillEData: { SkillTalentEData: { 28: { icon: 'x' } } },
    LevelEData: { LevelCardboxConfigEData: {} },
    JumpEData: { JumpEData: { 1: { bid: 1, event: '', args: '{', guide: '', guide_args: '' } } },
    RoleEData: {
      RoleExpEData: { 1: { lev: 1, exp: 9, c_attr: [] }, 3: { lev: 3, exp: 9, c_attr: [] } },
      RoleNameEDataBoyFstUniqueEData: ['a'],
    },
  });
  // This path makes the icon '1' valid, so it isn't among the faults. No text is known, so any
  // text key is one.
  const paths = new Set(['ui/icons/item/1']);
  const faults = findFaults(files, { texts: new Set(), paths, goods: [4004] });
  expect(faults).toEqual([
    'GameEData / Asset / 28: the key must be from 1 to 27',
    'GameEData / Asset / 28 / desc: no text "nothing"',
    'ItemEData / ItemBoxGroupByIDEData / 1001[0] / items[0][0]: no item 999',
    'ItemEData / ItemBoxGroupByIDEData / 1001[0] / items[1][0]: no text "nothing"',
    'JumpEData / JumpEData / 1 / args: { is not JSON',
    ...[
      'BoyUnique',
      'GirlFstUnique',
      'GirlUnique',
      'BoyFstChinese',
      'BoyChinese',
      'GirlFstChinese',
      'GirlChinese',
    ].map((names) => `RoleEData / RoleNameEData${names}EData: needs at least 1`),
    'PlantEData / PlantPowerLvEData / 2 / sp: is missing',
    'PlantEData / PlantStaticEData / exp: no item 999',
    'ShopEData/ShopGoodsEData / 4004: is missing, but the server sells it',
    'SkillEData/SkillTalentEData / 28: the id is also in GameEData/Asset',
    'RoleEData/RoleExpEData / 3: row 2 is missing',
    "RoleEData/RoleExpEData / 3 / exp: isn't higher than in the row before",
  ]);
});

test('packed and single files give the same result', () => {
  // Covers ids given as number and as text, the last of 12 levels, which has no next one, a whole
  // file, an inherited name, and a table from a file loaded later.
  const read = () => [
    EDataUtil.getPlantEData(10101)?.group,
    EDataUtil.getPlantEData('10101')?.next_bid,
    EDataUtil.getPlantEData(10112)?.next_bid,
    EDataUtil.getPlantGroupEData(10101)?.length,
    EDataUtil.getEData('RoleEData', 'RoleNameEDataBoyFstUniqueEData', 0),
    EDataUtil.getEData('PlantSubEData', 'PlantEData', 'constructor'),
    Object.keys(EDataUtil.getEData('RankEData') ?? {}),
    EDataUtil.getPlantSkinEData(101)?.crit_dmg,
    EDataUtil.getTryTeamEdata(),
    // From the files that are loaded with the first battle.
    EDataUtil.getSkillStaticEData('mspd_min'),
  ];
  const packed = read();
  expect(packed).toEqual([
    10101,
    10102,
    undefined,
    12,
    'Sunny',
    undefined,
    ['RankEData', 'RankRankRewardEData'],
    0,
    {},
    0.3,
  ]);
  EDataUtil.PACK_JSON = '';
  EDataUtil.packData = null;
  // Shows that no packed data is left, so the equal results below must come from the single files.
  expect(read()[0]).toBeUndefined();
  installSingle(checkedFiles());
  expect(read()).toEqual(packed);
});

// The cases are characters of two to four bytes, padding and a line break in the middle, and
// absent padding, which leaves a zero character at the end.
test.each([
  ['w6nigqzwn5iA', 'é€😀'],
  ['YQ==\nYmM=', 'abc'],
  ['YWI', 'ab\0'],
])('Base64 %s', (packed, text) => {
  expect(Base64Util.decode(packed)).toBe(text);
});

/**
 * Must run after `packData` is dropped, as the test above does, or the packed content could still
 * answer.
 */
function installSingle(files: Files): void {
  resources.install(
    Object.entries(files).map(([file, content]) => ({
      kind: 'json' as const,
      path: `data/eData/${file}`,
      instant: true,
      load: () => content,
    })),
  );
}
