import { CliModIndex as Mod } from '../../../../src/dataEnum/ModEDataEnum';
import type { Text, Texts } from '../Text';

/** What each feature is called in the tip of a closed one, or the feature whose words it shares. */
const names: Record<Mod, Text | Mod> = {
  [Mod.MAIN_SHOP]: ['商店', 'the shop'],
  [Mod.MAIN_EDU]: ['植物', 'plants'],
  [Mod.MAIN_FIGHT]: ['战斗', 'battles'],
  [Mod.MAIN_ACTIVITY]: ['活动', 'events'],
  [Mod.MAIN_SOCIAL]: ['社交', 'friends'],
  [Mod.EDU]: ['卡组', 'decks'],
  [Mod.EDU_FIGHT]: ['出战卡组', 'battle decks'],
  [Mod.EDU_EVOLVE]: Mod.EDU_FOSSIL,
  [Mod.EDU_EVO_GIFT]: ['进化礼包', 'evolution packs'],
  [Mod.EDU_FOSSIL]: ['进化', 'evolution'],
  [Mod.EDU_SKIN]: ['战场皮肤', 'battlefields'],
  [Mod.TALENT]: ['天赋', 'talents'],
  [Mod.EDU_ROLE]: ['等级加成', 'level bonuses'],
  [Mod.STAR]: ['能量宝石', 'gems'],
  [Mod.STAR_GIFT]: Mod.STAR,
  [Mod.EDU_COMB]: Mod.EDU,
  [Mod.DAILY]: Mod.DAILY_DAILY,
  [Mod.DAILY_INVITE]: ['邀请有礼', 'invitation gifts'],
  [Mod.DAILY_DAILY]: ['每日任务', 'daily tasks'],
  [Mod.DAILY_EXPLORE]: ['探险', 'expeditions'],
  [Mod.GROWTH_FUND]: ['成长目标', 'goals'],
  [Mod.LGOIN_WELFARE]: ['登录福利', 'the daily login'],
  [Mod.ACCUM_CHARGE]: ['连续充值', 'day-by-day gifts'],
  [Mod.DIRECT_GIFT]: ['直购礼包', 'packs'],
  [Mod.PUSH_GIFT]: ['限时礼包', 'limited offers'],
  [Mod.WISH]: ['心愿宝箱', 'the wish chest'],
  [Mod.RISK]: ['冒险', 'the adventure'],
  [Mod.PVP]: ['对战', 'versus battles'],
  [Mod.TEAM]: ['协同', 'co-op battles'],
  [Mod.ARENA]: ['竞技场', 'the arena'],
  [Mod.MIRROR]: ['镜像对战', 'mirror battles'],
  [Mod.UNION_DUNG]: ['公会副本', 'the guild dungeon'],
  [Mod.FRIEND_REAL]: Mod.FRIEND,
  [Mod.FRIEND]: ['好友', 'friends'],
  [Mod.UNION]: ['公会', 'guilds'],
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

/** The key of what a tap on the closed feature says. */
export function openTip(mod: Mod): string {
  const name = names[mod];
  return `mod_${typeof name === 'number' ? name : mod}`;
}

export const featureTexts: Texts = Object.fromEntries(
  Object.entries(names).flatMap(([mod, name]) => {
    if (typeof name === 'number') return [];
    const [ch, en] = name;
    return [[`mod_${mod}`, [`赢得更多奖杯即可开启${ch}`, `More trophies unlock ${en}`]]];
  }),
);
