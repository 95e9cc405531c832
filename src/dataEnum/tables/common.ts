import {
  any,
  asset,
  attrs,
  constants,
  flag,
  item,
  itemOrText,
  items,
  json,
  jump,
  list,
  map,
  num,
  optional,
  pair,
  picture,
  pictureNumber,
  plant,
  prices,
  record,
  row,
  rows,
  str,
  text,
  tuple,
} from './field';

export const GameEData = {
  /** Currencies and counters, by asset code. */
  Asset: rows(
    {
      /** The field in the account's record, such as "diamond". */
      name: str,
      desc: text,
      icon: picture('ui/icons/item/'),
    },
    [1, 27],
  ),
  /** How an attribute is shown. From code 2000 on, the VALUE is a key of this table. */
  AttachAttr: rows({
    name: text,
    attr: row('GameEData/Attr'),
    icon: optional(picture('ui/icons/attr/')),
  }),
  /** Attributes by code. */
  Attr: rows({ is_permillage: flag, is_time: flag, icon: picture('ui/icons/attr/') }, [1, 94]),
  PlantType: rows({ name: text, icon: picture('fight/model/') }, [1, 4]),
  Quality: rows({ name: text, color: str }, [1, 4]),
};

export const ItemEData = {
  ItemEData: rows({
    bid: num,
    /** `ItemType`; only used for ids without a table of their own. */
    type: num,
    name: text,
    desc: optional(text),
    icon: picture(
      'ui/icons/item/',
      'ui/icons/debris/',
      'ui/icons/skin/',
      'ui/icons/head/',
      'fight/model/',
    ),
    /** The chest when open. */
    icon2: optional(picture('ui/icons/item/')),
    /** Folder with the animations of a box. */
    anim: optional(str),
    quality: row('GameEData/Quality'),
    /** The box that this key opens. */
    key_box: optional(row('ItemEData/ItemEData')),
    jump: optional(jump),
    /** Whether gains of this currency are shown; with 1, it also flies to its counter. */
    is_push: optional(num),
  }),
  /** The contents of a box, with one entry per band of player levels. */
  ItemBoxGroupByIDEData: map(
    list(
      record({
        /** Lowest and highest player level. */
        lev: pair,
        /** Item, amount, quality (0 white) and picture. */
        items: list(tuple(itemOrText, str, num, picture('ui/icons/item/'))),
        /** Plants behind the info button: index in `items`, ids of the plants. */
        item6_show: optional(list(tuple(num, list(list(plant))))),
        title: optional(text),
      }),
    ),
    [1000, 9999],
  ),
  /** Colours for each quality in the lists of a box: `quality0`, `quality1` … */
  ItemStaticEData: map(str),
};

export const ModEData = {
  /** Features by `CliModIndex`. */
  ModEData: rows({
    /** Features whose red dots also show on this one; [] if there are none. */
    mods: list(row('ModEData/ModEData')),
    /** While locked: 0 hidden, 1 shown with a lock. */
    disabled_type: flag,
    /** 1: the activity with the same id must also be open. */
    is_activity: flag,
    open_tip: text,
  }),
};

export const JumpEData = {
  JumpEData: rows({
    bid: num,
    /** The event to emit with `args`; if empty, a view is opened. */
    event: str,
    args: json,
    /** The node to point at: node names from the canvas down, joined by "/". */
    guide: str,
    guide_args: json,
    icon: optional(picture('ui/icons/jump/')),
    desc1: optional(text),
    desc2: optional(text),
  }),
};

export const RoleEData = {
  RoleExpEData: rows({
    lev: num,
    /** Total experience at which this level ends. */
    exp: num,
    c_attr: attrs,
  }),
  RoleStaticEData: constants({
    /** Number of trophies from which the free rename is highlighted. */
    re_name_lev: num,
  }),
  RoleNameEDataBoyFstUniqueEData: list(str, 1),
  RoleNameEDataBoyUniqueEData: list(str, 1),
  RoleNameEDataGirlFstUniqueEData: list(str, 1),
  RoleNameEDataGirlUniqueEData: list(str, 1),
  RoleNameEDataBoyFstChineseEData: list(str, 1),
  RoleNameEDataBoyChineseEData: list(str, 1),
  RoleNameEDataGirlFstChineseEData: list(str, 1),
  RoleNameEDataGirlChineseEData: list(str, 1),
};

export const LevelEData = {
  /** Trophy tiers. */
  LevelDuanEData: rows({
    id: num,
    /** Number of trophies from which the tier applies. */
    condition: num,
    /** Number of trophies after the season's reset. */
    reset: num,
    star: num,
    icon: picture('ui/icons/inteStar/'),
    icon1: picture('ui/icons/inteIcon/'),
    icon2: str,
    name: text,
    name1: text,
  }),
  LevelCardboxConfigEData: map(map(record({ id: item }))),
  /** By co-op round: `add` is the number of plant cards. */
  LevelPasstimesConfigEData: rows({ add: num }),
  LevelStaticEData: constants({ re_name: num, re_win: num }),
};

export const ChatAdornEData = {
  ChatAdornChatBoxEData: rows({
    /** 1 head picture, 2 frame, 3 chat bubble. */
    type: num,
    icon: picture('fight/model/', 'ui/icons/head/'),
    name: text,
    dec: text,
    /** How to obtain it. */
    conddec: text,
    /** 0 the default face, 5 requires the plant `par`. */
    con: num,
    par: num,
    pos: num,
    skip: optional(jump),
    labelcolor: optional(str),
    height: optional(num),
    offestwidth: optional(num),
    offestheight: optional(num),
  }),
};

export const SettingEData = {
  /** `name`: the language file; `value`: the text on the button. */
  SettingLangEData: rows({ name: str, value: str }),
  SettingProducerEData: rows({ value: str }),
};

export const MailEData = {
  /** Days until an unopened mail is deleted, and hours for an opened one. */
  MailStaticEData: constants({ delete_time_out: num, delete_get_hour: num }),
};

export const LoginRewardEData = {
  LoginRewardLoginRewardsEData: rows(
    {
      id: num,
      type: num,
      reward: list(tuple(item, num), 1),
      /** Number of the card picture ui/atlas/loginwelfare/board<bg>; 3 is large. */
      bg: pictureNumber('ui/atlas/loginwelfare/board'),
    },
    [1, 127],
  ),
};

export const TreasureChestEData = {
  TreasureChestStaticEData: constants({
    /** Seconds saved per unit of the price, and that unit. */
    cost_del_time: tuple(num, tuple(asset, num)),
    ad_del_time: num,
  }),
  TreasureChestTreasureEData: rows({ reward: item, ad_times: num }, [1, 127]),
};

export const AdEData = {
  /** Places with rewarded videos, by `AdTypeEnum`: the price for skipping the video. */
  AdAdTypeEData: rows({ cost: optional(prices) }, [0, 127]),
  AdGainEData: rows({ gain: prices }),
  AdLoginAdRewardsEData: rows({ reward: items, desc: text }, [1, 127]),
  AdScoreRewardEData: rows({}),
  AdStaticEData: constants({
    /** Number of co-op entries per purchase, and their price in diamonds. */
    support_time_price: pair,
    addtimes: num,
    /** The co-op video is offered when no more than this many entries are left. */
    support_times: num,
    co_ad_gain_per: num,
    co_ad_gain_items: items,
    gold_times: num,
    box_times: num,
    ad_time: num,
    vip_add_time: num,
  }),
  AdSupportEData: rows({}),
  AdWelfareEData: rows({ id: num, gold: items, box: list(list(item)) }),
};

export const AdTreasureEData = { AdTreasureGoldGiftEData: rows({}) };
export const GeneralEData = { GeneralStaticEData: map(any()) };
/** What a chest's condition counts, such as "unlock_evo". */
export const TriggerEData = { TriggerName: map(str) };

export const StrengThenEData = {
  StrengThenEData: rows({ icon: str, decs: text, uiId: jump }),
};

export const TalentGemEData = {
  TalentGemGempathEData: rows({ desc: text, jumpID: jump }),
  /** One LEVEL of a gem slot. */
  TalentGemTalentEData: rows({
    group: num,
    pos: num,
    name: text,
    /** Requirement for the next level: 1 fragments, 2 a total gem level. */
    con: num,
    cost: list(list(num)),
    /** Flat lists: code, value, code, value … */
    attr: list(list(num)),
    next_bid: optional(row('TalentGemEData/TalentGemTalentEData')),
  }),
};

export const PlantsugEData = {
  /** Where to get a plant or gem, by group. */
  PlantsugPlantEData: rows({
    jump_id: list(jump),
    buy: optional(prices),
    isfrist: optional(flag),
  }),
  PlantsugZhinanEData: rows({ icon: str, title: text, desc1: text, desc2: text }),
  /** Suggested line-ups. */
  PlantsugZuheEData: rows({
    bid: num,
    /** 1 introduction, 2 score, 3 power, 4 other. */
    pos: num,
    paixu: num,
    /** The range of trophies it is recommended for. */
    res_bid: pair,
    you: num,
    zuhe: list(plant, 5),
    name: text,
    desc1: text,
    desc2: text,
    difficulty: num,
  }),
};

export const RankEData = {
  RankEData: rows({ page_size: num }, [1, 5]),
  RankRankRewardEData: rows({ id: num, rank: pair, reward: items }),
};
