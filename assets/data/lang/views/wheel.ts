/*
 * Words the lucky wheel in Chinese and English, with one pattern for each kind of prize.
 */
import type { ViewTexts } from '../Text';

/**
 * In the prize patterns %s takes the name of the thing won, so one entry serves a whole kind:
 * "Rose" would give "Rose fragment". The name has to be in the same language as the pattern.
 */
export const wheel = {
  ui_dial_box_desc: ['%s宝箱', '%s chest'],
  ui_dial_btn_desc1: ['抽奖', 'Spin'],
  ui_dial_btn_desc2: ['免费抽奖', 'Free spin'],
  ui_dial_debris_desc: ['%s碎片', '%s fragment'],
  ui_dial_desc1: ['幸运值满时必定获得', 'The prize in the middle is yours once your luck is full'],
  ui_dial_fossil_desc: ['%s进化石', '%s evolution stone'],
  ui_dial_gem_desc: ['%s天赋宝石', '%s gem'],
  ui_dial_headadorn_desc: ['%s饰品', '%s decoration'],
  ui_dial_lottery: ['幸运抽奖', 'Lucky draw'],
  ui_dial_num: ['幸运值', 'Luck'],
  ui_dial_plant_desc: ['%s植物', '%s plant'],
  ui_dial_skin_desc: ['%s皮肤', '%s battlefield'],
  ui_dial_star_desc: ['%s星座', '%s star'],
  ui_dial_talent_desc: ['%s天赋', '%s talent'],
  ui_dial_title: ['幸运转盘', 'Lucky wheel'],
} satisfies ViewTexts;
