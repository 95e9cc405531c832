/*
 * Words the tutorial in Chinese and English: the boss countdown, the lesson on merging, the first
 * rewards and the question whether to skip it all.
 */
import type { ViewTexts } from '../Text';

/**
 * The 5 seconds until a window closes are part of the text, not a placeholder, so the text has to
 * change together with the timer. The merging example likewise spells out its levels: two plants
 * of level 1 become one of level 2.
 */
export const guide = {
  ui_guide_boss_time_tip: ['倒计时结束后BOSS出现。', 'The boss comes when the time is up.'],
  ui_guide_boss_tip1: ['在倒计时结束前击败所有怪物。', 'Beat all monsters before the time is up.'],
  ui_guide_boss_tip2: ['剩余怪物越多，BOSS越强！', 'The more are left, the stronger the boss!'],
  ui_guide_boss_titile1: ['注意', 'Watch out'],
  ui_guide_boss_title2: ['BOSS来袭', 'The boss is coming'],
  ui_guide_cancel: ['取消', 'Cancel'],
  ui_guide_close_gain_tip: ['5秒后自动关闭', 'Closes in 5 seconds'],
  ui_guide_comfirm: ['确定', 'OK'],
  ui_guide_compose_tip1: ['同等级，同英雄', 'Same plant, same level'],
  ui_guide_compose_tip2: ['合成等级+1', 'Merged level +1'],
  ui_guide_compose_tip3: [
    '两名1级英雄合成出一名随机2级英雄',
    'Two level 1 plants become one random level 2 plant',
  ],
  ui_guide_compose_tip_tip1: ['拖动一株到另一株上', 'Drag one onto the other'],
  ui_guide_compose_tip_tip2: ['合成吧！', 'Merge them!'],
  ui_guide_compose_title: ['合成', 'Merge'],
  ui_guide_gain_title: ['恭喜获得', 'Well done!'],
  ui_guide_main_tip: ['进程', 'Progress'],
  ui_guide_main_tip2: ['奖励', 'Reward'],
  ui_guide_main_title: ['旅程开始', 'Your journey begins'],
  ui_guide_skip: ['是否跳过新手引导？', 'Skip the tutorial?'],
  ui_skip_guide_drama: ['跳过剧情', 'Skip'],
  ui_tutorials_tip: ['跟着手指来试试吧！', 'Follow the finger!'],
} satisfies ViewTexts;
