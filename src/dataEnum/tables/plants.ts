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
      /** Absent at the last level. */
      next_bid: optional(plant),
      name: text,
      desc: text,
      /** 1 to 4, 4 is legendary. */
      quality: row('GameEData/Quality'),
      type: row('GameEData/PlantType'),
      res_bid: picture('fight/model/'),
      effect_bid: effect,
      sound2: fightSound,
      cskill: list(skill, 1),
      /** The price and the cards for reaching THIS level. */
      up_lev: prices,
      up_lev_card: num,
      exp: num,
      attr: attrs,
      /** The same for the evolved form. */
      evo_attr: attrs,
      evo_cond: list(tuple(str, num)),
      evo_stone: items,
      evo_desc1: text,
      /** 1: listed while not owned. */
      inactive_show: flag,
    },
    [10000, 32767],
  ),
  /** Derived: group to the ids of its levels. */
  PlantEDataGroupBidUniqueEData: map(list(plant)),
};

const called = rows({
  type: num,
  res_bid: effect,
  sound2: fightSound,
  is_block: num,
  /** 1: it lies among plants and monsters, not below them. */
  layer: optional(num),
  cskill: list(skill),
});

const background = optional(str);

export const PlantEData = {
  CallEData: called,
  /** Objects that skills call onto the monsters' path. */
  PlantCallEData: called,
  /** Growth in battle, by group. */
  PlantAttrGroupEData: rows({
    /** What a card has in battle beside the attributes of its row, by field name. */
    card_attr: map(num),
    /** Added per card level; each value under its field name and under its code. */
    power_lv_attr: map(num),
    /** Share of the card's value added per merge level above 1. */
    compose_attr: map(num),
  }),
  /** By card level in battle: the energy that reaching it costs. */
  PlantPowerLvEData: rows({ sp: num }),
  PlantSkinEData: rows(
    {
      name: text,
      /** Folder under fight/maps/ and picture under ui/icons/skin/. */
      res_bid: picture('ui/icons/skin/'),
      /** Price; [4, trophies] is given at that score, [0, text key] tells how it's got. */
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
    /** A call costs this times the calls made so far. */
    call_inc: num,
    compose_max_lv: num,
    /** Item whose icon stands for player experience. */
    exp: item,
    group_num: num,
  }),
  PlantTryTeamEData: rows({}),
};
