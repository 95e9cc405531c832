/*
 * Describes the shape of the tables for activities, the arena, tasks, the adventure, friends,
 * chat, unions and invitations. The constants hold no rows themselves, only field descriptions
 * built with the helpers from `./field`. `conditions`, `place` and `rankRewards` are evaluated on
 * load, so each must stay above the tables that use it.
 */
import {
  any,
  attrs,
  constants,
  flag,
  item,
  items,
  jump,
  list,
  map,
  num,
  optional,
  pair,
  picture,
  prices,
  record,
  rows,
  str,
  text,
  tuple,
} from './field';

/**
 * An index means the same activity in `name`, `act_pic`, `title` and `desc`, so an entry has to be
 * added to or removed from all four together. Each list is declared on its own, and nothing here
 * ties their lengths.
 */
export const ActivityEData = {
  /** By `ActivityType`; the lists are parallel. */
  ActivityDataEData: rows({
    name: list(text),
    act_pic: list(str),
    title: list(text),
    desc: list(text),
    icon: str,
  }),
};

export const ArenaEData = {
  ArenaStaticEData: constants({ plant_lev: list(pair), end_condition: list(pair) }),
};

export const AdventureTaskEData = {
  AdventureTaskStaticEData: constants({ adventure_task: num }),
  AdventureTaskTaskInfoEData: rows({ score: num, reward: items, double_reward: items }, [1, 127]),
  AdventureTaskTaskNameEData: rows({ name: text }, [1, 127]),
};

/** Kind and value; `taskFormat` defines how each kind is shown. */
const conditions = list(any<[string | number, unknown]>());

/**
 * `jump_p` is a plain number list, so unlike `jump` its ids aren't declared as references to jump
 * rows, and its type allows an empty list.
 */
export const TaskEData = {
  TaskEData: rows({}),
  TaskMainEData: rows({
    name: text,
    desc: text,
    con: conditions,
    jump,
    /** Used instead while the player doesn't own the plant: plant, jump. */
    jump_p: list(num),
  }),
  TaskNewEData: rows({
    desc: text,
    ac_val: num,
    reward: items,
    jumpID: jump,
    icon: picture('ui/icons/task/'),
  }),
  TaskStaticEData: constants({ main_guide: num, box_open_score: num }),
  TaskTaskRewardEData: rows({ score: num, reward: items }),
};

export const RiskEData = {
  RiskLoseEData: rows({ name: text, bid: str, jump }),
  /** The levels of the adventure. */
  RiskMainEData: rows({
    is_boss: flag,
    score_lock: num,
    score_show: num,
    drop_view: optional(items),
    hp_max: num,
    bg_res: num,
    hide_line: flag,
  }),
};

/**
 * Spread into the icons, paths and rewards below, so a field added here becomes required in all
 * three.
 */
const place = { x: num, y: num };

/** The scrolling map of the adventure levels, in sections from the bottom up. */
export const RiskMainEData = {
  indices: map(num),
  info: list(
    record({
      index: num,
      url: picture(''),
      height: num,
      x: num,
      icons: list(record({ name: str, ...place })),
      paths: list(record({ ...place, width: num, height: num, angle: num })),
      rewards: list(record({ name: str, ...place })),
    }),
  ),
  offsetY: list(num),
};

export const FriendEData = { FriendStaticEData: constants({ send_max_times: num }) };

export const ChatEData = {
  ChatEData: rows({ name: text, name2: text, icon: str, icon2: str, language: list(num) }),
  ChatStaticEData: constants({ word_max_num: num, save_max_num: num }),
};

/**
 * Shared by both union reward tables, so a change affects both. Entries have three numbers and
 * don't fit where `items` pairs are expected.
 */
const rankRewards = rows({ rank_range: list(num), items: list(tuple(item, num, num)) });

/**
 * With 2 free entries and `dung_enter_times` at 5, 3 paid ones remain.
 */
export const UnionEData = {
  UnionBuildEData: rows(
    { cost: prices, times: num, gain: items, exp: num, name: text, desc: text },
    [1, 127],
  ),
  /** By `MatchType`. */
  UnionDungEData: rows({ name: text, desc: text, icon: str, ratio: num }, [1, 127]),
  UnionDungRewardEData: rankRewards,
  UnionPersonRewardEData: rankRewards,
  UnionLevEData: rows({ exp: num, attr: attrs }),
  UnionStaticEData: constants({
    name_length: num,
    desc_length: num,
    create_req_asset: items,
    vp_limit: num,
    req_lv: pair,
    dung_free_times: num,
    /** ALL entries per day, including free ones. */
    dung_enter_times: num,
    dung_enter_cost: prices,
  }),
  /** Weekly steps. `type`: 1 arena wins, 2 co-op rounds. */
  UnionTargetEData: rows({ id: num, type: num, target: list(pair), gain: items }),
};

/**
 * The shorthand makes the helpers' names the column names, so renaming an import here would rename
 * a column.
 */
export const WxEData = {
  WxInviteEData: rows({ num, items }, [1, 9]),
  WxStaticEData: constants({ collect_items: items, collect_time: num }),
};
