import type { Data } from '../../src/dataEnum/tables';
import { AttrVOCodeType } from '../../src/proto/codes';
import { numbered, round } from './curve';

const words = (text: string) => text.trim().split(/\s+/);

/** The lists differ in length: both parts of a name are drawn at the same moment. */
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
};
