/*
 * Supplies the Chinese and English wording for tasks, missions and the goals of the first days.
 * Most pairs are written out, but those of the main tasks are computed once while the module loads
 * and then spread into the exported table. In each pair Chinese comes first and English second, an
 * order the code itself relies on when it takes a pair from the account texts apart.
 */
import { BATTLE_TASKS, BATTLES, MAIN_TASKS, tierOf } from '../../tasks';
import type { Text, Texts } from '../Text';
import { accountTexts } from './account';

/**
 * Ids up to and including BATTLE_TASKS all share one battle text. Higher ids borrow the name of a
 * tier from the account texts: if tierOf gave 3, the key would be level_10003s. The empty fallback
 * only keeps the destructuring from throwing; without an entry, both languages would show the word
 * undefined in place of a name.
 */
function mainTask(id: number): Text {
  if (id <= BATTLE_TASKS) return [`完成${BATTLES}场战斗`, `Fight ${BATTLES} battles`];
  const [ch, en] = accountTexts[`level_${10000 + tierOf(id)}s`] ?? [];
  return [`达到${ch}`, `Reach ${en}`];
}

/**
 * Ids count from 1 while the array index counts from 0, hence the + 1 in both places: index 0
 * becomes task1_1, and the last key ends in MAIN_TASKS. The keys share their prefix with the
 * written task1_10001 and its like, and as the spread comes after those, a computed entry would
 * win if the numbers ever met.
 */
const mainTasks: Texts = Object.fromEntries(
  Array.from({ length: MAIN_TASKS }, (_, i) => [`task1_${i + 1}`, mainTask(i + 1)]),
);

/** Daily and main tasks, missions, and the targets of the first days. */
export const tasksTexts: Texts = {
  task_10001: ['完成1场战斗', 'Fight a battle'],
  task_10002: ['赢得1场对战', 'Win a versus battle'],
  task_10003: ['击败1个BOSS', 'Defeat a boss'],
  task_10004: ['完成1场协同', 'Play co-op once'],
  task_10005: ['开启1个宝箱', 'Open a chest'],
  task_10006: ['升级1株植物', 'Upgrade a plant'],
  task_10007: ['去商店逛逛', 'Visit the shop'],

  task1_10001: ['完成%s场战斗', 'Fight %s battles'],
  task1_11001: ['赢得%s场对战', 'Win %s versus battles'],
  task1_12001: ['完成%s场协同', 'Play %s co-op battles'],
  task1_13001: ['开启%s个宝箱', 'Open %s chests'],

  task_1: ['守护花园', 'Guard the garden'],
  ...mainTasks,

  tanxian1: ['寻找露珠', 'The search for dew'],
  tanxian2: ['篱笆后面', 'Behind the fence'],
  tanxian3: ['老井的秘密', 'The secret of the old well'],
  tanxian4: ['蜂蜜之路', 'The honey road'],
  tanxian5: ['月下散步', 'A walk by moonlight'],
  tanxian6: ['池塘对岸', 'Across the pond'],
  tanxian7: ['风车山丘', 'Windmill hill'],
  tanxian8: ['蘑菇圈', 'The ring of mushrooms'],
  tanxian9: ['沉睡的温室', 'The sleeping greenhouse'],
  tanxian10: ['彩虹尽头', "The rainbow's end"],

  jijin_zhangjie1: ['第1天', 'Day 1'],
  jijin_zhangjie2: ['第2天', 'Day 2'],
  jijin_zhangjie3: ['第3天', 'Day 3'],
  jijin_zhangjie4: ['第4天', 'Day 4'],
  jijin_zhangjie5: ['第5天', 'Day 5'],
  jijin_zhangjie6: ['第6天', 'Day 6'],
  jijin_zhangjie7: ['第7天', 'Day 7'],
  jijin_zhangjie8: ['第8天', 'Day 8'],
  jijin_zhangjie9: ['第9天', 'Day 9'],
  jijin_zhangjie10: ['第10天', 'Day 10'],
  jijin_gain1: ['完成今日全部目标', "Reach all of the day's goals"],
  jijin_title1001: ['勇往直前', 'Onwards'],
  jijin_title1002: ['常胜园丁', 'Winner'],
  jijin_title1003: ['并肩作战', 'Side by side'],
  jijin_title1004: ['寻宝达人', 'Treasure'],
  jijin_title1005: ['茁壮成长', 'Growing up'],
  jijin_title1006: ['巨怪克星', 'Giant slayer'],
  jijin_title1007: ['奖杯满柜', 'Full shelf'],
  jijin_task1: ['累计完成%[0]场战斗', 'Fight %[0] battles'],
  jijin_task2: ['累计赢得%[0]场对战', 'Win %[0] versus battles'],
  jijin_task3: ['累计完成%[0]场协同', 'Co-op battles: %[0]'],
  jijin_task4: ['累计开启%[0]个宝箱', 'Open %[0] chests'],
  jijin_task5: ['累计升级植物%[0]次', 'Upgrade plants %[0] times'],
  jijin_task6: ['累计击败%[0]个BOSS', 'Defeat %[0] bosses'],
  jijin_task7: ['奖杯达到%[0]', 'Reach %[0] trophies'],
  jijin_tips2: ['需要拥有奖杯%[0]', 'You need %[0] trophies'],
  jijin_dajt1: ['十日大奖', 'Ten days, one plant'],
  jijin_dajd1: ['领取全部每日奖励', "Claim every day's reward"],
};
