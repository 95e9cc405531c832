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
/** An attribute code whose value counts. */
const code = optional(num);
/** The same; of several codes the sum. */
const codes = optional(any<number | number[]>());
const number = optional(num);
const point = { x: num, y: num };
const turned = { ...point, angle: num };
const arrow = { ...turned, width: num, height: num };

export const SkillEData = {
  SkillEData: rows({
    bid: num,
    /** 0 interval, 1 monster meets, 2 bullet hits, 3 merge, 4 monster passes, 5 call, 14 good buff. */
    trigger_type: number,
    /** Whose units: 0 to 2 monsters of the own path, the other, both; 3 to 5 plants likewise. */
    type: number,
    target_type: number,
    num: number,
    radius: number,
    cd: codes,
    /** Milliseconds, when `cd` gives none. */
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
    /** The scripts run at 0 the hit, 1 the firing. */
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
    /** Above 0: both fly times are pixels per second. */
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
    /** The first script picks the buff's player. */
    scripts: list(any<BuffScript>()),
    /** The same buff again: 0 restarts, 1 adds up, 2 replaces its group, 3 ignored, 4 per caster. */
    cover_type: number,
    group: number,
    upper_limit: number,
    /** 0 neutral, 1 good, 2 harmful. */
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
    /** Monster types that may be killed at once. */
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
    /** In co-op, plants of a lower level do less to it. */
    lev: num,
    cskill: list(skill),
    res_bid: picture('fight/model/'),
    die_sound: fightSound,
    name: optional(text),
    s_name: optional(list(text)),
    s_desc: optional(list(text)),
  }),
  /** Derived: type to the ids of its monsters. */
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

/** Frame animations: one table for each picture folder. */
export const AniExEEData = map(
  constants({
    /** Stands straight before each frame name. */
    relativePath: str,
    /** Animation, then clip. */
    anims: map(map(record({ name: str, sample: num, frames: list(str) }))),
    /** Of the emojis: all ids in display order. */
    keys: list(str),
  }),
);

export const EmojiEData = {
  EmojiTaskEData: rows({ sound: optional(str), rel: optional(str) }),
};

export const DungEData = {
  DungEData: rows({ bid: num }),
  /** By `MatchType`: the skin that both sides get. */
  DungModeEData: rows({ map: optional(row('PlantEData/PlantSkinEData')) }, [1, 127]),
  DungTutorialEData: rows({ grids: list(num) }),
};

/** The battlefields of the adventure and union dungeon modes, one table each. */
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
