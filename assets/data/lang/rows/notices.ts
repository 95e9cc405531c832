import type { Texts } from '../Text';

/** Texts written by the server: notices, and mails with purchases or prizes. */
export const noticesTexts: Texts = {
  srv_msg: ['%s', '%s'],
  time_msg: ['yyyy-MM-dd hh:mm', 'yyyy-MM-dd hh:mm'],
  asset_add: ['%s+%s', '%s+%s'],
  asset_full: ['%s已满，最多%s', '%s: full at %s'],
  asset_short: ['数量不足', 'Not enough'],

  guild_change_pos: ['%s已成为%s', '%s is now %s'],
  guild_kick: ['%s已离开公会', '%s is no longer in the guild'],
  guild_join: ['%s加入了公会', '%s has joined the guild'],
  apply_in: ['你已加入公会%s', 'You are in the guild %s now'],
  kick_self: ['你已不在公会%s', 'You are no longer in the guild %s'],
  kick_other: ['你已将%s移出公会', 'You have removed %s from the guild'],
  guild_dung_mail_title: ['公会副本奖励', 'Guild dungeon'],
  guild_dung_mail_content: [
    '你的公会在副本中获得第%s名，请查收奖励。',
    'Your guild ranked no. %s. Here is your share.',
  ],
  guild_dung_mail_title2: ['公会副本个人奖励', 'Guild dungeon: your ranking'],
  guild_dung_mail_content2: [
    '你在公会副本中获得第%s名，请查收奖励。',
    'You ranked no. %s. Here is your reward.',
  ],

  charge_mail_title: ['购买成功', 'Your purchase'],
  charge_mail_content: ['你购买的%s已送达，感谢支持！', 'Here is what you bought: %s. Thank you!'],
  charge_double_title: ['首次双倍', 'First purchase doubled'],
  charge_double_content: [
    '首次购买享双倍，这是额外赠送的一份。',
    'Your first purchase counts double. Here is the other half.',
  ],
  month_card_title: ['月卡奖励', 'Monthly card'],
  month_card_content: [
    '今天的月卡奖励已送达，还剩%s天。',
    "Today's reward from your monthly card. Days left: %s",
  ],
  mail_title_rank_reward: ['排行奖励', 'Ranking reward'],
  mail_content_rank_reward: [
    '恭喜你获得第%s名，请查收奖励。',
    'Well done: no. %s! Here is your reward.',
  ],
  season_settlement_title: ['赛季结算', 'The season is over'],
  season_settlement_content: [
    '新赛季开始了，请查收上赛季的奖励。',
    'A new one has begun. Here are your rewards from the last one.',
  ],
  season_settlement_reward: ['赛季奖励', 'Season rewards'],
  boss_medal_settlmement_reward: ['勋章奖励', 'Medal rewards'],
  boss_medal_reward: ['上赛季未领取的勋章奖励', 'Unclaimed medal rewards from last season'],
};
