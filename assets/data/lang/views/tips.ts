/*
 * Holds the labels for finding a battle and two numbered series of hints, in Chinese and English.
 * The hints teach the rules of merging, energy, bosses and decks, or point to features such as the
 * shop, the guild and the expedition, with a few jokes in between. They are plain texts, so many
 * of them repeat rules that are decided elsewhere: when such a rule changes, for example that one
 * daily offer is free or that a lost monster costs one heart, its hint has to change too, in both
 * languages.
 */
import type { ViewTexts } from '../Text';

/**
 * The series run without gaps, from 1 to 19 for the battle hints and from 1 to 23 for the loading
 * hints. Code that builds a key from a number depends on that: append new hints at the end, adjust
 * the upper limit wherever one is drawn, and renumber after removing one from the middle. The
 * entry without a number is the heading, not a hint. Battle hint 2 says that an opponent is being
 * sought, so it suits only the wait before a match. The co-op label ends in a line break, which
 * leaves room for text below it; the battle label has none.
 */
export const tips = {
  ui_UIID_FightMain_CANCEL: ['取消匹配', 'Cancel'],
  ui_UIID_FightMain_SM_S: ['协同模式\n', 'Co-op\n'],
  ui_UIID_FightMain_ST_S: ['剩余%s次', '%s left'],
  ui_UIID_FightMain_TIPS: ['游戏提示', 'Good to know'],
  ui_UIID_FightMain_TM_S: ['对战模式', 'Battle'],
  ui_UIID_FightMain_TIPS1: [
    '两株相同等级的相同植物可以合成更强的植物。',
    'Merge two equal plants of the same level into a stronger one.',
  ],
  ui_UIID_FightMain_TIPS2: ['正在寻找旗鼓相当的对手…', 'Looking for a worthy opponent...'],
  ui_UIID_FightMain_TIPS3: [
    '合成后的植物会随机变成卡组中的一种。',
    'A merged plant is a surprise: it can be any plant of your deck.',
  ],
  ui_UIID_FightMain_TIPS4: ['击败怪物可以获得能量。', 'Every monster you beat gives you energy.'],
  ui_UIID_FightMain_TIPS5: [
    '每次召唤植物，消耗的能量都会增加。',
    'Each call costs a little more energy than the one before.',
  ],
  ui_UIID_FightMain_TIPS6: [
    '点击卡组中的卡片，可以强化场上所有同类植物。',
    'Tap a card of your deck to make all plants of its kind stronger.',
  ],
  ui_UIID_FightMain_TIPS7: [
    '你击败的怪物会出现在对手的道路上。',
    "Monsters that you beat turn up on your opponent's path.",
  ],
  ui_UIID_FightMain_TIPS8: [
    '留一个空格，关键时刻能救急。',
    'Keep a free cell for the moment when you need it.',
  ],
  ui_UIID_FightMain_TIPS9: [
    '对付BOSS，高频小伤害和低频大伤害同样有效。',
    'A boss needs many small hits just as well as a few big ones.',
  ],
  ui_UIID_FightMain_TIPS10: [
    '减速和眩晕能为输出植物争取时间。',
    'Frost and stun give your shooters more time.',
  ],
  ui_UIID_FightMain_TIPS11: [
    '好的卡组需要进攻、守护和辅助搭配。',
    'A good deck mixes attack, guard and support.',
  ],
  ui_UIID_FightMain_TIPS12: [
    '怪物走远后，中毒依然会持续掉血。',
    'Poison keeps working after the monster has walked on.',
  ],
  ui_UIID_FightMain_TIPS13: [
    '别急着合成，植物越多，火力越密。',
    "Don't merge everything at once: more plants mean more shots.",
  ],
  ui_UIID_FightMain_TIPS14: [
    '向日葵能补充能量，越早召唤越划算。',
    'Sunny fills up your energy. Call her early.',
  ],
  ui_UIID_FightMain_TIPS15: [
    '暴击的伤害远高于普通攻击。',
    'Critical hits do far more damage than ordinary ones.',
  ],
  ui_UIID_FightMain_TIPS16: [
    '注意道路，怪物走到终点会扣掉一颗心。',
    'Watch the path: monsters that reach the end cost you a heart.',
  ],
  ui_UIID_FightMain_TIPS17: ['表情是用来开心的，友善一点哦！', 'Emojis are for fun. Be nice!'],
  ui_UIID_FightMain_TIPS18: [
    '战场皮肤可以提升暴击伤害。',
    'Battlefield skins raise your critical damage.',
  ],
  ui_UIID_FightMain_TIPS19: [
    '输了也没关系，换一株植物再来！',
    'Lost a game? Swap one plant and try again.',
  ],
  ui_load_tip1: ['相同的植物可以合成更强的植物。', 'Two equal plants make a stronger one.'],
  ui_load_tip2: ['收集卡片，让植物升级。', 'Collect cards to level up your plants.'],
  ui_load_tip3: ['睡觉的时候，宝箱也在悄悄解锁。', 'Chests open even while you sleep.'],
  ui_load_tip4: [
    '每天逛逛商店，有一件商品是免费的。',
    'Look into the daily shop: one offer is free.',
  ],
  ui_load_tip5: ['好友之间每天可以互赠友情点。', 'Friends can send each other friend points.'],
  ui_load_tip6: ['奖杯越多，解锁的玩法越多。', 'More trophies open up new features.'],
  ui_load_tip7: [
    '传说植物很稀有，但并非总是最佳选择。',
    'Legendary plants are rare, but not always the best choice.',
  ],
  ui_load_tip8: ['植物等级在所有模式中都有效。', "A plant's level counts in every game mode."],
  ui_load_tip9: ['协同作战可以积攒协同宝箱。', 'Co-op games fill your card chest.'],
  ui_load_tip10: ['点击植物可以查看它的技能。', 'Tap a plant to read what it does.'],
  ui_load_tip11: ['仙人掌其实比看上去友善得多。', 'Cacti are much friendlier than they look.'],
  ui_load_tip12: ['玩家等级会强化所有植物。', 'Your player level strengthens all your plants.'],
  ui_load_tip13: ['可以保存多套卡组，随时切换。', 'Save several decks and switch between them.'],
  ui_load_tip14: ['别忘了领取奖杯之路的奖励。', 'Rewards of the trophy road are waiting for you.'],
  ui_load_tip15: ['公会成员一起建设，全员获得加成。', 'Guild members build bonuses for everyone.'],
  ui_load_tip16: ['植物进化后技能更强。', 'Evolved plants have a better skill.'],
  ui_load_tip17: [
    '邮件会过期，请及时领取附件。',
    'Old mails are deleted. Take your gifts in time.',
  ],
  ui_load_tip18: [
    '幸运转盘会记住你的坏运气，并加倍补偿。',
    'The lucky wheel remembers your bad luck and makes up for it.',
  ],
  ui_load_tip19: [
    '番茄其实是水果，别告诉蔬菜们。',
    "Tomatoes are a fruit. Don't tell the vegetables.",
  ],
  ui_load_tip20: ['金币不够？去探险看看吧。', 'Short on gold? Try the expedition.'],
  ui_load_tip21: [
    '在个人资料里可以更换头像和相框。',
    'Change your face and frame in your profile.',
  ],
  ui_load_tip22: ['适当休息，更有精神。', 'A short break now and then is good for you, too.'],
  ui_load_tip23: ['谢谢你守护这座花园！', 'Thank you for looking after the garden!'],
} satisfies ViewTexts;
