/*
 * Words the daily and main task screens in Chinese and English; the progress text takes the
 * finished count first, so 3 and 10 give "3 of 10".
 */
import type { ViewTexts } from '../Text';

export const tasks = {
  ui_task_box_title: ['每日任务', 'Daily tasks'],
  ui_task_daily_title: ['每日任务', 'Daily tasks'],
  ui_task_desc01: ['刷新时间：%hh:%mm:%ss', 'New in: %hh:%mm:%ss'],
  ui_task_score_desc: ['活跃度：%s', 'Activity: %s'],
  ui_task_score_title: ['活跃度', 'Activity'],
  ui_task_title: ['任务', 'Tasks'],
  ui_main_task_complete_all: ['你已经完成了所有主线任务！', 'You have finished all tasks!'],
  ui_main_task_fmt: ['进度(%s/%s)', '%s of %s'],
  ui_main_task_title: ['主线任务', 'Tasks'],
  ui_take_reward: ['领取奖励', 'Claim'],
} satisfies ViewTexts;
