import {
  amountOrText,
  attrs,
  constants,
  effect,
  fightSound,
  flag,
  item,
  items,
  list,
  map,
  num,
  optional,
  picture,
  plant,
  prices,
  row,
  rows,
  skill,
  str,
  text,
  tuple,
} from './field';

export const PlantSubEData = {
  /** One LEVEL of a plant: 100n + 1, 100n + 2 … */
  PlantEData: rows(
    {
      bid: num,
      /** The id of the first level. */
      group: plant,
      lev: num,
      /** Missing for the last level. */
      next_bid: optional(plant),
      name: text,
      desc: text,
      /** 1 to 4; 4 is legendary. */
      quality: row('GameEData/Quality'),
      type: row('GameEData/PlantType'),
      res_bid: picture('fight/model/'),
      effect_bid: effect,
      sound2: fightSound,
      cskill: list(skill, 1),
      /** The price and cards for reaching THIS level. */
      up_lev: prices,
      up_lev_card: num,
      exp: num,
      attr: attrs,
      /** The same for the evolved form. */
      evo_attr: attrs,
      evo_cond: list(tuple(str, num)),
      evo_stone: items,
      evo_desc1: text,
      /** 1: listed even if the player doesn't own it. */
      inactive_show: flag,
    },
    [10000, 32767],
  ),
  /** Derived: the ids of the levels in each group. */
  PlantEDataGroupBidUniqueEData: map(list(plant)),
};

const called = rows({
  type: num,
  res_bid: effect,
  sound2: fightSound,
  is_block: num,
  /** 1: drawn among plants and monsters instead of below them. */
  layer: optional(num),
  cskill: list(skill),
});

const background = optional(str);

export const PlantEData = {
  CallEData: called,
  /** Objects that skills summon onto the monsters' path. */
  PlantCallEData: called,
  /** Growth in battle, by group. */
  PlantAttrGroupEData: rows({
    /** Attributes of a card in battle beyond those in its row, by field name. */
    card_attr: map(num),
    /** Added per card level; each value is listed under both its field name and its code. */
    power_lv_attr: map(num),
    /** Share of the card's value added for each merge level above 1. */
    compose_attr: map(num),
  }),
  /** By card level in battle: the energy needed to reach it. */
  PlantPowerLvEData: rows({ sp: num }),
  PlantSkinEData: rows(
    {
      name: text,
      /** Folder in fight/maps/ and picture in ui/icons/skin/. */
      res_bid: picture('ui/icons/skin/'),
      /** The price. [4, trophies]: awarded at that score; [0, text key]: how to obtain it. */
      val: tuple(num, amountOrText),
      crit_dmg: num,
      down_bg: background,
      down_line: background,
      ext: background,
      up_bg: background,
      up_line: background,
      share_down_bg: background,
      share_down_line: background,
      share_ext: background,
      share_up_bg: background,
      share_up_line: background,
    },
    [101, 999],
  ),
  PlantStaticEData: constants({
    /** The cost of a call is this times the number of calls so far. */
    call_inc: num,
    compose_max_lv: num,
    /** The item whose icon represents player experience. */
    exp: item,
    group_num: num,
  }),
  PlantTryTeamEData: rows({}),
};
