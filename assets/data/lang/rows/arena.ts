import type { Texts } from '../Text';

/** Arena, adventure and dungeon. */
export const arenaTexts: Texts = {
  arena_name: ['竞技场', 'Arena'],
  arena_title1: ['挑选五种植物', 'Pick five plants'],
  arena_title2: ['九胜或三败', 'Nine wins or three losses'],
  arena_title3: ['每胜都有奖', 'Every win pays'],
  arena_desc1: [
    '每次三选一。植物全部为6级，没有的也能选。',
    "Choose one of three each time. All are level 6, and you needn't own them.",
  ],
  arena_desc2: [
    '用这五种植物战斗，直到赢九场或输三场。',
    'Fight with these five until you have won nine battles or lost three.',
  ],
  arena_desc3: [
    '每胜一场得一份奖励，第九份最丰厚。',
    'Each win brings a reward. The ninth is the best.',
  ],
  risk_name: ['冒险', 'Adventure'],
  risk_lose1: ['升级植物', 'Upgrade plants'],
  risk_lose2: ['开启宝箱', 'Open chests'],
  risk_lose3: ['逛逛商店', 'Visit the shop'],
  union_dung_name: ['公会副本', 'Guild dungeon'],
};
