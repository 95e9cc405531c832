import type { Texts } from '../Text';

/** Gems, evolution chests, suggested line-ups and the battle guide. */
export const gardenTexts: Texts = {
  gem_name1: ['番茄宝石', 'Tomato gem'],
  gem_name2: ['蜂蜜宝石', 'Honey gem'],
  gem_name3: ['翠叶宝石', 'Leaf gem'],
  gem_name4: ['露珠宝石', 'Dewdrop gem'],
  gem_name5: ['薰衣草宝石', 'Lavender gem'],
  gem_name6: ['兰花宝石', 'Orchid gem'],
  gem_name7: ['烈日之心', 'Heart of the sun'],
  gem_name8: ['月亮之心', 'Heart of the moon'],
  gem_name9: ['星辰之心', 'Heart of the stars'],
  cliAttr_1001: ['所有植物伤害+%s', 'All plants do %s more damage'],
  cliAttr_1002: ['所有植物暴击伤害+%s', 'All plants: critical damage +%s'],
  cliAttr_1003: ['所有植物暴击率+%s', 'All plants: critical chance +%s'],
  item7000: ['宝石碎片', 'Gem fragments'],
  item7000_desc: ['用来升级能量宝石。', 'Used to upgrade your gems.'],
  item7001: ['番茄宝石碎片', 'Tomato gem fragment'],
  item7002: ['蜂蜜宝石碎片', 'Honey gem fragment'],
  item7003: ['翠叶宝石碎片', 'Leaf gem fragment'],
  item7004: ['露珠宝石碎片', 'Dewdrop gem fragment'],
  item7005: ['薰衣草宝石碎片', 'Lavender gem fragment'],
  item7006: ['兰花宝石碎片', 'Orchid gem fragment'],

  chest_task1: ['奖杯达到%[0]', 'Reach %[0] trophies'],
  chest_task3: ['进化%[0]株植物', 'Evolve %[0] plants'],

  zhinan_title1: ['合成植物', 'Merging'],
  zhinan_desc1_1: [
    '把两株相同的植物拖到一起，就能合成更强的一株。',
    'Drag two matching plants together to make one of the next level.',
  ],
  zhinan_desc2_1: [
    '合成还会空出一格，正好再种一株。',
    'Merging also frees a space for the next plant.',
  ],
  zhinan_title2: ['使用能量', 'Energy'],
  zhinan_desc1_2: [
    '击败怪物获得能量，用来召唤新植物，召唤越多越贵。',
    'Beating monsters earns energy. It calls new plants, each a little dearer than the last.',
  ],
  zhinan_desc2_2: [
    '能量也能提升一种植物的等级，场上的同类都会变强。',
    'Or raise the level of one kind: all plants of that kind on the grid grow stronger.',
  ],
  zhinan_title3: ['小心BOSS', 'Bosses'],
  zhinan_desc1_3: [
    '回合最后往往会出现BOSS，个个都有坏点子。对战拖得太久时，要赶在下一只BOSS到来前击败它。',
    'Most rounds end with a boss, each with a nasty habit of its own. In long battles, beat each before the next comes.',
  ],
  zhinan_desc2_3: [
    '提前攒好能量，专打强敌的植物这时最管用。',
    'Save some energy for them, and bring a plant that goes for the strongest monster.',
  ],
  zhinan_title4: ['守住红心', 'Lives'],
  zhinan_desc1_4: [
    '怪物走到终点会夺走红心，红心没了就输了。',
    'A monster that reaches the end takes a life. Lose them all and you lose the battle.',
  ],
  zhinan_desc2_4: [
    '减速和眩晕能为进攻植物争取时间。',
    'Slow or stun monsters to give your attackers more time.',
  ],
  zhinan_title5: ['搭配卡组', 'Your deck'],
  zhinan_desc1_5: [
    '两三种进攻，一种控制，一种产能量，这样搭配准没错。',
    'Two or three attackers, one plant that slows, one that brings energy: that always works.',
  ],
  zhinan_desc2_5: [
    '先升级卡组里的五种植物，其他的以后再说。',
    'Upgrade the five plants in your deck first. The others can wait.',
  ],

  ps_name101: ['入门组合', 'For beginners'],
  ps_name201: ['冲分组合', 'For trophies'],
  ps_name301: ['强力组合', 'For strength'],
  ps_title101: ['初春小队', 'First buds'],
  ps_title102: ['厨房菜园', 'Kitchen garden'],
  ps_title103: ['五花八门', 'Mixed bunch'],
  ps_title201: ['远程射手', 'Long shots'],
  ps_title202: ['弹弹葡萄', 'Bouncing grapes'],
  ps_title203: ['玫瑰花园', 'Rose garden'],
  ps_title301: ['国王金库', "The king's purse"],
  ps_title302: ['将军列队', 'The generals'],
  ps_title303: ['连击舞会', 'Combo ball'],
  ps_title401: ['此路不通', 'No way through'],
  ps_title402: ['酸辣风沙', 'Hot and sour'],
  ps_title403: ['移形换位', 'Musical chairs'],
  ps_desc1_101: [
    '雏菊和豆荚负责进攻，呼噜菇让怪物打盹。',
    'Daisies and peas attack while the mushroom sends monsters to sleep.',
  ],
  ps_desc2_101: [
    '把郁金香放在进攻植物旁边，它们会打得更快。',
    'Put the tulip next to your attackers: it makes them faster.',
  ],
  ps_desc1_102: [
    '胡萝卜打得远，小椒烧一片，向日葵供能量。',
    'Carrots for distance, peppers for crowds, Sunny for energy.',
  ],
  ps_desc2_102: ['开局先召唤向日葵，能量会越来越多。', 'Call Sunny early. The energy adds up.'],
  ps_desc1_103: ['攻守均衡，什么怪物都能应付。', 'A bit of everything, for any kind of monster.'],
  ps_desc2_103: [
    '雏菊的数量保持单数，伤害大增。',
    'Keep an odd number of daisies. They hit much harder.',
  ],
  ps_desc1_201: [
    '玉米和胡萝卜打得越远越疼，大蒜负责拖住怪物。',
    'Corn and carrots love distant targets, and garlic keeps them away.',
  ],
  ps_desc2_201: [
    '把远程植物放在离起点最远的格子里。',
    'Place your shooters far from where the monsters start.',
  ],
  ps_desc1_202: [
    '洋葱熏慢怪物，葡萄在怪物堆里弹来弹去。',
    'Grapes bounce through a crowd that the onion has slowed.',
  ],
  ps_desc2_202: ['让葡萄挨着站，伤害更高。', 'Grapes hit harder side by side.'],
  ps_desc1_203: [
    '玫瑰越战越勇，草莓为她加油，樱花让怪物停下脚步。',
    'The rose gets better with each monster, cheered on by the strawberry.',
  ],
  ps_desc2_203: [
    '先稳住局面，玫瑰后期无人能挡。',
    'Hold out at first. Later nothing stops Lady Rose.',
  ],
  ps_desc1_301: [
    '能量越多国王越强，莲花和向日葵帮他攒。',
    'The king lives on your energy. Lotus and Sunny bring it.',
  ],
  ps_desc2_301: [
    '别急着花能量，国王喜欢满满的金库。',
    "Don't spend it all: he likes a full treasury.",
  ],
  ps_desc1_302: [
    '将军们并肩作战，其他植物为他们助威。',
    'Generals fight side by side, and everyone else makes them stronger.',
  ],
  ps_desc2_302: [
    '场上至少留两位将军，再慢慢升级。',
    'Keep at least two generals on the grid while you merge.',
  ],
  ps_desc1_303: ['连击越多，女王和舞者打得越狠。', 'The queen and the dancer live on your combos.'],
  ps_desc2_303: [
    '小芽苗和四叶草能和任何同级植物合成，连击不断。',
    'Sprout and clover merge with any plant of their level, so the combo never ends.',
  ],
  ps_desc1_401: [
    '地雷、臭味、眼泪、旋风加护盾：此路不通。',
    'Mines, smells, tears, wind and a shield: this road is closed.',
  ],
  ps_desc2_401: ['怪物走得越久，踩的地雷越多。', 'The longer they walk, the more mines they find.'],
  ps_desc1_402: [
    '酸汁、火苗加沙暴，慢慢耗倒怪物。',
    'Juice, fire and sand wear the monsters down.',
  ],
  ps_desc2_402: [
    '持续伤害会累积，让每只怪物都沾上一点。',
    'The damage adds up, so touch every monster once.',
  ],
  ps_desc1_403: [
    '魔术师、忍者和旋风不停换位，连自己都看晕了。',
    "Everybody changes places, and nobody knows who's who.",
  ],
  ps_desc2_403: ['考验手速和眼力，但特别好玩。', 'It takes quick fingers, and it is a lot of fun.'],
  charge_name_31: ['10把钥匙：可开2个普通宝箱', '10 keys for 2 common chests'],
  charge_name_32: ['15把钥匙：可开1个稀有宝箱', '15 keys for a rare chest'],
  charge_name_33: ['25把钥匙：可开2个史诗宝箱', '25 keys for 2 epic chests'],
  charge_name_34: ['40把钥匙：可开2个传说宝箱', '40 keys for 2 legendary chests'],
};
