/*
 * Names the shops, their goods and the offers sold for money. Most rows are written by hand; only
 * the diamond packs are generated, from a list of amounts, and spread in among them. The numbered
 * `charge_` keys are shared out between this table and others such as `chargesTexts`, so a new
 * number must be free in all of them.
 */
import { grouped } from '../../../../src/util/text/format';
import type { Texts } from '../Text';

/**
 * The amounts take `charge_name_11` to `charge_name_16`, in this order: 60 gets 11 and 8000 gets
 * 16. `chargesTexts` skips these numbers for the names but has the matching lines,
 * `charge_name2_11` to `charge_name2_16`, from a handful to a cart. Reordering the amounts, or
 * adding one in the middle, would pair them with the wrong lines; a seventh would take 17, the key
 * of the chest pack.
 */
const diamondNames = Object.fromEntries(
  [60, 320, 750, 1450, 3900, 8000].map((amount, i) => {
    // Formatted once, so both languages show the amount alike.
    const count = grouped(amount);
    return [`charge_name_${11 + i}`, [`${count}钻石`, `${count} diamonds`]];
  }),
);

/** Shops, their goods, and what is sold for money. */
export const shopTexts: Texts = {
  shop_name1: ['限时礼包', 'Packs'],
  shop_name2: ['每日商品', 'Daily goods'],
  shop_name3: ['宝箱', 'Chests'],
  shop_name4: ['钻石', 'Diamonds'],
  shop_name5: ['特权', 'Perks'],
  shop_name6: ['金币', 'Gold'],
  shop_name7: ['免费宝箱', 'Free chests'],
  shop_name8: ['建设锤', 'Hammers'],
  shop_name9: ['公会商店', 'Guild shop'],
  shop_name10: ['本周传说', 'Legend of the week'],
  shop_name11: ['兑换', 'Exchange'],
  shop_name12: ['钥匙礼包', 'Key packs'],

  shop6001: ['1,500金币', '1,500 gold'],
  shop6002: ['5,500金币', '5,500 gold'],
  shop6003: ['18,000金币', '18,000 gold'],

  shopad1: ['木质宝箱', 'Wooden chest'],
  shopad2: ['钻石礼盒', 'Diamond parcel'],
  shopad3: ['白银宝箱', 'Silver chest'],
  shop_ad_one: ['观看1个视频即可领取。', 'Yours for one video.'],
  shop_ad_fmt: [
    '再看%[0]个视频即可领取，每个视频另送%[1]%[2]。',
    'Videos to go: %[0]. Each one also brings %[1] %[2].',
  ],

  limite_shop_desc_1: ['金币', 'Gold'],
  limite_shop_desc_2: ['普通卡片', 'Common cards'],
  limite_shop_desc_3: ['稀有卡片', 'Rare cards'],
  limite_shop_desc_4: ['史诗卡片', 'Epic cards'],
  limite_shop_desc_5: ['传说卡片', 'Legendary card'],
  limite_shop_desc_6: ['竞技场门票', 'Arena ticket'],

  shop_supernum: ['', ''],
  shop_super_draws: ['x10', 'x10'],
  shop_superdesc: ['一键十连抽', 'Ten draws at once'],
  shop_superpri: ['月卡', 'monthly card'],
  shop_wishdesc: [
    '任选3种传说植物，各得4张卡片。',
    'Choose three legendary plants: 4 cards of each.',
  ],
  charge_name_1: ['月卡', 'Monthly card'],
  charge_desc1: [
    '立得300钻石，每天再领20钻石，共30天',
    '300 diamonds now and 20 more each day, for 30 days',
  ],
  charge_name_2: ['VIP卡', 'VIP card'],
  charge_desc2: [
    '赛季奖励双份，商店每天多刷新2次，共30天',
    'For 30 days: double season rewards, 2 more refreshes a day',
  ],
  charge_name_3: ['小礼包', 'Small pack'],
  charge_name_4: ['大礼包', 'Large pack'],
  charge_name_5: ['每周礼包', 'Weekly pack'],
  charge_angle_icon_1: ['每天', '1 a day'],
  charge_angle_icon_2: ['每周', '2 a week'],
  charge_name2_5: ['另赠6,000金币、5把进化钥匙', 'plus 6,000 gold and 5 evolution keys'],
  ...diamondNames,
  charge_first_desc: ['首充', 'first time'],
  emoji_name: ['动态表情', 'Emojis for battles'],
};
