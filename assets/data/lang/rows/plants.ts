/*
 * Turns one list of plants into the rows for their names, skills and evolution stones, and adds a
 * fixed table of terms. A plant's place in the list decides the number in its keys, so the wording
 * holds no numbers of its own to keep in step. Each plant yields five rows, two of them put
 * together from its name and one from its skill and evolved texts. The level at which stones start
 * to work comes from `EVOLVES_FROM`, so those sentences follow a change of the rule. The terms
 * cover rarities, plant types, attributes and battlefields, and are written out by hand under
 * their full keys.
 */
import { EVOLVES_FROM } from '../../plants';
import type { Text, Texts } from '../Text';

/**
 * The wording of one plant, Chinese first and English second in each pair. The three parts are
 * written to be read together: the evolved line often leans on the end of the skill. For the
 * grapes, "Now even more so." makes sense only after "Hits harder side by side.", and for General
 * Rice, "Those ranks" means the ones behind the target. Whoever rewords a skill must read the
 * evolved line again, in both languages.
 */
interface PlantTexts {
  /**
   * Also used inside other texts, so it must fit into a sentence as it stands. "Sunny" becomes
   * "Sunny stone" and "Lets Sunny evolve, from level … on."; the Chinese name is placed between 让
   * and 进化 in the same way. Renaming a plant here changes its stone too, but not the mentions in
   * other skills or in the suggested line-ups, which are typed out.
   */
  name: Text;
  /**
   * Used alone for the plain description and again as the first line of the evolved one, so it
   * must be complete without the line that follows. Figures in it are plain words, not taken from
   * the rules of the game: the 6.5 s of Sunny, the 7 s of Spud Mine and the 20 s of Coconut Roller
   * have to be changed by hand, in both languages, if the timing changes.
   */
  skill: Text;
  /** What improves when the plant has evolved, as a line below the skill. */
  evolved: Text;
}

/** In the order of `plants`. */
const plants: PlantTexts[] = [
  {
    name: ['雏菊弹弹', 'Bouncy Daisy'],
    skill: [
      '爱我，不爱我……雏菊数量为单数时，伤害和暴击大增。',
      'Loves me, loves me not: an odd number of daisies hits harder, with more critical hits.',
    ],
    evolved: ['暴击率更高。', 'Now more hits are critical.'],
  },
  {
    name: ['抱抱仙人掌', 'Huggy Cactus'],
    skill: [
      '想抱抱每只路过的怪物，尖刺绕着它转，等级越高刺越多。',
      'Wants to hug everyone who walks by. Its thorns circle it, one for each level.',
    ],
    evolved: ['尖刺更锋利，抱得更紧。', 'Sharper thorns, tighter hugs.'],
  },
  {
    name: ['火爆小椒', 'Hotshot Pepper'],
    skill: [
      '喷出火苗，连目标身后的怪物一起烧。合成到7级，所有小椒一起爆燃！',
      'Spits fire that also burns monsters behind the target. Merged to level 7, it sets all peppers ablaze!',
    ],
    evolved: ['火苗更旺，灼烧伤害更高。', 'Its flames burn hotter.'],
  },
  {
    name: ['呼噜菇', 'Snoozeshroom'],
    skill: [
      '散出瞌睡孢子，有几率让怪物原地打盹。',
      'Its spores may send a monster to sleep on the spot.',
    ],
    evolved: ['更多怪物会睡着，还会打呼噜。', 'More monsters fall asleep, and snore.'],
  },
  {
    name: ['铃铛郁金香', 'Tulip Bell'],
    skill: [
      '摇响铃铛，让相邻植物攻击更快。',
      'Rings its bell and speeds up the plants next to it.',
    ],
    evolved: ['铃声更响亮，攻速加成更高。', 'A louder bell makes them even faster.'],
  },
  {
    name: ['向日葵笑笑', 'Sunny'],
    skill: [
      '对着太阳微笑，每6.5秒为你带来能量。',
      'Smiles at the sun and brings you energy every 6.5 s.',
    ],
    evolved: ['笑得更灿烂，带来更多能量。', 'A brighter smile brings more energy.'],
  },
  {
    name: ['菠萝炸弹客', 'Pineapple Bomber'],
    skill: [
      '扔出会爆炸的菠萝，可能炸得一群怪物晕头转向。',
      'Throws pineapples that explode among the monsters and may leave them dizzy.',
    ],
    evolved: ['爆炸威力更大，果汁四溅。', 'A bigger bang, and more juice.'],
  },
  {
    name: ['木槿舞者', 'Hibiscus Dancer'],
    skill: [
      '跟着连击的节奏起舞，连击越多，伤害涨得越快。',
      'Dances to your combos: each merge in a row adds more damage than the last.',
    ],
    evolved: ['每次连击的加成更高。', 'Now each merge adds even more.'],
  },
  {
    name: ['茄子拳手', 'Aubergine Ace'],
    skill: [
      '专挑最强壮的怪物出重拳，BOSS最怕它。',
      'Punches the strongest monster. Bosses feel it most.',
    ],
    evolved: ['暴击时造成更夸张的伤害。', 'Critical punches hit far harder.'],
  },
  {
    name: ['豆荚三兄弟', 'Pea Trio'],
    skill: [
      '三兄弟轮流发射，第三发一起上；场上同级兄弟越多越起劲。',
      'Brothers who take turns to shoot, and fire every third shot together. Better with more of their level.',
    ],
    evolved: ['每个同伴带来更多伤害。', 'Each companion adds more damage.'],
  },
  {
    name: ['莲花仙子', 'Lotus Sage'],
    skill: [
      '沾上花瓣的怪物倒下时，有几率掉落四倍能量。',
      'Monsters that fall with her petals on may leave four times the energy.',
    ],
    evolved: ['四倍能量来得更勤。', 'Now that happens more often.'],
  },
  {
    name: ['南瓜国王', 'King Pumpkin'],
    skill: [
      '你存的能量越多，国王打得越狠，还会顺手收点税。',
      'The more energy you hold, the harder he hits. He collects taxes, too.',
    ],
    evolved: ['国王的胃口更大了。', 'The king grows hungrier.'],
  },
  {
    name: ['胡萝卜飞镖', 'Carrot Dart'],
    skill: [
      '投掷胡萝卜，目标越远伤害越高。',
      'Throws carrots that hit harder the further they fly.',
    ],
    evolved: ['距离带来的伤害更高。', 'Distance adds even more damage.'],
  },
  {
    name: ['大蒜卫士', 'Garlic Guard'],
    skill: ['怪物捂着鼻子慢慢走。', 'Monsters hold their noses and slow down.'],
    evolved: ['味道更冲，减速更强。', 'A stronger smell slows them more.'],
  },
  {
    name: ['双响樱桃', 'Cherry Boom'],
    skill: [
      '两颗樱桃，两声巨响，第二声翻倍。',
      'Two cherries, two bangs. The second one counts double.',
    ],
    evolved: ['爆炸伤害更高。', 'Both bangs hit harder.'],
  },
  {
    name: ['土豆地雷', 'Spud Mine'],
    skill: [
      '每7秒在道路上埋下一颗小土豆，谁踩谁知道。',
      'Buries a little potato on the path every 7 s. Mind your step!',
    ],
    evolved: ['地雷伤害更高。', 'Its mines hit harder.'],
  },
  {
    name: ['小芽苗', 'Little Sprout'],
    skill: [
      '会自己长大，越大长得越慢；拖到任何同级植物上，能让对方升一级。',
      'Grows by itself, a bit slower each time. Drag it onto any plant of its level to raise that one.',
    ],
    evolved: ['现在长得更快。', 'Now it grows faster.'],
  },
  {
    name: ['葡萄连珠', 'Grape Chain'],
    skill: [
      '葡萄在怪物之间弹跳，等级越高弹得越远；挨着站伤害更高。',
      'Grapes bounce between monsters, further with each level. Hits harder side by side.',
    ],
    evolved: ['挨着站时，伤害还会更高。', 'Now even more so.'],
  },
  {
    name: ['玉米炮手', 'Corn Gunner'],
    skill: [
      '目标越远伤害越高，每四发就有一发沿路炸开爆米花。',
      'Hits harder from afar. Every fourth shot pops along the whole line.',
    ],
    evolved: ['距离带来的伤害更高。', 'Distance adds even more damage.'],
  },
  {
    name: ['酸溜溜柠檬', 'Sour Lemon'],
    skill: [
      '酸汁越积越疼，怪物倒下时还会溅到旁边的怪物。',
      'Its sour juice adds up, and splashes when a monster falls.',
    ],
    evolved: ['酸到掉牙，持续伤害更高。', 'So sour that it hurts even more.'],
  },
  {
    name: ['泪汪汪洋葱', 'Weepy Onion'],
    skill: [
      '让一群怪物泪流满面，边哭边掉血，走不动路。',
      'Makes a whole crowd weep, slow down and waste away.',
    ],
    evolved: ['眼泪更多，减速更强。', 'More tears, slower monsters.'],
  },
  {
    name: ['薄荷精灵', 'Mint Sprite'],
    skill: [
      '凉得怪物发抖变慢；场上不超过三株时，相邻植物攻击更快。',
      'Makes monsters shiver and slow down. Up to three mints also speed up their neighbours.',
    ],
    evolved: ['更加提神，攻速加成更高。', 'Fresher still, and quicker.'],
  },
  {
    name: ['彩椒魔术师', 'Pepper Magician'],
    skill: [
      '伤害高低全看帽子里变出什么；还能变成任意同级植物。',
      'Any amount of damage may come out of the hat. Can copy a plant of its level.',
    ],
    evolved: ['目标身后的怪物也伤得更重。', 'Monsters behind the target suffer more.'],
  },
  {
    name: ['玫瑰女爵', 'Lady Rose'],
    skill: [
      '被她扎过的怪物越多，她的暴击率越高。',
      'The more monsters she has pricked, the more critical hits she lands.',
    ],
    evolved: ['暴击率更高。', 'Critical hits come even more often.'],
  },
  {
    name: ['西瓜投手', 'Melon Hurler'],
    skill: [
      '出手慢，但血多的怪物额外掉血；睡着、流泪或发抖的砸得更惨。',
      'Slow, but takes a chunk out of healthy monsters. Hits sleeping, weeping or shivering ones hardest.',
    ],
    evolved: ['暴击伤害更高。', 'Critical melons hit far harder.'],
  },
  {
    name: ['草莓甜心', 'Sweet Strawberry'],
    skill: [
      '为大家加油打气，所有植物的射击都更有力。',
      'Cheers for everyone: the shots of all plants hit harder.',
    ],
    evolved: ['欢呼声更大，加成更高。', 'Louder cheers, harder shots.'],
  },
  {
    name: ['枫叶旋风', 'Maple Whirl'],
    skill: [
      '把最前面的怪物吹回起点；还能和同级植物换位置。',
      'Blows the first monsters back to the start. Can swap places with plants of its level.',
    ],
    evolved: ['旋风来得更勤。', 'The whirlwind comes more often.'],
  },
  {
    name: ['椰子滚滚', 'Coconut Roller'],
    skill: [
      '每20秒滚出一颗大椰子，撞向最前面的怪物，第一只小怪当场压扁。',
      'Every 20 s, rolls a huge coconut at the first monsters. It flattens the first small one.',
    ],
    evolved: ['椰子更大，伤害更高。', 'A bigger coconut hits harder.'],
  },
  {
    name: ['仙桃娃娃', 'Peach Fairy'],
    skill: [
      '每26秒在道路上撑起护盾，挡住怪物。',
      'Every 26 s, puts up a shield that holds monsters back.',
    ],
    evolved: ['护盾持续更久。', 'The shield lasts longer.'],
  },
  {
    name: ['栗子忍者', 'Chestnut Ninja'],
    skill: [
      '每次出手，下次秒杀小怪的几率都会提高；能和任何植物换位置。',
      'Each throw is likelier to finish off a small monster than the last. Swaps places with any plant.',
    ],
    evolved: ['尖刺伤害更高。', 'The spikes hurt more.'],
  },
  {
    name: ['樱花幻姬', 'Cherry Dream'],
    skill: [
      '怪物看花瓣看呆了停下脚步，她就打得更狠。',
      'Monsters stop to stare at her petals, and she hits them harder.',
    ],
    evolved: ['更多怪物会停下脚步。', 'Now more of them stop.'],
  },
  {
    name: ['稻穗将军', 'General Rice'],
    skill: [
      '场上有两位以上将军时，会合力打穿目标身后的队伍。',
      'Two or more generals also hit the ranks behind the target: the more, the deeper.',
    ],
    evolved: ['身后的队伍受到更多伤害。', 'Those ranks now take more damage.'],
  },
  {
    name: ['椰林海盗', 'Captain Palm'],
    skill: [
      '每20秒在道路上刮起沙暴，怪物走得慢还掉血；BOSS不怕。',
      'Every 20 s, calls a sandstorm that slows monsters and wears them down. Bosses walk on.',
    ],
    evolved: ['沙暴持续更久。', 'The sandstorm lasts longer.'],
  },
  {
    name: ['幸运四叶草', 'Lucky Clover'],
    skill: [
      '好运会传染，大家暴击率更高，还可能一下打掉小怪大半血；能和任何同级植物合成。',
      "More critical hits for all, and a chance to halve a small monster's health. Drag it onto any plant of its level to merge.",
    ],
    evolved: ['更加幸运，暴击率更高。', 'Now even luckier.'],
  },
  {
    name: ['古松爷爷', 'Grandpa Pine'],
    skill: [
      '被他打中的怪物会露出破绽，所有射击都打得更疼。',
      'Monsters he hits show a weak spot, where all shots hurt more.',
    ],
    evolved: ['破绽更大，受到的伤害更多。', 'The weak spots grow larger.'],
  },
  {
    name: ['花束女王', 'Queen Bouquet'],
    skill: [
      '等级越高，一起开火的花越多；连击越多，火力越猛。',
      'More flowers shoot at once as she grows, and they hit harder with each combo.',
    ],
    evolved: ['每次连击带来更高的伤害。', 'Each combo step adds more damage.'],
  },
];

/** Names and skills, and the stones for evolving. */
export const plantTexts: Texts = Object.fromEntries(
  plants.flatMap(({ name: [ch, en], skill, evolved }, i) => {
    // Numbers start at 2, so the daisy at index 0 is plant 2 and King Pumpkin at index 11 is plant
    // 13. With 36 entries the last, Queen Bouquet, is plant 37. A plant inserted in the middle
    // would move all later texts up by one, and King Pumpkin's name would then appear under 14.
    // New plants therefore belong at the end, unless `plants` itself changes in the same way.
    const number = i + 2;
    // For the daisy, number 2, this gives `plant_name2`, `plant_desc2`, `plant_desc2_1`,
    // `item6002` and `item6002_desc`. The underscore before the final 1 matters: without it, the
    // evolved text of plant 2 would take the key `plant_desc21`, which belongs to Sour Lemon. The
    // evolved text joins skill and evolved line with a line break, language by language, so index
    // 0 must stay Chinese and index 1 English throughout. The type argument has every value
    // checked as a `Text` where it is written, where a bare array could widen to a list of
    // strings.
    return Object.entries<Text>({
      [`plant_name${number}`]: [ch, en],
      [`plant_desc${number}`]: skill,
      [`plant_desc${number}_1`]: [`${skill[0]}\n${evolved[0]}`, `${skill[1]}\n${evolved[1]}`],
      [`item${6000 + number}`]: [`${ch}进化石`, `${en} stone`],
      [`item${6000 + number}_desc`]: [
        `让${ch}进化的石头，${EVOLVES_FROM}级起可用。`,
        `Lets ${en} evolve, from level ${EVOLVES_FROM} on.`,
      ],
    });
  }),
);

/**
 * Written out in full, because the attribute numbers have gaps that no index could produce. The
 * four plant types stand here twice, as `plant_type1` to `plant_type4` and as `cliAttr_2101` to
 * `cliAttr_2104`, with the same words; a change to one set should be made in the other. The
 * English "Attack" serves both for the attribute 攻击力 and for the type 进攻, so the two can't be told
 * apart by their English text. These are bare labels without placeholders, unlike `cliAttr_1001`
 * to `cliAttr_1003` in `gardenTexts`, which take a value through %s.
 */
export const plantTerms: Texts = {
  quality1: ['普通', 'Common'],
  quality2: ['稀有', 'Rare'],
  quality3: ['史诗', 'Epic'],
  quality4: ['传说', 'Legendary'],
  plant_type1: ['进攻', 'Attack'],
  plant_type2: ['守护', 'Guard'],
  plant_type3: ['辅助', 'Support'],
  plant_type4: ['魔法', 'Magic'],

  cliAttr_011: ['攻击力', 'Attack'],
  cliAttr_021: ['生命', 'Health'],
  cliAttr_031: ['攻击间隔', 'Interval'],
  cliAttr_041: ['移动速度', 'Speed'],
  cliAttr_051: ['火焰伤害', 'Fire damage'],
  cliAttr_091: ['眩晕几率', 'Stun chance'],
  cliAttr_101: ['眩晕时间', 'Stun time'],
  cliAttr_121: ['能量间隔', 'Energy every'],
  cliAttr_131: ['尖刺伤害', 'Thorn damage'],
  cliAttr_151: ['伤害加成', 'Damage bonus'],
  cliAttr_161: ['暴击率', 'Critical'],
  cliAttr_171: ['暴击伤害', 'Critical damage'],
  cliAttr_181: ['破甲', 'Armour break'],
  cliAttr_211: ['中毒伤害', 'Poison damage'],
  cliAttr_221: ['吸收能量', 'Energy drawn'],
  cliAttr_241: ['旋风间隔', 'Whirlwind every'],
  cliAttr_261: ['相邻加成', 'Side by side'],
  cliAttr_271: ['地雷伤害', 'Mine damage'],
  cliAttr_291: ['减速', 'Slow'],
  cliAttr_311: ['沙暴时间', 'Sandstorm time'],
  cliAttr_341: ['护盾时间', 'Shield time'],
  cliAttr_351: ['成长时间', 'Grows up in'],
  cliAttr_411: ['能量几率', 'Energy chance'],
  cliAttr_431: ['攻速加成', 'Speed bonus'],
  cliAttr_441: ['产出能量', 'Energy'],
  cliAttr_491: ['同伴配合', 'Teamwork'],
  cliAttr_492: ['穿透伤害', 'Piercing damage'],
  cliAttr_501: ['距离加成', 'Per distance'],
  cliAttr_511: ['连击加成', 'Per combo'],
  cliAttr_521: ['碾压伤害', 'Rolling damage'],
  cliAttr_2000: ['攻击目标', 'Target'],
  cliAttr_2001: ['最前', 'First'],
  cliAttr_2002: ['随机', 'Random'],
  cliAttr_2003: ['最强', 'Strongest'],
  cliAttr_2004: ['周围', 'Around'],
  cliAttr_2100: ['类型', 'Type'],
  cliAttr_2101: ['进攻', 'Attack'],
  cliAttr_2102: ['守护', 'Guard'],
  cliAttr_2103: ['辅助', 'Support'],
  cliAttr_2104: ['魔法', 'Magic'],

  skin101: ['阳光草地', 'Sunny Meadow'],
  skin102: ['冬日花园', 'Snowy Garden'],
  skin103: ['金色沙滩', 'Golden Beach'],
  skin104: ['秋日树林', 'Autumn Grove'],
  skin105: ['星夜花园', 'Starlit Garden'],
  skin106: ['糖果乐园', 'Candy Land'],
  skin_dsc1: ['初始拥有', 'Yours from the start'],
};
