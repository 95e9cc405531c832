import type { BuffScript, SkillScript } from '../scriptArguments';
import {
  any,
  constants,
  effect,
  fightSound,
  flag,
  list,
  map,
  num,
  optional,
  pair,
  picture,
  record,
  row,
  rows,
  skill,
  str,
  text,
  tuple,
} from './field';

/** Pairs of a battle kind (0 common, 1 versus, 2 co-op) and an effect key. */
const effects = optional(list(tuple(num, effect)));
/** The code of the attribute that holds the value. */
const code = optional(num);
/** The same; if there are several codes, their sum. */
const codes = optional(any<number | number[]>());
const number = optional(num);
const point = { x: num, y: num };
const turned = { ...point, angle: num };
const arrow = { ...turned, width: num, height: num };

export const SkillEData = {
  SkillEData: rows({
    bid: num,
    /**
     * 0 interval, 1 a monster runs into it, 2 a shot hits, 3 merge, 4 a monster passes, 5 call, 14
     * beneficial buff.
     */
    trigger_type: number,
    /**
     * Whose units: 0 to 2 monsters on the unit's own path, on the other, or on both; 3 to 5
     * likewise for plants.
     */
    type: number,
    target_type: number,
    num: number,
    radius: number,
    cd: codes,
    /** In milliseconds, if `cd` isn't set. */
    cd2: number,
    fcd: codes,
    fcd1: number,
    max_trigger: number,
    is_aspd_per: optional(flag),
    aspd_per: number,
    randomtime: optional(pair),
    firing_bullets: number,
    bullet_type: number,
    bullet_res: optional(picture('fight/model/')),
    /** When the scripts run: 0 on the hit, 1 when firing. */
    is_bullet: number,
    dmg_per: number,
    is_death: number,
    condition: optional(list(tuple(str, num))),
    res: effects,
    as_script_res: number,
    magic_res: effects,
    warning_res: effects,
    fly_res: effects,
    fly_time: number,
    fly_time2: number,
    /** If above 0, both flight times are speeds in pixels per second. */
    fly_by_speed: number,
    fly_res_dir: optional(flag),
    fly_offset: optional(tuple(num, num, num)),
    full_screen_res: optional(str),
    board_res: number,
    colour1: optional(str),
    colour2: optional(str),
    sound: optional(fightSound),
    script: optional(list(any<SkillScript>())),
  }),
  SkillBuffEData: rows({
    bid: num,
    /** The first script determines the kind of buff player. */
    scripts: list(any<BuffScript>()),
    /**
     * If the unit already has the buff: 0 restart, 1 stack, 2 replace within the group, 3 ignore, 4
     * separate per caster.
     */
    cover_type: number,
    group: number,
    upper_limit: number,
    /** 0 neutral, 1 beneficial, 2 harmful. */
    effect_type: number,
    effect_type1: codes,
    effect_attr: optional(map(num)),
    duration: code,
    duration1: number,
    interval: code,
    interval1: number,
    first_delay: number,
    effective_times: number,
    trigger_ratio: code,
    trigger_ratio1: number,
    /** 0 none, 1 loop, 2 interval, 3 once, 4 frame by stack, 5 beam. */
    anime_type: number,
    res_bid: effects,
    anime_interval: number,
    anime_interval2: number,
    remain_time: number,
    anime_type1: number,
    res_bid1: effects,
  }),
  /** By `SkillExtType`. */
  SkillExtTypeEData: rows({ script: list(skill), sync_times: number }, [1, 30]),
  SkillStaticEData: constants({
    hit_min: num,
    hit_max: num,
    coop_min: num,
    coop_step: num,
    mspd_min: num,
    aspd_per_max: num,
    /** Monster types that can be killed instantly. */
    death: list(num),
    death_effect: effect,
  }),
  SkillTalentEData: rows({ icon: str }),
};

export const MonEData = {
  PlantMonsterEData: rows({
    bid: num,
    /** `UnitType` */
    type: num,
    /** In co-op, plants of a lower level deal less damage to it. */
    lev: num,
    cskill: list(skill),
    res_bid: picture('fight/model/'),
    die_sound: fightSound,
    name: optional(text),
    s_name: optional(list(text)),
    s_desc: optional(list(text)),
  }),
  /** Derived: the ids of the monsters of each type. */
  PlantMonsterEDataTypeBidUniqueEData: map(list(row('MonEData/PlantMonsterEData'))),
};

export const EffectEData = {
  EffectEData: rows({
    speed: number,
    offset: optional(pair),
    /** Scale by unit type, and by unit. */
    type: optional(list(pair)),
    bid_scale: optional(list(pair)),
  }),
};

/** Frame animations: one table per picture folder. */
export const AniExEEData = map(
  constants({
    /** Prefix of each frame name, without a separator. */
    relativePath: str,
    /** By animation, then by clip. */
    anims: map(map(record({ name: str, sample: num, frames: list(str) }))),
    /** Only for emojis: all ids in display order. */
    keys: list(str),
  }),
);

export const EmojiEData = {
  EmojiTaskEData: rows({ sound: optional(str), rel: optional(str) }),
};

export const DungEData = {
  DungEData: rows({ bid: num }),
  /** By `MatchType`: the skin used on both sides. */
  DungModeEData: rows({ map: optional(row('PlantEData/PlantSkinEData')) }, [1, 127]),
  DungTutorialEData: rows({ grids: list(num) }),
};

/** The battlefields for adventures and union dungeons, one table each. */
export const RiskLevelEData = map(
  record({
    /** Flat lists: x0, y0, x1, y1 … */
    paths: list(list(num)),
    grids: list(record({ ...point, name: str })),
    link: map(list(num)),
    arrows: list(list(record(arrow))),
    startNode: optional(list(record(turned))),
    endNode: optional(record(turned)),
  }),
);
