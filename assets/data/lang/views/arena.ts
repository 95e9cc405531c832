/*
 * Words the arena screens in Chinese and English, from choosing a plant to the end of a run, along
 * with events, chests won on the way and dungeon ranks.
 */
import type { ViewTexts } from '../Text';

/**
 * The satisfies check tests the shape of the table but keeps its exact keys in the type. A %s may
 * stand elsewhere in each language: 3 tries give 今日次数：3 but "3 tries today".
 */
export const arena = {
  ui_arena_award_no_gain: [
    '还有奖励未领取，是否离开',
    'You have rewards left to claim. Leave anyway?',
  ],
  ui_arena_matching: ['匹配中', 'Searching'],
  ui_arena_over: ['结束', 'Finish'],
  ui_arena_pros: ['我的进度', 'My run'],
  ui_arena_ready: ['准备', 'Ready'],
  ui_arena_select_plant: ['请谨慎选择植物', 'Choose wisely'],
  ui_arena_setting: ['设置中', 'Setting up'],
  ui_arena_start: ['开始', 'Start'],
  ui_arena_tips_name: ['1vs1随机竞技场！！', 'Random 1-on-1 arena!'],
  ui_arena_title_tip1: ['选择植物', 'Choose a plant'],
  ui_activity: ['活动', 'Events'],
  ui_activity_no: ['正在准备中', 'Coming soon'],
  ui_playing_cost: ['入场费', 'Entry'],
  ui_is_cost_diamond: ['是否花费%s钻石入场', 'Enter for %s diamonds?'],
  ui_arena_wins: ['胜', 'wins'],
  ui_risk_chest_in: ['再赢%s关开宝箱', 'Chest in %s wins'],
  ui_risk_chest_waits: ['宝箱可领取！', 'A chest waits!'],
  ui_risk_again: ['再次挑战没有奖励，是否继续？', 'Fight it again? It brings no more rewards.'],
  ui_risk_mine: ['我的排行', 'My place'],
  ui_dungeon_ranks: ['副本排行', 'Dungeon ranks'],
  ui_dungeon_player: ['玩家', 'Player'],
  ui_dungeon_tries: ['今日次数：%s', '%s tries today'],
} satisfies ViewTexts;
