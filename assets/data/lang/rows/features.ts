/*
 * Builds the lines that tell a player at how many trophies a closed feature opens. A feature in
 * the table either has its own wording or names another feature whose line it borrows. The rows
 * are built once, when the module loads; `openTip` then gives the key of the row that fits a
 * feature. Both sides must treat borrowing alike, or `openTip` would return a key that has no row.
 */
import { CliModIndex as Mod } from '../../../../src/dataEnum/ModEDataEnum';
import { openFrom } from '../../../../src/rules/openFrom';
import { grouped } from '../../../../src/util/text/format';
import type { Text, Texts } from '../Text';

/**
 * The text about a closed feature, to be followed by the trophies that open it; or the feature
 * whose text it shares.
 */
const names: Record<Mod, Text | Mod> = {
  [Mod.MAIN_SHOP]: ['商店', 'The shop unlocks'],
  [Mod.MAIN_EDU]: ['植物', 'Plants unlock'],
  [Mod.MAIN_FIGHT]: ['战斗', 'Battles unlock'],
  [Mod.MAIN_ACTIVITY]: ['活动', 'Events unlock'],
  [Mod.MAIN_SOCIAL]: ['社交', 'Friends unlock'],
  [Mod.EDU]: ['卡组', 'Decks unlock'],
  [Mod.EDU_FIGHT]: ['出战卡组', 'Battle decks unlock'],
  [Mod.EDU_EVOLVE]: Mod.EDU_FOSSIL,
  [Mod.EDU_EVO_GIFT]: ['进化礼包', 'Evolution packs unlock'],
  [Mod.EDU_FOSSIL]: ['进化', 'Evolution unlocks'],
  [Mod.EDU_SKIN]: ['战场皮肤', 'Battlefields unlock'],
  [Mod.TALENT]: ['天赋', 'Talents unlock'],
  [Mod.EDU_ROLE]: ['等级加成', 'Level bonuses unlock'],
  [Mod.STAR]: ['能量宝石', 'Gems unlock'],
  [Mod.STAR_GIFT]: Mod.STAR,
  [Mod.EDU_COMB]: Mod.EDU,
  [Mod.DAILY]: Mod.DAILY_DAILY,
  [Mod.DAILY_INVITE]: ['邀请有礼', 'Invitation gifts unlock'],
  [Mod.DAILY_DAILY]: ['每日任务', 'Daily tasks unlock'],
  [Mod.DAILY_EXPLORE]: ['探险', 'Expeditions unlock'],
  [Mod.GROWTH_FUND]: ['成长目标', 'Goals unlock'],
  [Mod.LGOIN_WELFARE]: ['登录福利', 'The daily login unlocks'],
  [Mod.ACCUM_CHARGE]: ['连续充值', 'Day-by-day gifts unlock'],
  [Mod.DIRECT_GIFT]: ['直购礼包', 'Packs unlock'],
  [Mod.PUSH_GIFT]: ['限时礼包', 'Limited offers unlock'],
  [Mod.WISH]: ['心愿宝箱', 'The wish chest unlocks'],
  [Mod.RISK]: ['冒险', 'The adventure unlocks'],
  [Mod.PVP]: ['对战', 'Versus battles unlock'],
  [Mod.TEAM]: ['协同', 'Co-op battles unlock'],
  [Mod.ARENA]: ['竞技场', 'The arena unlocks'],
  [Mod.MIRROR]: ['镜像对战', 'Mirror battles unlock'],
  [Mod.UNION_DUNG]: ['公会副本', 'The guild dungeon unlocks'],
  [Mod.FRIEND_REAL]: Mod.FRIEND,
  [Mod.FRIEND]: ['好友', 'Friends unlock'],
  [Mod.UNION]: ['公会', 'Guilds unlock'],
  [Mod.RECHARGE_GIFT]: Mod.MAIN_SHOP,
  [Mod.MAIN_TASK]: Mod.DAILY_DAILY,
  [Mod.SHOPLIMIT]: Mod.MAIN_SHOP,
  [Mod.SHOPDAILY]: Mod.MAIN_SHOP,
  [Mod.SHOPBOX]: Mod.MAIN_SHOP,
  [Mod.SHOPDIAMOND]: Mod.MAIN_SHOP,
  [Mod.SHOPHIGH]: Mod.MAIN_SHOP,
  [Mod.SHOPGOLD]: Mod.MAIN_SHOP,
  [Mod.SHOP_FREE]: Mod.MAIN_SHOP,
  [Mod.SHOPUNION]: Mod.MAIN_SHOP,
  [Mod.SHOP_LEGEND]: Mod.MAIN_SHOP,
  [Mod.SHOP_EXCHANGE]: Mod.MAIN_SHOP,
  [Mod.SHOPFAST]: Mod.MAIN_SHOP,
  [Mod.RANK]: Mod.PVP,
  [Mod.PUSH_GIFT2]: Mod.PUSH_GIFT,
  [Mod.FRIEND_SELF]: Mod.FRIEND,
  [Mod.FRIEND_GIFT]: Mod.FRIEND,
  [Mod.FRIEND_APPLY]: Mod.FRIEND,
  [Mod.BOSS_MEDAL_SEASON]: Mod.PVP,
  [Mod.REVENGE_GIFT_VIEW]: Mod.PUSH_GIFT,
  [Mod.UPGRADE_GIFT_VIEW]: Mod.PUSH_GIFT,
  [Mod.INVITE_FRIEND]: Mod.FRIEND,
  [Mod.DIAL]: Mod.MAIN_ACTIVITY,
};

/** The key of the text shown on a tap while the feature is closed. */
export function openTip(mod: Mod): string {
  const name = names[mod];
  // Borrowing goes one step only, so the feature named must have wording of its own. RANK points
  // to PVP, so it gets the row of PVP, with the trophies of PVP.
  return `mod_${typeof name === 'number' ? name : mod}`;
}

/**
 * A missing or zero entry in `openFrom` gives the "later" wording, without a number. With 500 for
 * MAIN_SHOP the English reads "The shop unlocks at 500 trophies", so the wording in `names` must
 * run on into either ending.
 */
function tip(mod: Mod, [ch, en]: Text): Text {
  const from = openFrom[mod];
  if (!from) return [`${ch}即将开放`, `${en} later`];
  const trophies = grouped(from);
  return [`奖杯达到${trophies}后开启${ch}`, `${en} at ${trophies} trophies`];
}

export const featureTexts: Texts = Object.fromEntries(
  Object.values(Mod).flatMap((mod) => {
    // The values of a numeric enum include its member names, as strings. They get 0 here, so the
    // next line drops them along with the borrowing features, which need no row.
    const name = typeof mod === 'number' ? names[mod] : 0;
    return typeof name === 'number' ? [] : [[`mod_${mod}`, tip(mod as Mod, name)]];
  }),
);
