/*
 * Words the daily login gifts and the free gifts for watching videos in Chinese and English,
 * including whether a gift is ready, claimed or still out of reach.
 */
import type { ViewTexts } from '../Text';

/**
 * Some keys write welfare with a capital W and others don't; lookups are case-sensitive, so copy
 * each key exactly. The text for the remaining tries has no placeholder: its number has to be
 * shown after it.
 */
export const welfare = {
  ui_login_welfare: ['登录福利', 'Daily login'],
  ui_login_welfare_day: ['第%s天', 'Day %s'],
  ui_login_Welfare_desc1: ['每天登录都有好礼', 'A gift for every day you visit'],
  ui_login_Welfare_desc2: ['可领取', 'Claim'],
  ui_login_Welfare_desc3: ['今日已领取', 'Claimed today'],
  ui_login_Welfare_desc4: ['目标未达成，请明天再来', 'Not yet. Come back tomorrow!'],
  ui_login_Welfare_desc5: ['奖励已领取', 'Claimed'],
  ui_login_welfare_getbtn: ['领取', 'Claim'],
  ui_login_welfare_notreach: ['未达成', 'Not yet'],
  ui_login_welfare_recbtn: ['已领取', 'Claimed'],
  ui_daily_card_box: ['每日卡牌宝箱', 'Card chest'],
  ui_daily_gold: ['免费礼物', 'Daily gold'],
  ui_daily_note: [
    '观看短视频即可领取，次数每日刷新',
    'Watch a short video for each. New ones every day.',
  ],
  ui_daily_title: ['每日福利', 'Daily gifts'],
  ui_daily_unlock: ['解锁于', 'Unlocks at'],
  ui_daily_unlock_tips: ['%s奖杯解锁', 'Unlocks at %s trophies'],
  ui_leave_times: ['今日剩余次数：', 'Left today:'],
  ui_ext_reward: ['更多奖励', 'More rewards'],
} satisfies ViewTexts;
