/*
 * Fills the ad tables: a price per ad type, gains by tier, rewards for login days, road steps and
 * welfare steps, and fixed limits. Most rows come from a formula over a range of ids, so changing
 * one factor moves a whole table.
 */
import { AdTypeEnum } from '../../src/dataEnum/AdEDataEnum';
import type { Data } from '../../src/dataEnum/tables';
import { numbered, round } from './curve';
import { laneId, roadSteps } from './road';

/**
 * A list of [item, amount] pairs, with item 1 as the currency. Without the cast, the pairs would
 * widen to number[][] and no longer fit the row's type.
 */
const diamonds = (amount: number) => ({ cost: [[1, amount]] as [number, number][] });

/**
 * Before rounding, tier 1 gains 50 * 1.12 = 56 of item 2. Login days 7 and 14 get the second text.
 * Welfare step 5 gives 500 of item 2 and box 1003, while steps 1 to 4 give box 1001.
 */
export const AdEData: Data<'AdEData'> = {
  AdAdTypeEData: {
    [AdTypeEnum.FIGHT]: diamonds(10),
    [AdTypeEnum.TEAM]: diamonds(20),
    [AdTypeEnum.SUPPORT]: diamonds(20),
    [AdTypeEnum.SHOPDAILY]: diamonds(20),
    [AdTypeEnum.DAILYCARDBOX]: diamonds(10),
    [AdTypeEnum.TEAMRESULT]: diamonds(10),
    [AdTypeEnum.INTEGRAL]: diamonds(30),
    [AdTypeEnum.SHOPBOX]: diamonds(40),
    [AdTypeEnum.LOGINWELFARE]: diamonds(30),
    [AdTypeEnum.ADVENTRUEEXT]: diamonds(20),
    [AdTypeEnum.FREEGIFT]: diamonds(10),
    [AdTypeEnum.SHOP_FREE]: diamonds(20),
    [AdTypeEnum.DIAL]: diamonds(30),
    [AdTypeEnum.FIGHT_BOX]: diamonds(10),
  },
  AdGainEData: numbered(1, 25, (tier) => ({ gain: [[2, round(50 * 1.12 ** tier)]] })),
  AdLoginAdRewardsEData: numbered(1, 14, (day) => ({
    reward: [],
    desc: day % 7 === 0 ? 'ad_desc2' : 'ad_desc1',
  })),
  /** At the start of a tier on the season's road, a video repeats the reward. */
  AdScoreRewardEData: Object.fromEntries(
    roadSteps.filter(({ tier }) => tier > 0).map((step) => [laneId(step, 0), {}]),
  ),
  AdStaticEData: {
    support_time_price: [3, 20],
    addtimes: 1,
    support_times: 2,
    co_ad_gain_per: 0.5,
    co_ad_gain_items: [[3, 2]],
    gold_times: 5,
    box_times: 5,
    ad_time: 3,
    vip_add_time: 2,
  },
  AdWelfareEData: numbered(1, 5, (id) => ({
    id,
    gold: [[2, 100 * id]],
    box: [[id === 5 ? 1003 : 1001]],
  })),
};
