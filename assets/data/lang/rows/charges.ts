import { oldPriceTexts } from '../../prices';
import type { Text, Texts } from '../Text';

/** Keys that count on from a number. */
const from = (family: string, first: number, texts: readonly Text[]): Texts =>
  Object.fromEntries(texts.map((text, i) => [`${family}_${first + i}`, text]));

/** Of goods that a server may sell besides those of this game's own shops. */
export const chargesTexts: Texts = {
  ...from('charge_name', 6, [
    ['每月礼包', 'Monthly pack'],
    ['新手礼包', 'Starter pack'],
    ['园丁礼包', "Gardener's pack"],
    ['金币礼包', 'Gold pack'],
    ['卡片礼包', 'Card pack'],
  ]),
  ...from('charge_name', 17, [
    ['宝箱礼包', 'Chest pack'],
    ['钥匙礼包', 'Key pack'],
    ['进化礼包', 'Evolution pack'],
    ['天赋礼包', 'Talent pack'],
  ]),
  ...from('charge_name', 24, [
    ['春日礼包', 'Spring pack'],
    ['夏日礼包', 'Summer pack'],
    ['秋日礼包', 'Autumn pack'],
    ['冬日礼包', 'Winter pack'],
    ['周末礼包', 'Weekend pack'],
    ['节日礼包', 'Holiday pack'],
  ]),
  ...from('charge_name', 35, [
    ['普通植物礼包', 'Common plants'],
    ['稀有植物礼包', 'Rare plants'],
    ['史诗植物礼包', 'Epic plants'],
    ['传说植物礼包', 'Legendary plants'],
    ['公会礼包', 'Guild pack'],
    ['竞技场礼包', 'Arena pack'],
    ['花园大礼包', 'Grand garden pack'],
  ]),
  ...from('charge_name2', 1, [
    ['每天都有钻石', 'Diamonds each day'],
    ['赛季奖励双份', 'Double season rewards'],
    ['每天一份惊喜', 'A little each day'],
    ['一次带走更多', 'More at once'],
  ]),
  ...from('charge_name2', 6, [
    ['每月限量', 'A few each month'],
    ['开局好帮手', 'A good start'],
    ['花园所需，一应俱全', 'All that a garden needs'],
    ['升级不愁金币', 'Gold for many levels'],
    ['更多植物卡片', 'More cards for your plants'],
    ['少量钻石', 'A handful of diamonds'],
    ['一小袋钻石', 'A small bag of diamonds'],
    ['一大袋钻石', 'A large bag of diamonds'],
    ['一桶钻石', 'A bucket of diamonds'],
    ['一箱钻石', 'A chest of diamonds'],
    ['一车钻石', 'A cart of diamonds'],
    ['打开就有惊喜', 'Open them at once'],
    ['宝箱等你来开', 'For the chests that wait'],
    ['让植物进化', 'Let your plants evolve'],
    ['天赋更进一步', 'One talent further'],
  ]),
  ...from('charge_angle_icon', 3, [
    ['每月', 'Monthly'],
    ['热卖', 'Popular'],
    ['超值', 'Great value'],
    ['推荐', 'Our tip'],
    ['限时', 'For a while'],
    ['新品', 'New'],
    ['最划算', 'Best value'],
    ['限购一次', 'Only once'],
    ['特惠', 'Offer'],
  ]),
  charge_angle_icon_104: ['双倍', 'Double'],
  charge_angle_icon_106: ['赠送', 'Bonus'],
  charge_double_desc: ['首次双倍', 'double at first'],
  charge_other_desc: ['额外赠送', 'bonus'],
  charge_other_desc2: ['再送', 'and more'],
  ...oldPriceTexts,
};
