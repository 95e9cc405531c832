/*
 * Supplies the player's level curve and the word lists for random names, in English and Chinese
 * for boys and girls. Each level adds 10000 to critical damage, so level 30 has 300000; the
 * experience starts at 18 before rounding and grows slightly faster than the square of the level.
 */
import type { Data } from '../../src/dataEnum/tables';
import { AttrVOCodeType } from '../../src/proto/codes';
import { numbered, round } from './curve';

/**
 * The lists start with a line break, so without the trim the first word would be an empty string.
 * Any run of spaces or line breaks separates words, which means that a single entry can't contain
 * a space.
 */
const words = (text: string) => text.trim().split(/\s+/);

/** The lists differ in length, because both parts of a name are drawn at the same moment. */
export const RoleEData: Data<'RoleEData'> = {
  RoleExpEData: numbered(1, 30, (lev) => ({
    lev,
    exp: round(18 * lev ** 2.1),
    c_attr: [[AttrVOCodeType.CRIT_DMG, 10000 * lev]],
  })),
  RoleStaticEData: { re_name_lev: 100 },
  RoleNameEDataBoyFstUniqueEData: words(`
    Sunny Mossy Brave Lucky Jolly Clever Rusty Windy Merry Spicy Sleepy Frosty Dusty Nutty Misty
    Peppy Sandy Stormy Zippy`),
  RoleNameEDataBoyUniqueEData: words(`
    Oak Fox Badger Acorn Cactus Maple Otter Turnip Falcon Walnut Pepper Beetle Radish Cedar Hedgehog
    Pumpkin Garlic Thistle Mole Carrot Bear Basil Pine`),
  RoleNameEDataGirlFstUniqueEData: words(`
    Sweet Rosy Dewy Lucky Merry Velvet Golden Silver Cosy Dreamy Bubbly Gentle Sparkly Honey Snowy
    Minty Cloudy Berry Starry`),
  RoleNameEDataGirlUniqueEData: words(`
    Daisy Lily Robin Cherry Poppy Violet Tulip Clover Peach Willow Olive Rabbit Ivy Hazel Swan
    Plum Lotus Fern Iris Juniper Wren Apple Posy`),
  RoleNameEDataBoyFstChineseEData: words(`
    种树的 浇水的 赶路的 吹哨的 爬树的 钓鱼的 数星的 追风的 堆雪的 划船的 听雨的 骑马的 敲鼓的 点灯的 放牛的 看云的`),
  RoleNameEDataBoyChineseEData: words(`
    小熊 小虎 小鹿 小鹰 小石 小松 小竹 小麦 阿榆 阿杉 阿柏 阿椒 大葱 大蒜 土豆 板栗 芋头 冬瓜 河狸`),
  RoleNameEDataGirlFstChineseEData: words(`
    种花的 采茶的 追蝶的 赏月的 编篮的 唱歌的 画画的 晒书的 煮茶的 折纸的 听风的 养蜂的 拾贝的 织布的 摘桃的 望星的`),
  RoleNameEDataGirlChineseEData: words(`
    小桃 小梨 小荷 小菊 小莓 小雀 小鹅 小猫 阿兰 阿梅 阿棠 阿萝 茉莉 百合 铃兰 紫藤 芍药 杏子 云雀`),
};
