/*
 * Words the season pass in Chinese and English: medals, level rewards, the vault and what the paid
 * pass adds. Countdowns come in three series, for the offer, for a locked reward and for the
 * season, and a number at the end of the key tells which units a text shows.
 */
import type { ViewTexts } from '../Text';

/**
 * In all three countdown series 1 shows days and hours, 2 hours and minutes, 3 minutes and
 * seconds, so the caller has to choose the text by the time left. Where several %s follow each
 * other, both languages keep the same order: the vault rule filled with 30, 10, 50 and gold reads
 * "From medal level 30 on, every 10 medals put 50 gold into the vault." One description carries
 * tags for bold and colour, which need a label that interprets them.
 */
export const pass = {
  ui_boss_box_buy_btn: ['已购买', 'Owned'],
  ui_boss_box_buy_desc1: [
    '可解锁金库，在解锁所有奖励后还可继续赢取%s金币奖励',
    'Unlocks the vault: keep earning, up to %s gold, after the last reward',
  ],
  ui_boss_box_buy_desc2: [
    '在每个勋章等级都可获得特权奖励,\n至少可获得：',
    'An extra reward at every medal level,\nat least:',
  ],
  ui_boss_box_buy_desc3: [
    '皇家勋章等级奖励无需等待时间解锁，只要勋章等级达到即可领取奖励',
    'No more waiting: claim a reward as soon as you reach its medal level',
  ],
  ui_boss_box_buy_time1: ['本赛季有效，还剩%d天%hh小时', 'For this season: %d d %hh h left'],
  ui_boss_box_buy_time2: ['本赛季有效，还剩%hh时%mm分钟', 'For this season: %hh h %mm min left'],
  ui_boss_box_buy_time3: ['本赛季有效，还剩%mm分钟%ss秒', 'For this season: %mm min %ss sec left'],
  ui_boss_box_buy_tips: ['购买尊享特权解锁专属奖励', 'The royal pass unlocks the golden lane'],
  ui_boss_box_buy_title: ['可以获得以下特权（算入累充）:', 'What you get (counts as a top-up):'],
  ui_boss_box_buy_title2: ['尊享特权', 'Royal pass'],
  ui_boss_box_cnaf: ['皇家金库', 'Royal vault'],
  ui_boss_box_cnaf_gold: ['金币背包', 'Gold bag'],
  ui_boss_box_desc: ['丰收赛季', 'Royal medals'],
  ui_boss_box_desc_tips: [
    '<b><color=#7d3cb5>尊享特权</c>可在赛季结束时打开金库！</b>',
    '<b>The <color=#7d3cb5>royal pass</c> opens it at the end.</b>',
  ],
  ui_boss_box_free: ['免费', 'Free'],
  ui_boss_box_level_award: ['第%s级奖励:%s', 'Level %s reward: %s'],
  ui_boss_box_limit: ['上限：%s/%s', 'Limit: %s/%s'],
  ui_boss_box_lock_time1: ['%d天%hh小时', '%d d %hh h'],
  ui_boss_box_lock_time2: ['%hh时%mm分钟', '%hh h %mm min'],
  ui_boss_box_lock_time3: ['%mm分钟%ss秒', '%mm min %ss sec'],
  ui_boss_box_lock_tips: ['离第%s级奖励开放还有', 'Level %s reward unlocks in'],
  ui_boss_box_not_sold: ['该等级已无需购买', 'This level is no longer for sale'],
  ui_boss_box_open_for: ['%s 开通', 'Unlock for %s'],
  ui_boss_box_open_tips: ['需要勋章等级达到%s级', 'Reach medal level %s first'],
  ui_boss_box_time1: ['赛季倒计时:\n%d天%hh小时', 'Season ends in:\n%d d %hh h'],
  ui_boss_box_time2: ['赛季倒计时:\n%hh时%mm分钟', 'Season ends in:\n%hh h %mm min'],
  ui_boss_box_time3: ['赛季倒计时:\n%mm分钟%ss秒', 'Season ends in:\n%mm min %ss sec'],
  ui_boss_box_tips1: [
    '每击杀1个己方BOSS获得1枚皇家勋章。系统按时间逐级开放奖励，开启特权可直接开放所有奖励。',
    'Each boss beaten on your side earns a royal medal. Rewards unlock one by one over time; the royal pass unlocks them all at once.',
  ],
  ui_boss_box_tips_desc: ['点击奖励可查看详情', "Tap a reward to see what's inside"],
  ui_boss_box_tips_desc1: [
    '立即完成当前等级的进度,解锁当前级的奖励，您当前的勋章数量保持不变',
    'Complete this level now and unlock its reward. You keep your medals.',
  ],
  ui_boss_box_tips_desc2: [
    '勋章达到%s级后，每%s枚勋章可存入%s%s。',
    'From medal level %s on, every %s medals put %s %s into the vault.',
  ],
  ui_boss_box_title: ['皇家令牌', 'Royal medal'],
  ui_boss_box_vip: ['尊享特权', 'Royal pass'],
} satisfies ViewTexts;
