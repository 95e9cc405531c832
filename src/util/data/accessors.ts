/*
 * Gives every configuration table used here a named getter on one object, so that callers need not
 * know which data file a table is in. `rows` makes the general getter, `constants` gives the same
 * function a different type, and `attributes` puts a translation of field names in front of it.
 * File and table names are checked against `DataFiles` at compile time. The getters hold no data:
 * a call without an id or with one goes on to `reader`, while a call with a row returns at once.
 */
import type { DataFile, DataFiles, Row } from '../../dataEnum/tables';
import { AttrVO } from '../../proto/ProtoVO';
import { type Id, reader } from './reader';

/**
 * Accepting a row as well as an id lets a function take either from its caller and pass it
 * straight on, without checking which one it got.
 */
interface Accessor<Table, Entry> {
  /** Without an id, the whole table. */
  (): Table | undefined;
  /** The row for an id. If given a row, returns it unchanged. */
  (id: Id | Entry): Entry | undefined;
}

/** Creates an accessor for the rows of a table. */
function rows<File extends DataFile, Table extends keyof DataFiles[File]>(
  file: File,
  table: Table,
): Accessor<DataFiles[File][Table], Row<File, Table>> {
  // The cast is needed because one arrow function serves both signatures; the compiler doesn't
  // check that its branches match them.
  return ((id?: Id | object) => {
    // Only undefined selects the whole table, so a variable that happens to be undefined yields
    // the table and not a missing row.
    if (id === undefined) return reader.getEData(file, table);
    // `typeof null` is also 'object', hence the extra test: null is passed to the reader as an id
    // instead of being returned as if it were a row. A row is returned as the same object, without
    // checking that it belongs to this table.
    return typeof id === 'object' && id !== null ? id : reader.getEData(file, table, id);
  }) as Accessor<DataFiles[File][Table], Row<File, Table>>;
}

/**
 * Differs from `Accessor` in that the result has the type of the one constant asked for, where
 * `Accessor` gives all rows of a table a common type.
 */
interface ConstantAccessor<Table> {
  <Name extends keyof Table>(name: Name): Table[Name] | undefined;
  (): Table | undefined;
  /**
   * Any object is accepted and keeps its own type, since at run time it is simply handed back.
   */
  <Row extends object>(row: Row): Row;
}

/** Creates an accessor for a table of named constants. */
function constants<File extends DataFile, Table extends keyof DataFiles[File]>(
  file: File,
  table: Table,
): ConstantAccessor<DataFiles[File][Table]> {
  // At run time this is the plain row accessor, with the constant's name in the place of the id.
  // The cast goes through `unknown` because only the declared signatures change.
  return rows(file, table) as unknown as ConstantAccessor<DataFiles[File][Table]>;
}

/** Attributes can be looked up by code or by field name. */
function attributes<Table extends 'Attr' | 'AttachAttr'>(table: Table) {
  // Shared by both branches below, so that codes, names, rows and calls without a key all end in
  // the same lookup.
  const read = rows('GameEData', table);
  return ((key?: Id | Row<'GameEData', Table>) => {
    // These keys need no translation. A missing key has to get through as undefined to select the
    // whole table, and 0 is passed on as it is, not looked up as a name.
    if (!key || typeof key === 'object') return (read as (key: unknown) => unknown)(key);
    // Numbers and numeric text are codes: '12' becomes 12. Other text gives NaN, which is falsy,
    // so 'abc' goes to `name2Code` and the result is used as the id.
    return read(Number(key) || AttrVO.name2Code(String(key)));
  }) as typeof read;
}

/**
 * Kept apart from the getters below because its getter takes a second argument, for a single
 * field.
 */
const cardbox = rows('LevelEData', 'LevelCardboxConfigEData');
const adornment = rows('ChatAdornEData', 'ChatAdornChatBoxEData');
/**
 * Available below under two names, which are the same function; a change here affects the callers
 * of both.
 */
const level = rows('LevelEData', 'LevelDuanEData');
/**
 * Its two names below differ only in the case of one letter, so both have to stay as long as
 * either spelling is in use.
 */
const unionDungeon = rows('UnionEData', 'UnionDungEData');

/**
 * Building this object reads no table, since `rows` and `constants` only remember the names they
 * are given. The getter names are what callers depend on and don't always follow the table:
 * `getEmailEData` reads from `MailEData`, and `getBossBoxEData` and
 * `getScreenRewardBossChestEData` read the same table. Whether a table is wrapped in `rows` or
 * `constants` affects only the types seen by callers.
 */
export const accessors = {
  getAssetEData: rows('GameEData', 'Asset'),
  getAttrEData: attributes('Attr'),
  getAttachAttrEData: attributes('AttachAttr'),
  getQualityEData: rows('GameEData', 'Quality'),
  getPlantTypeEData: rows('GameEData', 'PlantType'),

  getItemEData: rows('ItemEData', 'ItemEData'),
  getItemStaticEData: rows('ItemEData', 'ItemStaticEData'),

  getPlantEData: rows('PlantSubEData', 'PlantEData'),
  getPlantGroupEData: rows('PlantSubEData', 'PlantEDataGroupBidUniqueEData'),
  getPlantStaticEData: constants('PlantEData', 'PlantStaticEData'),
  getPlantAttrGroup: rows('PlantEData', 'PlantAttrGroupEData'),
  getPlantPowerLVEData: rows('PlantEData', 'PlantPowerLvEData'),
  getPlantSkinEData: rows('PlantEData', 'PlantSkinEData'),
  getTryTeamEdata: rows('PlantEData', 'PlantTryTeamEData'),
  getPlantsugPlantEData: rows('PlantsugEData', 'PlantsugPlantEData'),
  getPlantsugZuheEData: rows('PlantsugEData', 'PlantsugZuheEData'),
  getPlantZhinanEData: rows('PlantsugEData', 'PlantsugZhinanEData'),
  getGemEData: rows('TalentGemEData', 'TalentGemTalentEData'),
  getGemJumpEdata: rows('TalentGemEData', 'TalentGemGempathEData'),

  getPlantMonsterEData: rows('MonEData', 'PlantMonsterEData'),
  getPlantMonsterBidUniqueEData: rows('MonEData', 'PlantMonsterEDataTypeBidUniqueEData'),
  getSkillEData: rows('SkillEData', 'SkillEData'),
  getSkillStaticEData: constants('SkillEData', 'SkillStaticEData'),
  getSkillTalentEData: rows('SkillEData', 'SkillTalentEData'),
  getEmojiEData: rows('EmojiEData', 'EmojiTaskEData'),
  getDungEData: rows('DungEData', 'DungEData'),

  getShopEData: rows('ShopEData', 'ShopEData'),
  getShopCheckEData: rows('ShopEData', 'ShopCheckEData'),
  getShopADEData: rows('ShopEData', 'ShopAdEData'),
  getShopGoodStaticEData: constants('ShopEData', 'ShopStaticEData'),
  getShopGoodWishEData: rows('ShopEData', 'ShopWishEData'),
  getShopGoodEData: rows('ShopEData', 'ShopGoodsEData'),
  getChargeFstEData: rows('ChargeEData', 'ChargeChargeFstEData'),
  getRechargeEdata: rows('ChargeEData', 'ChargeTiredChargeEData'),
  getChargeConChargeEData: rows('ChargeEData', 'ChargeConChargeEData'),
  getRechargeStaticEdata: constants('ChargeEData', 'ChargeStaticEData'),
  getGrowthFundEData: rows('GrowthFundEData', 'GrowthFundEData'),
  getGrowthFundSubEData: rows('GrowthFundEData', 'GrowthFundSubEData'),
  getGrowthBigEData: rows('GrowthFundEData', 'GrowthBigEData'),

  getAdCostByType: rows('AdEData', 'AdAdTypeEData'),
  getADGainEdata: rows('AdEData', 'AdGainEData'),
  getAdStaticEData: constants('AdEData', 'AdStaticEData'),
  getAdWelfareEData: rows('AdEData', 'AdWelfareEData'),
  getAdSupportEData: rows('AdEData', 'AdSupportEData'),
  getAdScoreRewardEData: rows('AdEData', 'AdScoreRewardEData'),
  getAdLoginAdRewardsEData: rows('AdEData', 'AdLoginAdRewardsEData'),
  getGoldBoxEdata: rows('AdTreasureEData', 'AdTreasureGoldGiftEData'),
  getloginWeflareEdata: rows('LoginRewardEData', 'LoginRewardLoginRewardsEData'),

  getTaskEData: rows('TaskEData', 'TaskEData'),
  getNewTaskEdata: rows('TaskEData', 'TaskNewEData'),
  getTaskStaticEData: constants('TaskEData', 'TaskStaticEData'),
  getTaskMainEData: rows('TaskEData', 'TaskMainEData'),
  getTaskRewardEdata: rows('TaskEData', 'TaskTaskRewardEData'),
  getActivityEData: rows('ActivityEData', 'ActivityDataEData'),
  getArenaStaticEDataEData: constants('ArenaEData', 'ArenaStaticEData'),
  getAdventureTaskTaskInfoEData: rows('AdventureTaskEData', 'AdventureTaskTaskInfoEData'),
  getAdventureTaskStaticEData: constants('AdventureTaskEData', 'AdventureTaskStaticEData'),
  getAdventureTaskTaskNameEData: rows('AdventureTaskEData', 'AdventureTaskTaskNameEData'),
  getRiskData: rows('RiskEData', 'RiskMainEData'),
  getRiskLoseEDataEData: rows('RiskEData', 'RiskLoseEData'),

  getChatEData: rows('ChatEData', 'ChatEData'),
  getChatStaticEData: constants('ChatEData', 'ChatStaticEData'),
  getAdornEData: adornment,
  getEmailEData: constants('MailEData', 'MailStaticEData'),
  getRankEData: rows('RankEData', 'RankEData'),
  getRankReward: rows('RankEData', 'RankRankRewardEData'),
  getFriendMaxNumEData: constants('FriendEData', 'FriendStaticEData'),
  getFriendEData: constants('FriendEData', 'FriendStaticEData'),
  getUnionStaticEData: constants('UnionEData', 'UnionStaticEData'),
  getUnionTargetEData: rows('UnionEData', 'UnionTargetEData'),
  getUnionBuildEData: rows('UnionEData', 'UnionBuildEData'),
  getUnionLevEData: rows('UnionEData', 'UnionLevEData'),
  getunionDungEData: unionDungeon,
  getUnionDungEData: unionDungeon,
  getUnionDungPersonEData: rows('UnionEData', 'UnionPersonRewardEData'),
  getUnionDungAwardEData: rows('UnionEData', 'UnionDungRewardEData'),
  getWXInviteEData: rows('WxEData', 'WxInviteEData'),
  getWXStaticEData: constants('WxEData', 'WxStaticEData'),

  getLevelEData: level,
  getLevelDauanEData: level,
  /** With a field name, only that field of the row. */
  getLevelCardboxConfigEData(tier: Id, field?: string) {
    // If there is no row for the tier, the result is undefined with or without a field name,
    // because the field is read with optional chaining.
    const row = cardbox(tier);
    return field === undefined ? row : row?.[field];
  },
  getPVEAwardByRound: rows('LevelEData', 'LevelPasstimesConfigEData'),
  getLevelStaticEData: constants('LevelEData', 'LevelStaticEData'),
  getRoleStaticEdata: constants('RoleEData', 'RoleStaticEData'),
  getRoleLevelEdata: rows('RoleEData', 'RoleExpEData'),
  getScreenRewardBossChestEData: rows('ScreenRewardEData', 'ScreenRewardBossChestEData'),
  getBossBoxEData: rows('ScreenRewardEData', 'ScreenRewardBossChestEData'),
  getScreenRewardStaticEData: constants('ScreenRewardEData', 'ScreenRewardStaticEData'),

  getChestEData: rows('ChestEData', 'ChestEData'),
  getChestSkipEdata: rows('ChestEData', 'ChestGainWayEData'),
  getChestTaskDescEData: rows('ChestEData', 'ChestTaskDescEData'),
  getTriggerNameEData: rows('TriggerEData', 'TriggerName'),
  getFightBoxEdata: rows('TreasureChestEData', 'TreasureChestTreasureEData'),
  getFightBoxStaticEdata: constants('TreasureChestEData', 'TreasureChestStaticEData'),

  getLangEData: rows('SettingEData', 'SettingLangEData'),
  getProducerEData: rows('SettingEData', 'SettingProducerEData'),
  getModEData: rows('ModEData', 'ModEData'),
  getJumpEData: rows('JumpEData', 'JumpEData'),
  getStrengThenEdata: rows('StrengThenEData', 'StrengThenEData'),
  getGeneralStaticEdata: rows('GeneralEData', 'GeneralStaticEData'),
};
