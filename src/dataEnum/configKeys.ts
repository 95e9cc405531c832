/** Number of the first text; each of the following is 2 higher. */
const FIRST = 3138;

/**
 * The text keys of the data tables. Their order determines their numbers, which are shared with the
 * server: only add keys at the end. `a3..a9` stands for a3, a4 … a9.
 */
const KEYS = `
  cliAttr_011 cliAttr_012 cliAttr_013 cliAttr_021 cliAttr_031 cliAttr_041 cliAttr_051 cliAttr_091
  cliAttr_092 cliAttr_101 cliAttr_102 cliAttr_121 cliAttr_122 cliAttr_131 cliAttr_141 cliAttr_151
  cliAttr_161 cliAttr_171 cliAttr_181 cliAttr_211 cliAttr_212 cliAttr_221 cliAttr_222 cliAttr_241
  cliAttr_251 cliAttr_252 cliAttr_261 cliAttr_271 cliAttr_291 cliAttr_292 cliAttr_311 cliAttr_312
  cliAttr_331 cliAttr_332 cliAttr_341 cliAttr_342 cliAttr_351 cliAttr_381 cliAttr_391 cliAttr_392
  cliAttr_401 cliAttr_411 cliAttr_412 cliAttr_431 cliAttr_432 cliAttr_441 cliAttr_451 cliAttr_461
  cliAttr_471 cliAttr_481 cliAttr_491 cliAttr_492 cliAttr_501 cliAttr_502 cliAttr_511 cliAttr_521
  cliAttr_531 cliAttr_999..cliAttr_1015 cliAttr_2000..cliAttr_2004 cliAttr_2100..cliAttr_2104
  level_10001s..level_10025s dung_100101s dung_200102s dung_300103s quality1..quality4
  plant_type1..plant_type4 type1..type5 plant_name2..plant_name58 plant_desc1..plant_desc58
  plant_desc1_1..plant_desc47_1 asset_desc1..asset_desc27 item1..item4 item20..item22 item28
  item1000..item1027 item1029..item1038 item2001 item2071..item2074 item2100 item2110 item2501
  item2502 item2800..item2806 item2829..item2836 item2861..item2871 item2902 item3001..item3005
  item5001..item5004 item5010 item5101..item5104 item5106 item4001..item4003 item4111..item4113
  item4121..item4123 item4131..item4133 item4211..item4213 item4221..item4223 item4231..item4233
  item4311..item4313 item4321..item4323 item4331..item4333 item4341..item4343 item4351..item4353
  item4411..item4413 item4421..item4423 item4431..item4433 item4441..item4443 item4451..item4453
  item4511..item4513 item4521..item4523 item4531..item4533 item4541..item4543 item4551..item4553
  item7000..item7058 item7000_desc..item7058_desc box_item1..box_item6 shop_wishdesc
  shop_superdesc shop_supernum shop_superpri shopad1..shopad3 shop2001 shop2003..shop2006
  shop4001..shop4006 shop6001..shop6003 shop_name1..shop_name7 shop_name9..shop_name11 shop_tags1
  boss_name1..boss_name5 b1_skill1_name..b4_skill1_name b4_skill2_name b4_skill3_name
  b5_skill1_name b5_skill2_name b1_skill1_desc..b4_skill1_desc b4_skill2_desc b4_skill3_desc
  b5_skill1_desc b5_skill2_desc task_10001..task_10014 task1_10001 task1_11001 task1_12001
  task1_13001 task1_14001 task1_15001 task1_16001 task1_17001 task1_18001 task1_19001 task1_19002
  task1_20001 task1_28001 task1_29001..task1_29003 charge_fst_1..charge_fst_3
  charge_pic1_1..charge_pic1_4 charge_pic2_1..charge_pic2_4 charge_pic3_1..charge_pic3_4
  skin101..skin105 skin_dsc1 chat1 chat2 chat_mini1 chat_mini2 charge_mail_content
  charge_mail_title charge_name_1..charge_name_29 charge_name_31..charge_name_41
  charge_name2_1..charge_name2_20 charge_price_1..charge_price_29 charge_price_31..charge_price_41
  charge_old_price_1..charge_old_price_20 charge_old_price_31..charge_old_price_41
  charge_discount_1..charge_discount_12 charge_angle_icon_1..charge_angle_icon_11
  charge_angle_icon_104 charge_angle_icon_106 charge_other_desc charge_first_desc
  charge_double_desc charge_other_desc2 limite_shop_desc_1..limite_shop_desc_23 guide_1..guide_23
  month_card_title month_card_content mail_title_rank_reward mail_content_rank_reward asset_full
  asset_short srv_msg zhinan_title1..zhinan_title5 zhinan_desc1_1..zhinan_desc1_5
  zhinan_desc2_1..zhinan_desc2_5 jump_desc1_1..jump_desc1_7 jump_desc2_1..jump_desc2_7 arena_name
  arena_title1..arena_title4 act_desc2 act_desc3 asset_add ps_name101 ps_name201 ps_name301
  ps_desc1_101..ps_desc1_166 ps_desc1_201..ps_desc1_242 ps_desc1_301..ps_desc1_307
  ps_desc1_401..ps_desc1_406 ps_desc2_101..ps_desc2_166 ps_desc2_201..ps_desc2_242
  ps_desc2_301..ps_desc2_307 ps_desc2_401..ps_desc2_406 emoji_name gift_bag_1
  gift_bag_27..gift_bag_44 gift_bag_47 gift_lev_9 gift_revenge ad_desc1 ad_desc2
  jijin_zhangjie1..jijin_zhangjie10 jijin_task1..jijin_task27 jijin_tips1..jijin_tips4
  jijin_task35..jijin_task39 jijin_gain1..jijin_gain10 jijin_dajt1 jijin_dajt2 jijin_dajd1
  jijin_dajd2 jijin_task28..jijin_task33 lose_tips1..lose_tips4 tanxian1..tanxian10
  chat1_name1..chat1_name59 chat2_name1..chat2_name20 chat3_name1..chat3_name20
  chat1_desc1..chat3_desc1 chat1_conddec1..chat1_conddec58 chat2_conddec1..chat2_conddec20
  chat3_conddec1..chat3_conddec20 itemdesc1..itemdesc4 itemdesc20..itemdesc22 itemdesc27
  itemdesc101..itemdesc105 itemdesc1031 itemdesc2901..itemdesc2903 itemdesc3004
  itemdesc50201..itemdesc50220 itemdesc50301..itemdesc50320 charge_double_title
  charge_double_content jijin_title1001..jijin_title1011 jijin_title2001..jijin_title2011
  jijin_title3001..jijin_title3011 jijin_title4001..jijin_title4011
  jijin_title5001..jijin_title5010 jijin_title6001..jijin_title6010
  jijin_title7001..jijin_title7010 jijin_title8001..jijin_title8009
  jijin_title9001..jijin_title9009 jijin_title10001..jijin_title10010
  con_recharge_name1..con_recharge_name5 gem_name1..gem_name12 risk_name risk_title1..risk_title3
  risk_desc1..risk_desc4 item6000..item6057 item6000_desc..item6057_desc item2081..item2084
  chest_task1..chest_task7 mod_1..mod_29 mod_32 mod_33 time_msg guild_change_pos guild_kick
  guild_join apply_in kick_self kick_other guild_dung_mail_title guild_dung_mail_content
  guild_dung_mail_title2 guild_dung_mail_content2 union_intro_placeholder1
  union_build_name1..union_build_name3 union_build_desc1..union_build_desc3 union_dung_name
  union_dung_title1..union_dung_title3 union_dung_desc1..union_dung_desc3 union_dung_tips_title
  union_dung_name1 union_dung_name2 union_dung_des1 union_dung_des2 lev_bag_1..lev_bag_12
  season_settlement_reward season_settlement_title season_settlement_content push_desc3 push_desc4
  task_1 totle_charge_fst_1 totle_charge_fst_2 totle_charge_pic1_1..totle_charge_pic1_4
  totle_charge_pic2_1..totle_charge_pic2_4 task1_1..task1_54 boss_medal_settlmement_reward
  boss_medal_reward shop_ad_fmt item_boxtitle1 item_boxtitle2 monster_name1..monster_name25
  boss_name6..boss_name8 b6_skill1_name..b8_skill1_name b8_skill2_name
  b6_skill1_desc..b8_skill1_desc b8_skill2_desc skin106 itemdesc106 mod_48..mod_99
  shop_super_draws ps_title101..ps_title103 ps_title201..ps_title203 ps_title301..ps_title303
  ps_title401..ps_title403
`;

/**
 * Turns one entry of a key list into its keys. They come in rising order, and `numbered` derives
 * the numbers from that order. In a range, both ends must have the same shape and differ in a
 * single number, which may stand anywhere in the key: `b1_skill1_name..b4_skill1_name` counts the
 * number after "b" and gives four keys, from b1_skill1_name to b4_skill1_name.
 */
function* expand(entry: string): Generator<string> {
  const [first = '', last] = entry.split('..');
  // Without "..", `last` is undefined, and the entry itself is the only key. Keys with leading
  // zeros, such as cliAttr_011, must be listed one by one like this, because counting would drop
  // the zero and yield cliAttr_11.
  if (!last) return yield first;
  // The capturing group makes `split` keep the digits, so text and numbers alternate and joining
  // the parts restores the key: zhinan_desc1_5 becomes "zhinan_desc", "1", "_", "5" and "".
  const from = first.split(/(\d+)/);
  const to = last.split(/(\d+)/);
  // The first part that differs is the one to count. For zhinan_desc1_1..zhinan_desc1_5 this is
  // part 3, so the 1 after "desc" stays as it is. Further differences are ignored, since the other
  // parts are taken from the first key. With two equal ends the index is -1, both bounds become
  // NaN and the entry yields no key at all, which would lower the numbers of the keys after it.
  const counting = from.findIndex((part, i) => part !== to[i]);
  // Both ends are included. They are compared as numbers because the count of digits may grow:
  // cliAttr_999..cliAttr_1015 gives 17 keys, whereas the string "999" sorts after "1015". A range
  // whose ends are in falling order yields nothing.
  for (let n = Number(from[counting]); n <= Number(to[counting]); n++) {
    // `with` returns a changed copy, so `from` remains the template for the next key.
    yield from.with(counting, String(n)).join('');
  }
}

/**
 * Later additions. Each family has a range of a thousand numbers, so that they can grow
 * independently; within a family, too, only add keys at the end.
 */
const families = [
  // Chat and rooms
  ``,
  // Friends, profiles and ranks
  ``,
  // Unions
  `neighbours_busy_bees neighbours_busy_bees_desc neighbours_slow_snails
    neighbours_slow_snails_desc neighbours_hedge_club neighbours_hedge_club_desc
    neighbours_ladybugs neighbours_ladybugs_desc neighbours_night_owls
    neighbours_night_owls_desc neighbours_frog_pond neighbours_frog_pond_desc
    neighbours_early_birds neighbours_early_birds_desc neighbours_quick_foxes
    neighbours_quick_foxes_desc neighbours_butterflies neighbours_butterflies_desc
    neighbours_brown_bears neighbours_brown_bears_desc`,
  // Arena, adventure and dungeon
  `arena_desc1..arena_desc3 risk_lose1..risk_lose3`,
  // Shops
  `shop_name8 shop_name12 shop_ad_one charge_desc1..charge_desc9 itemdesc24..itemdesc26
    itemdesc50101`,
  // Tasks, expeditions and growth fund
  ``,
  // Seasons, wheel and welfare
  `charge_medal_pass`,
  // Packs and gifts for purchases
  `totle_charge_fst_3 totle_charge_fst_4 totle_charge_pic3_1 totle_charge_pic4_1 gem_pack_desc`,
  // Guide
  ``,
  // Other platforms
  ``,
];
/**
 * Number of the first key in the first family; family i starts at 20000 + 1000 * i. The third one,
 * for unions, thus begins with neighbours_busy_bees = 22000 and neighbours_busy_bees_desc = 22002.
 * In steps of 2, a family has room for 500 keys; one more would get the first number of the next
 * family. `KEYS` has to end below 20000 too, which leaves it room for 8431 keys. As the position
 * in `families` sets the range, inserting, removing or moving a family would renumber others.
 */
const FIRST_FAMILY = 20_000;

/**
 * Pairs each key of a list with its number. Positions are counted after the ranges have been
 * expanded, so a range takes up as many numbers as it has keys: from 3138, cliAttr_011 gets 3138,
 * cliAttr_012 gets 3140 and cliAttr_013 gets 3142. Widening a range in the middle would therefore
 * shift all keys behind it; shop_name8 is in a family instead of extending shop_name1..shop_name7.
 * The filter drops the one empty string that splitting a blank list gives. If a key is listed
 * twice, the map built from these pairs keeps the later number.
 */
const numbered = (keys: string, first: number) =>
  keys
    .trim()
    .split(/\s+/)
    .filter((entry) => entry)
    .flatMap((entry) => [...expand(entry)])
    .map((key, position): [string, number] => [key, first + 2 * position]);

/** Maps each text key to its number in the language table. */
export const configKeys: ReadonlyMap<string, number> = new Map([
  ...numbered(KEYS, FIRST),
  ...families.flatMap((keys, i) => numbered(keys, FIRST_FAMILY + 1000 * i)),
]);
