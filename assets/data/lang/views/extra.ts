/*
 * Collects Chinese and English texts for smaller features, among them videos, gifts, permissions,
 * orders and payment.
 */
import type { ViewTexts } from '../Text';

/**
 * The language name is written in its own language on each side, so players can recognise theirs.
 * The clock pattern is the same in both, and the shop limit takes two values, filled in the same
 * order in either language.
 */
export const extra = {
  ui_ad_none: ['暂无广告', 'No video right now'],
  ui_ad_watch: ['观看广告', 'Watch video'],
  ui_collect_gift_title: ['收藏有礼', 'Collection gift'],
  ui_collect_gift_desc: [
    '在右上角的菜单中收藏游戏，下次进入游戏即可领取奖励。',
    'Add the game to your favourites in the menu at the top right. Your gift waits at your next visit.',
  ],
  ui_timing_gift: ['在线礼包', 'Timed gift'],
  ui_scope_user_info_tip: [
    '需要您的授权才能显示昵称和头像。',
    'We need your permission to show your name and face.',
  ],
  ui_scope_user_info_error: ['未获得授权', 'No permission given'],
  ui_shop_no_diamond_to_buy: ['钻石不足，是否前往购买？', 'Not enough diamonds. Go to the shop?'],
  ui_timing_time: ['%hh:%mm:%ss', '%hh:%mm:%ss'],
  ui_union_shop_limit_num: ['限购：%s/%s', 'Left: %s/%s'],
  ui_lang_name: ['简体中文', 'English'],
  ui_order_failed: ['获取订单失败', "The order didn't go through"],
  ui_promo_friends: ['好友热玩', 'Friends play'],
  ui_promo_best: ['精品推荐', 'Our picks'],
  ui_paid: ['支付成功', 'Paid'],
  ui_pay_not_on_ios: ['iOS暂不支持', 'Not possible on iOS yet'],
} satisfies ViewTexts;
