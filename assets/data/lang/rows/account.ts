/*
 * Holds the row texts for tiers, adornments, hints after a defeat and jumps, each in Chinese and
 * English. The tier names are generated by combining families with Roman numerals, the others are
 * written out. The language table later replaces these keys by numbers, so each key needs an entry
 * in `configKeys`.
 */
import type { Text, Texts } from '../Text';

/** Five families of tiers with five steps each. */
const families: Text[] = [
  ['嫩芽', 'Sprout'],
  ['四叶草', 'Clover'],
  ['向日葵', 'Sunflower'],
  ['玫瑰', 'Rose'],
  ['王冠', 'Crown'],
];

/**
 * The numbers run on from family to family: Rose is family 3 and III is step 2, so 10001 + 15 + 2
 * gives `level_10018s` with the text "Rose III". The last one is `level_10025s`. The factor 5 has
 * to equal the count of numerals, or numbers would collide or leave gaps.
 */
const tiers: Texts = Object.fromEntries(
  families.flatMap(([ch, en], family) =>
    ['I', 'II', 'III', 'IV', 'V'].map((step, i): [string, Text] => [
      `level_${10001 + family * 5 + i}s`,
      [`${ch}${step}`, `${en} ${step}`],
    ]),
  ),
);

/**
 * Endings tie texts together: `chat2_name3` and `chat2_conddec3` describe the same frame, and the
 * number after `chat` is the adornment's type. The ending of a `jump_desc1_` key is the number of
 * the jump that rows pair it with, such as 4 for events.
 */
export const accountTexts: Texts = {
  ...tiers,

  chat1_desc1: ['头像', 'Avatar'],
  chat2_desc1: ['相框', 'Frame'],
  chat3_desc1: ['气泡', 'Bubble'],
  chat1_name1: ['默认头像', 'My avatar'],
  chat1_name2: ['向日葵笑笑', 'Sunny'],
  chat1_name3: ['南瓜国王', 'King Pumpkin'],
  chat1_name4: ['葡萄连珠', 'Grape Chain'],
  chat1_name5: ['玫瑰女爵', 'Lady Rose'],
  chat1_name6: ['栗子忍者', 'Chestnut Ninja'],
  chat2_name1: ['木质相框', 'Wooden frame'],
  chat2_name2: ['冰晶相框', 'Icy frame'],
  chat2_name3: ['黄金相框', 'Golden frame'],
  chat3_name1: ['简约气泡', 'Plain bubble'],
  chat3_name2: ['新芽气泡', 'Leafy bubble'],
  chat3_name3: ['花瓣气泡', 'Petal bubble'],
  chat1_conddec1: ['初始拥有', 'Yours from the start'],
  chat1_conddec2: ['拥有向日葵笑笑后获得', 'Own Sunny'],
  chat1_conddec3: ['拥有南瓜国王后获得', 'Own King Pumpkin'],
  chat1_conddec4: ['拥有葡萄连珠后获得', 'Own Grape Chain'],
  chat1_conddec5: ['拥有玫瑰女爵后获得', 'Own Lady Rose'],
  chat1_conddec6: ['拥有栗子忍者后获得', 'Own Chestnut Ninja'],
  chat2_conddec1: ['初始拥有', 'Yours from the start'],
  chat2_conddec2: ['赛季奖励', 'A season reward'],
  chat2_conddec3: ['赛季奖励', 'A season reward'],
  chat3_conddec1: ['初始拥有', 'Yours from the start'],
  chat3_conddec2: ['赛季奖励', 'A season reward'],
  chat3_conddec3: ['赛季奖励', 'A season reward'],

  lose_tips1: ['升级你的植物', 'Upgrade your plants'],
  lose_tips2: ['开启对战宝箱，获得更多卡片', 'Open your chests for more cards'],
  lose_tips3: ['完成每日任务', 'Do your daily tasks'],
  lose_tips4: ['在商店购买卡片', 'Get cards from the shop'],

  jump_desc1_1: ['商店购买', 'From the shop'],
  jump_desc1_2: ['植物图鉴', 'Among your plants'],
  jump_desc1_3: ['对战宝箱', 'From battle chests'],
  jump_desc1_4: ['活动奖励', 'From events'],
  jump_desc1_5: ['赛季奖励', 'From season rewards'],
  jump_desc1_6: ['每日福利', 'From daily gifts'],
  jump_desc1_7: ['每日任务', 'From daily tasks'],
  jump_desc2_1: ['去商店', 'Shop'],
  jump_desc2_2: ['去看看', 'Have a look'],
  jump_desc2_3: ['去战斗', 'Battle'],
  jump_desc2_4: ['去参加', 'Take part'],
  jump_desc2_5: ['去领取', 'Claim'],
  jump_desc2_6: ['去领取', 'Claim'],
  jump_desc2_7: ['去完成', 'Tasks'],
};
