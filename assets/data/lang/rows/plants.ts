import type { Text, Texts } from '../Text';

interface PlantTexts {
  name: Text;
  skill: Text;
  /** What the skill does once the plant has evolved. */
  evolved: Text;
}

/** In the order of `plants`. */
const plants: PlantTexts[] = [
  {
    name: ['雏菊弹弹', 'Bouncy Daisy'],
    skill: [
      '向最前方的怪物弹射花瓣，时常打出暴击。',
      'Flicks petals at the first monster, often with a critical hit.',
    ],
    evolved: ['暴击率大幅提升。', 'Critical hits come much more often.'],
  },
  {
    name: ['抱抱仙人掌', 'Huggy Cactus'],
    skill: ['想给身边的怪物一个拥抱，可惜浑身是刺。', 'Wants to hug every monster near by. Ouch!'],
    evolved: ['尖刺更长，抱得更紧。', 'Longer thorns, bigger hugs.'],
  },
  {
    name: ['火爆小椒', 'Hotshot Pepper'],
    skill: [
      '喷出火苗，并灼伤目标身旁的怪物。',
      'Spits fire that also burns monsters beside the target.',
    ],
    evolved: ['火苗变成火球，灼烧范围更大。', 'Its flames grow and reach further.'],
  },
  {
    name: ['呼噜菇', 'Snoozeshroom'],
    skill: [
      '散出瞌睡孢子，有几率让怪物原地打盹。',
      'Its spores may send a monster to sleep on the spot.',
    ],
    evolved: ['怪物睡得更久，还会打呼噜。', 'Monsters sleep longer, and snore.'],
  },
  {
    name: ['铃铛郁金香', 'Tulip Bell'],
    skill: [
      '摇响铃声，让相邻植物的攻击变快。',
      'Rings its bell and speeds up the plants next to it.',
    ],
    evolved: ['铃声更响亮，攻速加成更高。', 'A louder bell makes them even faster.'],
  },
  {
    name: ['向日葵笑笑', 'Sunny'],
    skill: [
      '对着太阳微笑，定期为你带来能量。',
      'Smiles at the sun and brings you energy now and then.',
    ],
    evolved: ['笑得更灿烂，带来更多能量。', 'A brighter smile brings more energy.'],
  },
  {
    name: ['菠萝炸弹客', 'Pineapple Bomber'],
    skill: [
      '扔出会爆炸的菠萝，伤害一片怪物。',
      'Throws pineapples that go off among the monsters.',
    ],
    evolved: ['爆炸威力更大，果汁四溅。', 'A bigger bang, and more juice.'],
  },
  {
    name: ['木槿舞者', 'Hibiscus Dancer'],
    skill: [
      '跟着连击的节奏起舞，连击越多伤害越高。',
      'Dances to your combos: the more merges, the harder she hits.',
    ],
    evolved: ['每次连击带来更高的伤害。', 'Each combo step adds more damage.'],
  },
  {
    name: ['茄子拳手', 'Aubergine Ace'],
    skill: [
      '专挑最强壮的怪物，一记重拳。',
      'Picks the strongest monster and throws a heavy punch.',
    ],
    evolved: ['暴击时造成更夸张的伤害。', 'Critical punches hit far harder.'],
  },
  {
    name: ['豆荚三兄弟', 'Pea Trio'],
    skill: [
      '三兄弟轮流发射豌豆，同伴越多越起劲。',
      'Three brothers who shoot in turns, and better with more of their kind around.',
    ],
    evolved: ['每个同伴带来更多伤害。', 'Each companion adds more damage.'],
  },
  {
    name: ['莲花仙子', 'Lotus Sage'],
    skill: ['净化击败的怪物，有几率额外获得能量。', 'Beaten monsters may leave you extra energy.'],
    evolved: ['获得能量的几率更高。', 'The extra energy comes more often.'],
  },
  {
    name: ['南瓜国王', 'King Pumpkin'],
    skill: [
      '吸收最强怪物的力量，化为自己的能量。',
      'Draws power from the strongest monster and turns it into energy.',
    ],
    evolved: ['国王的胃口更大了。', 'The king grows hungrier.'],
  },
  {
    name: ['胡萝卜飞镖', 'Carrot Dart'],
    skill: [
      '投掷胡萝卜，目标越远伤害越高。',
      'Throws carrots that hit harder the further they fly.',
    ],
    evolved: ['距离带来的伤害更高。', 'The way adds even more damage.'],
  },
  {
    name: ['大蒜卫士', 'Garlic Guard'],
    skill: ['怪物捂着鼻子慢慢走。', 'Monsters hold their noses and slow down.'],
    evolved: ['味道更冲，减速更强。', 'A stronger smell slows them more.'],
  },
  {
    name: ['双响樱桃', 'Cherry Boom'],
    skill: ['两颗樱桃，两声巨响。', 'Two cherries, two bangs.'],
    evolved: ['爆炸伤害更高。', 'Both bangs hit harder.'],
  },
  {
    name: ['土豆地雷', 'Spud Mine'],
    skill: [
      '在道路上埋下小土豆，谁踩谁知道。',
      'Buries little potatoes on the path. Mind your step!',
    ],
    evolved: ['地雷伤害更高。', 'Its mines hit harder.'],
  },
  {
    name: ['小芽苗', 'Little Sprout'],
    skill: ['每过一段时间会长大一级。', 'Grows up by one level after a while.'],
    evolved: ['长得更快。', 'Grows up faster.'],
  },
  {
    name: ['葡萄连珠', 'Grape Chain'],
    skill: ['葡萄在怪物之间弹来弹去，造成连锁伤害。', 'Its grapes bounce from monster to monster.'],
    evolved: ['弹得更多，伤害更高。', 'The grapes bounce harder.'],
  },
  {
    name: ['玉米炮手', 'Corn Gunner'],
    skill: [
      '发射爆米花炮弹，射程越远越香。',
      'Fires popcorn. The longer the way, the better it pops.',
    ],
    evolved: ['距离带来的伤害更高。', 'The way adds even more damage.'],
  },
  {
    name: ['酸溜柠檬', 'Sour Lemon'],
    skill: ['喷出酸汁，让怪物持续掉血。', 'Sprays sour juice that keeps on hurting.'],
    evolved: ['酸到掉牙，持续伤害更高。', 'So sour that it hurts even more.'],
  },
  {
    name: ['泪汪汪洋葱', 'Weepy Onion'],
    skill: [
      '让周围的怪物泪流满面，走不动路。',
      'Monsters near by see nothing for tears and slow down.',
    ],
    evolved: ['眼泪更多，减速更强。', 'More tears, slower monsters.'],
  },
  {
    name: ['薄荷精灵', 'Mint Sprite'],
    skill: ['清凉提神，让相邻植物的攻击变快。', 'Keeps its neighbours cool and quick.'],
    evolved: ['更加提神，攻速加成更高。', 'Cooler still, and quicker.'],
  },
  {
    name: ['彩椒魔术师', 'Pepper Magician'],
    skill: [
      '场上的同类越多，魔术越精彩。',
      'The more of its kind are in the garden, the better the trick.',
    ],
    evolved: ['每个同类带来更多伤害。', 'Each companion adds more damage.'],
  },
  {
    name: ['玫瑰女爵', 'Lady Rose'],
    skill: ['优雅地连射花刺，经常打出暴击。', 'Shoots thorns with style and many critical hits.'],
    evolved: ['暴击率大幅提升。', 'Critical hits come much more often.'],
  },
  {
    name: ['西瓜投手', 'Melon Hurler'],
    skill: [
      '出手很慢，但被砸中的怪物会记很久。',
      'Slow to throw, but nobody forgets being hit by a melon.',
    ],
    evolved: ['暴击伤害更高。', 'Critical melons hit far harder.'],
  },
  {
    name: ['草莓甜心', 'Sweet Strawberry'],
    skill: [
      '为队伍加油打气，提升全体植物的伤害。',
      'Cheers for everyone: all plants do more damage.',
    ],
    evolved: ['欢呼声更大，伤害加成更高。', 'Louder cheers, more damage.'],
  },
  {
    name: ['枫叶旋风', 'Maple Whirl'],
    skill: ['刮起一阵旋风，把怪物吹回原路。', 'Calls up a whirlwind that blows monsters back.'],
    evolved: ['旋风来得更勤。', 'The whirlwind comes more often.'],
  },
  {
    name: ['椰子滚滚', 'Coconut Roller'],
    skill: ['让巨大的椰子沿着道路滚下去。', 'Rolls a huge coconut down the path.'],
    evolved: ['椰子更大，伤害更高。', 'A bigger coconut hits harder.'],
  },
  {
    name: ['仙桃娃娃', 'Peach Fairy'],
    skill: ['在道路上撑起护盾，挡住怪物。', 'Puts up a shield that holds monsters back.'],
    evolved: ['护盾持续更久。', 'The shield lasts longer.'],
  },
  {
    name: ['栗子忍者', 'Chestnut Ninja'],
    skill: ['从暗处撒出带刺的栗子。', 'Scatters spiky chestnuts from the shadows.'],
    evolved: ['尖刺伤害更高。', 'The spikes hurt more.'],
  },
  {
    name: ['樱花幻姬', 'Cherry Dream'],
    skill: ['花瓣飞舞，看呆的怪物会停下脚步。', 'Monsters stop and stare at her dancing petals.'],
    evolved: ['更多怪物会停下脚步。', 'More monsters stop to stare.'],
  },
  {
    name: ['稻穗将军', 'General Rice'],
    skill: [
      '率领同类齐射，阵容越整齐火力越猛。',
      'Leads a volley: the more of its kind, the fiercer.',
    ],
    evolved: ['每个同类带来更多伤害。', 'Each companion adds more damage.'],
  },
  {
    name: ['椰林海盗', 'Captain Palm'],
    skill: [
      '带来一场沙暴，让周围的怪物迷失方向。',
      'Brings a sandstorm in which monsters lose their way.',
    ],
    evolved: ['沙暴持续更久。', 'The sandstorm lasts longer.'],
  },
  {
    name: ['幸运四叶草', 'Lucky Clover'],
    skill: [
      '好运会传染，提升全体植物的暴击率。',
      'Luck is catching: all plants land more critical hits.',
    ],
    evolved: ['更加幸运，暴击率更高。', 'Even more luck for everyone.'],
  },
  {
    name: ['古松爷爷', 'Grandpa Pine'],
    skill: [
      '见多识广，让怪物的防御失去作用。',
      'Has seen it all, and knows where monsters are weak.',
    ],
    evolved: ['怪物的弱点无处可藏。', 'No weak spot stays hidden.'],
  },
  {
    name: ['花束女王', 'Queen Bouquet'],
    skill: [
      '百花齐放，连击越多火力越强。',
      'All flowers shoot at once, and harder with each combo.',
    ],
    evolved: ['每次连击带来更高的伤害。', 'Each combo step adds more damage.'],
  },
];

/** Names and skills, and the stones that let the plants evolve. */
export const plantTexts: Texts = Object.fromEntries(
  plants.flatMap(({ name: [ch, en], skill, evolved }, i) => {
    const number = i + 2;
    return Object.entries<Text>({
      [`plant_name${number}`]: [ch, en],
      [`plant_desc${number}`]: skill,
      [`plant_desc${number}_1`]: evolved,
      [`item${6000 + number}`]: [`${ch}进化石`, `${en} stone`],
      [`item${6000 + number}_desc`]: [`让${ch}进化的石头。`, `Lets ${en} evolve.`],
    });
  }),
);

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
  cliAttr_031: ['攻击间隔', 'Attack interval'],
  cliAttr_041: ['移动速度', 'Speed'],
  cliAttr_051: ['火焰伤害', 'Fire damage'],
  cliAttr_091: ['眩晕几率', 'Stun chance'],
  cliAttr_101: ['眩晕时间', 'Stun time'],
  cliAttr_121: ['能量间隔', 'Energy every'],
  cliAttr_131: ['尖刺伤害', 'Thorn damage'],
  cliAttr_151: ['伤害加成', 'Damage bonus'],
  cliAttr_161: ['暴击率', 'Critical chance'],
  cliAttr_171: ['暴击伤害', 'Critical damage'],
  cliAttr_181: ['破甲', 'Armour broken'],
  cliAttr_211: ['中毒伤害', 'Poison damage'],
  cliAttr_221: ['吸收能量', 'Energy drawn'],
  cliAttr_241: ['旋风间隔', 'Whirlwind every'],
  cliAttr_261: ['连锁伤害', 'Chain damage'],
  cliAttr_271: ['地雷伤害', 'Mine damage'],
  cliAttr_291: ['减速', 'Slow'],
  cliAttr_311: ['沙暴时间', 'Sandstorm time'],
  cliAttr_341: ['护盾时间', 'Shield time'],
  cliAttr_351: ['成长时间', 'Grows up in'],
  cliAttr_411: ['能量几率', 'Energy chance'],
  cliAttr_431: ['攻速加成', 'Speed bonus'],
  cliAttr_441: ['产出能量', 'Energy'],
  cliAttr_491: ['同伴加成', 'Per companion'],
  cliAttr_501: ['距离加成', 'Per distance'],
  cliAttr_511: ['连击加成', 'Per combo'],
  cliAttr_521: ['滚石伤害', 'Rolling damage'],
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
  skin103: ['金色沙滩', 'Golden Beach'],
  skin105: ['星夜花园', 'Starlit Garden'],
  skin_dsc1: ['初始拥有', 'Yours from the start'],
};
