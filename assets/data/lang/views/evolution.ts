/*
 * Words the screens for evolution stones, their chests and packs in Chinese and English. The table
 * holds plain data, and entries that differ only by quality are told apart by a number at the end
 * of the key.
 */
import type { ViewTexts } from '../Text';

/**
 * The numbers 1 to 4 mean common, rare, epic and legendary, both in the pack descriptions and in
 * the stone names, so 3 is epic in either series. Keep the two in step when adding a quality. The
 * pack descriptions also promise that an owned stone never comes again, which holds only as long
 * as the draw leaves those out.
 */
export const evolution = {
  ui_fossil: ['进化药剂', 'Evolution'],
  ui_fossil_box_name: ['进化宝箱', 'Evolution chests'],
  ui_fossil_box_open_title: ['开启条件', 'To unlock'],
  ui_fossil_box_unlock: ['解锁', 'Unlock'],
  ui_fossil_check_lock_con: ['未解锁', 'Locked'],
  ui_fossil_gift_btn_name: ['进化礼包', 'Evolution pack'],
  ui_fossil_gift_desc1: [
    '开启后随机获得一个普通植物进化石（不会重复获得已拥有的）',
    'Gives an evolution stone for a common plant (never one you already have)',
  ],
  ui_fossil_gift_desc2: [
    '开启后随机获得一个稀有植物进化石（不会重复获得已拥有的）',
    'Gives an evolution stone for a rare plant (never one you already have)',
  ],
  ui_fossil_gift_desc3: [
    '开启后随机获得一个史诗植物进化石（不会重复获得已拥有的）',
    'Gives an evolution stone for an epic plant (never one you already have)',
  ],
  ui_fossil_gift_desc4: [
    '开启后随机获得一个传说植物进化石（不会重复获得已拥有的）',
    'Gives an evolution stone for a legendary plant (never one you already have)',
  ],
  ui_fossil_gift_name: ['进化石礼包', 'Evolution packs'],
  ui_fossil_gift_over: ['已售罄', 'Sold out'],
  ui_fossil_tips_desc: ['进化钥匙不足，是否前往获得？', 'You need more evolution keys. Get some?'],
  ui_fossil_type1: ['普通进化石', 'Common stone'],
  ui_fossil_type2: ['稀有进化石', 'Rare stone'],
  ui_fossil_type3: ['史诗进化石', 'Epic stone'],
  ui_fossil_type4: ['传说进化石', 'Legend stone'],
  ui_gene_num_desc: ['基因核心总数', 'Your keys'],
  ui_gene_obtain_desc: ['获得方式', 'How to get it'],
  ui_gene_open_desc: [
    '开启时，可随机获得一个普通植物进化药剂（不可重复）',
    'Gives an evolution stone for a random common plant (no repeats)',
  ],
  ui_gene_open_title: ['进化药剂开启', 'Evolution chests'],
  ui_gene_synthesis_title: ['进化药剂合成', 'Evolution chest'],
  ui_synthesis_ritle_label: ['终极合成', 'Final form'],
  ui_evolved_attr: ['进化加成', 'Evolution'],
  ui_chest_box_desc1: ['点击宝箱开启', 'Tap a chest to open it'],
} satisfies ViewTexts;
