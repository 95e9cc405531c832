import type { Text, Texts } from '../Text';

/** What features are called in the tip of a closed one, by their `CliModIndex`. */
const features: Record<number, Text> = {
  1: ['商店', 'the shop'],
  2: ['植物', 'plants'],
  3: ['战斗', 'battles'],
  4: ['活动', 'events'],
  5: ['社交', 'friends'],
  6: ['卡组', 'decks'],
  7: ['出战卡组', 'battle decks'],
  8: ['进化', 'evolution'],
  9: ['战场皮肤', 'battlefield skins'],
  10: ['天赋', 'talents'],
  11: ['等级加成', 'level bonuses'],
  12: ['能量宝石', 'gems'],
  13: ['每日福利', 'daily gifts'],
  14: ['邀请有礼', 'invitation gifts'],
  15: ['每日任务', 'daily tasks'],
  16: ['成长基金', 'growth goals'],
  17: ['登录福利', 'login gifts'],
  18: ['连续充值', 'day-by-day gifts'],
  19: ['直购礼包', 'packs'],
  20: ['限时礼包', 'limited offers'],
  21: ['心愿宝箱', 'the wish box'],
  22: ['冒险', 'the adventure'],
  23: ['对战', 'versus games'],
  24: ['协同', 'co-op games'],
  25: ['竞技场', 'the arena'],
  26: ['镜像对战', 'mirror games'],
  27: ['公会副本', 'the guild dungeon'],
  28: ['好友', 'friends'],
  29: ['公会', 'guilds'],
  32: ['进化礼包', 'evolution packs'],
  33: ['探险', 'expeditions'],
};

export const featureTexts: Texts = Object.fromEntries(
  Object.entries(features).map(([mod, [ch, en]]) => [
    `mod_${mod}`,
    [`赢得更多奖杯即可开启${ch}`, `More trophies unlock ${en}`],
  ]),
);
