import { BuffType } from '../../src/dataEnum/FightSkillEnum';
import { type BuffScript, type SkillScript, UnitType } from '../../src/dataEnum/scriptArguments';
import { AttrVOCodeType as Code } from '../../src/proto/codes';
import type { Cast, Monster } from '../../src/rules/waves';
import {
  cantShoot,
  changes,
  leavesOthers,
  recovers,
  refusesBuffs,
  stands,
  tellsItsDeath,
  walksIn,
  wastes,
} from './skills/buffScripts';
import {
  ALL,
  allPlants,
  blessing,
  byServer,
  type Course,
  curse,
  every,
  itself,
  monstersWithin,
  type Skill,
  state,
} from './skills/rows';
import { gives, heals, sendsFor, shakesOff, tricks } from './skills/skillScripts';

const { SMALL, BIG, BOSS, GIANT } = UnitType;

/** What the server needs to know to send a monster. */
export interface MonsterKind extends Monster {
  type: UnitType;
  /** The factor on the HP of a monster of size 1; for a boss, on those of the round's boss. */
  hp: number;
  /** Milliseconds for the whole path. */
  walk: number;
  /** The share of damage that it ignores. */
  armour: number;
  skills: Skill[];
  /** The factor on the energy for its size. */
  energy?: number;
  /** How many appear at once. */
  group?: number;
  /** It splits into two of these when it dies. */
  splits?: MonsterKind;
  /** It rises again once, with this share of its HP and without energy. */
  rises?: number;
  /** At the end of the path it steals the price of a call. */
  steals?: true;
  /** The less HP it has left, the faster it moves. */
  rages?: true;
}

type Traits = Partial<MonsterKind> & { seconds: number };

const monster = (bid: number, type: UnitType, { seconds, ...traits }: Traits): MonsterKind => ({
  bid,
  type,
  size: 1,
  hp: 1,
  walk: 1000 * seconds,
  armour: 0,
  skills: [],
  ...traits,
});

/** A state that it has from the start. */
const born = (bid: number, scripts: BuffScript[], course: Course = {}) => {
  const nature = blessing(bid, 0, scripts, { again: 'stays', ...course });
  return every(bid, 5000, itself, [gives(nature)], { fcd1: 1 });
};
/** An effect on this many plants, announced by a visible and audible cast. */
const casts = (bid: number, time: number, count: number, script: SkillScript[], sound = 'spell') =>
  byServer(bid, time, count, script, {
    magic_res: [[0, '15001']],
    warning_res: [[0, '15002']],
    sound,
  });

/** A trick by the server, which steals, swaps or changes plants. */
const plays = (bid: number, time: number, count: number, trick: Parameters<typeof tricks>[0]) =>
  byServer(bid, time, count, [tricks(trick)], {
    magic_res: [[0, '15001']],
    warning_res: [[0, '15004']],
  });

const slowsShots = (bid: number, time: number, share: number, look = '12006') =>
  curse(bid, time, [changes(Code.ASPD_PER, -share)], { look });
const stuns = (bid: number, time: number) => curse(bid, time, [cantShoot()], { look: '12014' });

const bug = monster(2001, SMALL, { from: 1, seconds: 26 });
const ghost = monster(2002, SMALL, {
  from: 1,
  seconds: 26,
  hp: 0.8,
  skills: [born(6002, [changes(Code.DODGE, 0.25)])],
});
const bat = monster(2003, SMALL, { from: 1, seconds: 17, size: 0.8, hp: 0.45 });
const spider = monster(2004, SMALL, {
  from: 3,
  seconds: 28,
  size: 1.2,
  hp: 1.1,
  skills: [casts(6004, 6000, 1, [gives(stuns(6004, 1500))])],
});
const crab = monster(2005, SMALL, { from: 1, seconds: 28, hp: 0.75, armour: 0.3 });
/** Disappears now and then. */
const alien = monster(2006, SMALL, {
  from: 2,
  seconds: 26,
  size: 1.1,
  hp: 0.8,
  skills: [every(6006, 4000, itself, [gives(blessing(6006, 1200, [changes(Code.DODGE, 0.8)]))])],
});
const snail = monster(2007, BIG, { from: 1, seconds: 42, size: 2.4, hp: 2.8 });
const beetle = monster(2008, SMALL, { from: 2, seconds: 26, size: 1.2, hp: 0.65, armour: 0.5 });
const scorpion = monster(2009, SMALL, {
  from: 3,
  seconds: 26,
  size: 1.2,
  hp: 1.1,
  skills: [casts(6009, 5000, 2, [gives(slowsShots(6009, 3000, 0.3))], 'freeze')],
});
const rat = monster(2010, SMALL, { from: 1, seconds: 18, hp: 0.6, energy: 2 });
const littleJelly = monster(2012, SMALL, { seconds: 22, size: 0.25, hp: 0.3 });
const jellyfish = monster(2011, SMALL, {
  from: 2,
  seconds: 28,
  size: 1.5,
  hp: 1.1,
  skills: [born(6011, [leavesOthers()])],
  splits: littleJelly,
});
const mosquitoes = monster(2013, SMALL, { from: 1, seconds: 20, size: 0.35, hp: 0.3, group: 3 });
const thickSkin = (bid: number) => born(bid, [refusesBuffs()], { look: '12007' });
const hedgehog = monster(2014, SMALL, {
  from: 2,
  seconds: 28,
  size: 1.1,
  skills: [thickSkin(6014)],
});
const turtle = monster(2015, BIG, {
  from: 4,
  seconds: 46,
  size: 2.4,
  hp: 1.9,
  armour: 0.35,
  skills: [thickSkin(6015)],
});
/** Hops and rests. */
const frog = monster(2016, SMALL, {
  from: 1,
  seconds: 14,
  hp: 0.9,
  skills: [every(6016, 2000, itself, [gives(state(6016, 1000, [stands()]))])],
});
const skunk = monster(2017, SMALL, {
  from: 4,
  seconds: 28,
  size: 1.3,
  skills: [every(6017, 2000, allPlants, [gives(slowsShots(6017, 2500, 0.08, '12021'))])],
});
/** Speeds up nearby monsters. */
const honeybee = monster(2018, SMALL, {
  from: 3,
  seconds: 24,
  size: 1.2,
  hp: 0.8,
  skills: [
    every(6018, 1000, monstersWithin(150), [
      gives(blessing(6018, 1500, [changes(Code.FROZEN, -0.3)], { look: '12009' })),
    ]),
  ],
});
/** Melts. */
const snowman = monster(2019, SMALL, {
  from: 2,
  seconds: 30,
  size: 1.2,
  hp: 2,
  skills: [born(6019, [wastes([SMALL, 0.04], [BIG, 0.04])], { every: 1000 })],
});
const goose = monster(2020, SMALL, {
  from: 4,
  seconds: 28,
  size: 1.3,
  hp: 0.9,
  skills: [
    every(6020, 2000, monstersWithin(150), [heals([SMALL, 0.06], [BIG, 0.03])], {
      warning_res: [[0, '15005']],
    }),
  ],
});
const robot = monster(2021, BIG, { from: 3, seconds: 34, size: 2.6, hp: 2.7, armour: 0.15 });
const raccoon = monster(2022, SMALL, { from: 2, seconds: 22, steals: true });
const zombie = monster(2023, SMALL, {
  from: 3,
  seconds: 30,
  size: 1.5,
  skills: [born(6023, [tellsItsDeath()])],
  rises: 0.4,
});
const clown = monster(2024, SMALL, {
  from: 4,
  seconds: 24,
  size: 1.3,
  skills: [plays(6024, 7000, 2, 'swap')],
});
const elephant = monster(2025, BIG, { from: 4, seconds: 48, size: 3.4, hp: 4 });

const gobbo = monster(2101, BOSS, {
  seconds: 40,
  skills: [plays(6101, 9000, 1, 'steal')],
});
const ogg = monster(2102, BOSS, {
  seconds: 42,
  hp: 1.1,
  skills: [casts(6102, 8000, 3, [gives(stuns(6102, 3000))])],
});
const sneezy = monster(2103, BOSS, {
  seconds: 40,
  hp: 1.1,
  skills: [plays(6103, 9000, 1, 'change')],
});
const ink = slowsShots(6104, 4000, 0.3, '12025');
const octo = monster(2104, BOSS, {
  seconds: 42,
  skills: [
    casts(6104, 10000, ALL, [gives(ink)]),
    plays(6114, 11000, 2, 'swap'),
    every(6124, 9000, itself, [
      gives(
        blessing(6124, 100, [recovers([BOSS, 0.05], [GIANT, 0.03])], { once: true, look: '12011' }),
      ),
    ]),
  ],
});
const rex = monster(2105, BOSS, {
  seconds: 46,
  hp: 0.9,
  skills: [
    every(6105, 7000, itself, [gives(blessing(6105, 2000, [walksIn(20000)], { look: '12017' }))]),
    every(6115, 6000, itself, [shakesOff(BuffType.DE)], { magic_res: [[0, '15001']] }),
  ],
  rages: true,
});
const mammoth = monster(2106, GIANT, {
  seconds: 55,
  hp: 1.8,
  armour: 0.25,
  skills: [thickSkin(6106)],
});
const gorilla = monster(2107, GIANT, {
  seconds: 46,
  skills: [casts(6107, 7000, 4, [gives(stuns(6107, 2500))])],
});
const kraken = monster(2108, GIANT, {
  seconds: 52,
  hp: 0.9,
  skills: [
    every(6108, 8000, itself, [sendsFor(littleJelly.bid, 2)], { magic_res: [[0, '15001']] }),
    casts(6118, 12000, ALL, [gives(ink)]),
  ],
});

/** The monsters that the server can send: for each mode, `src/rules/waves` selects some of them. */
export const cast: Cast<MonsterKind> = {
  kinds: [
    bug,
    ghost,
    bat,
    spider,
    crab,
    alien,
    snail,
    beetle,
    scorpion,
    rat,
    jellyfish,
    littleJelly,
    mosquitoes,
    hedgehog,
    turtle,
    frog,
    skunk,
    honeybee,
    snowman,
    goose,
    robot,
    raccoon,
    zombie,
    clown,
    elephant,
  ],
  bosses: [gobbo, ogg, sneezy, octo, rex],
  giants: [mammoth, gorilla, kraken],
};
