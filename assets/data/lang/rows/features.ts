import type { Text, Texts } from '../Text';

/** What a closed feature says, by its `CliModIndex`. */
const features: Record<number, Text> = {
  1: ['商店', 'The shop'],
  2: ['植物', 'The plants page'],
  3: ['战斗', 'The battle page'],
  4: ['活动', 'The events page'],
  5: ['社交', 'The friends page'],
  6: ['卡组', 'The deck page'],
  7: ['出战卡组', 'Your battle deck'],
  8: ['进化', 'Evolution'],
  9: ['战场皮肤', 'Battlefield skins'],
  10: ['天赋', 'Talents'],
  11: ['等级加成', 'Level bonuses'],
  12: ['能量宝石', 'Gems'],
  13: ['每日福利', 'Daily gifts'],
  14: ['邀请有礼', 'Invitation gifts'],
  15: ['每日任务', 'Daily tasks'],
  16: ['成长基金', 'Growth goals'],
  17: ['登录福利', 'Login gifts'],
  18: ['连续充值', 'Day by day'],
  19: ['直购礼包', 'Packs'],
  20: ['限时礼包', 'Limited offers'],
  21: ['心愿宝箱', 'The wish box'],
  22: ['冒险', 'Adventure'],
  23: ['对战', 'Versus'],
  24: ['协同', 'Co-op'],
  25: ['竞技场', 'The arena'],
  26: ['镜像对战', 'Mirror games'],
  27: ['公会副本', 'The guild dungeon'],
  28: ['好友', 'Friends'],
  29: ['公会', 'Guilds'],
  32: ['进化礼包', 'Evolution packs'],
  33: ['探险', 'Expeditions'],
};

export const featureTexts: Texts = Object.fromEntries(
  Object.entries(features).map(([mod, [ch, en]]) => [
    `mod_${mod}`,
    [`赢得更多奖杯即可开启${ch}`, `${en}: win more trophies to open this`],
  ]),
);
