/*
 * Plays series of battles and condenses their outcomes into findings: a line of text with the
 * limits its figures must keep. Each generator builds matches whose seeds count up from 0, awaits
 * their outcomes from `play` and yields its findings one by one, so the caller can print each
 * before the next series starts. Fighter 0 is on the client's own side, and `wins` counts only
 * that side, so whoever a limit is about must come first in the match. A broken limit doesn't stop
 * anything here; the caller judges it.
 */
import { RiskEData } from '../../assets/data/adventure';
import { beginner, strengths } from '../../assets/data/computerPlayers';
import { numbersOf, plantId, plantNumber, plants } from '../../assets/data/plants';
import { UnionEData } from '../../assets/data/union';
import { deckOfStrength, strengthAt } from '../../server/battle/neighbours';
import { usualScore } from '../../server/features/events/DungeonWeek';
import { CliModIndex } from '../../src/dataEnum/ModEDataEnum';
import { ATTR_RATIO, MatchType } from '../../src/proto/codes';
import { openFrom } from '../../src/rules/openFrom';
import { random as randomOf } from '../../test/game/random';
import type { Fighter, Match } from './Arena';
import { someDeck, someQualities } from './decks';
import {
  atLeast,
  atMost,
  type Finding,
  type Limit,
  mean,
  median,
  quantile,
  share,
  spread,
  within,
} from './figures';
import type { Habits } from './Person';
import type { Outcome } from './Watch';

/**
 * The outcomes must come in the order of the matches: `choice` finds the decks of an outcome by
 * its index.
 */
type Play = (matches: readonly Match[]) => Promise<Outcome[]>;
/** Yields the lines of the report. */
type Experiment = (count: number, play: Play) => AsyncGenerator<Finding>;

/**
 * The lowest of the three strengths that `duel` gives to equal players.
 */
const middling = strengths[2];
/**
 * Merges every pair from this many plants on. Half of these players are fast; slow ones have no
 * time for it.
 */
const merger = (mergesFrom: number, seed: number): Habits => ({
  pause: seed % 2 === 0 ? 700 : 1200,
  mergesFrom,
});
const starters = [1, 2, 3, 4, 5].map((number) => ({ bid: plantId(number), evolved: 0 }));

const found = (text: string, ...limits: Limit[]): Finding => ({ text, limits });
/**
 * The index often serves as the seed, so two series of the same length use the same random numbers
 * and differ only in what the experiment varies.
 */
const many = <T>(count: number, make: (i: number) => T): T[] =>
  Array.from({ length: count }, (_, i) => make(i));
const secondsOf = (outcomes: readonly Outcome[]) => outcomes.map(({ seconds }) => seconds);
/**
 * A battle in which no monster got that far counts as infinitely late. Leaving it out would make a
 * dull opening look lively.
 */
const cornersOf = (outcomes: readonly Outcome[]) =>
  outcomes.map(({ corner = Number.POSITIVE_INFINITY }) => corner);
/** There is something to do within the first minute. */
const opensWithin = (most: number, outcomes: readonly Outcome[]) =>
  atMost('corner after', median(cornersOf(outcomes)), most);

/**
 * The first 90 seconds must be lively for both: players who act as soon as they can, and those who
 * take their time.
 */
const paces = { quick: strengths[4], calm: middling } as const;

/**
 * How lively the first 90 seconds are. Players who take their time have energy left; the others
 * must have enough.
 */
function openingOf(pace: keyof typeof paces, where: string, outcomes: readonly Outcome[]): Finding {
  // Puts the half-second samples of all battles together, so a battle that ended early weighs less
  // than one that lasted through the opening.
  const crowd = outcomes.flatMap((outcome) => outcome.crowd);
  const walked = share(crowd.map((count) => count > 0));
  // Rounded to one decimal before it is compared with its limit: an average of 2.84 counts as 2.8.
  const monsters = Math.round(10 * mean(crowd)) / 10;
  const waits = outcomes.flatMap(({ callWaits }) => callWaits);
  // A side that kept all its hearts has no time here; infinity keeps it in the total without
  // counting as hurt.
  const hurt = share(outcomes.map(({ hurt: time = Number.POSITIVE_INFINITY }) => time < 50));
  // The limit for call waits applies to quick players only, as calm ones let energy pile up by
  // acting late.
  return found(
    `${pace} player ${where}: a monster passes the corner after ${spread(cornersOf(outcomes))} s; ${monsters} walk on the player's own path, which is empty ${100 - walked} % of the time; a call is too dear for ${spread(waits)} s; ${hurt} % lose a heart within 50 s`,
    opensWithin(20, outcomes),
    atLeast('time with monsters in %', walked, 90),
    atLeast('monsters', monsters, 2.8),
    ...(pace === 'quick' ? [atMost('9 of 10 waits for a call', quantile(waits, 0.9), 5)] : []),
    atMost('hearts lost early in %', hurt, 15),
  );
}
/** The number killed on each side, on average. */
const bossesOf = (outcomes: readonly Outcome[]) =>
  mean(outcomes.flatMap(({ bosses }) => bosses)).toFixed(1);
/** In percent. */
const wins = (outcomes: readonly Outcome[]) =>
  share(outcomes.map(({ winners }) => winners.includes(0)));

/** The trophies after two months. */
const RICH = 1950;

type Player = NonNullable<Fighter['skill']>;

/**
 * The first entry of each pair is for the client's own side. Only there may the skill be
 * undefined, for a fighter who does nothing.
 */
interface Pairing {
  levels: readonly [number, number];
  skills?: readonly [Player | undefined, Player];
}

/** A versus match between decks of the same qualities. */
function duel(seed: number, { levels, skills }: Pairing): Match {
  // One generator serves the qualities and then both decks, so the order of these calls decides
  // which plants a seed yields.
  const random = randomOf(seed);
  const qualities = someQualities(random);
  // Better players are as frequent as average ones.
  const equal = strengths[2 + (seed % 3)] ?? middling;
  // Both decks share the qualities, but their plants are drawn separately and usually differ.
  const [own, other] = levels.map((level) => someDeck(qualities, level, random));
  // Without `skills`, both sides play equally well: seed 4 gives both `strengths[2 + 4 % 3]`,
  // which is `strengths[3]`. An undefined skill within a given pair stays undefined, since only
  // the whole pair is replaced.
  const [ownSkill, otherSkill] = skills ?? [equal, equal];
  const fighters = [
    { deck: own ?? [], skill: ownSkill },
    { deck: other ?? [], skill: otherSkill },
  ] as const;
  return { seed, battle: 'versus', fighters };
}

const duels = (count: number, pairing: Pairing): Match[] =>
  many(count, (seed) => duel(seed, pairing));

async function* length(count: number, play: Play) {
  for (const level of [1, 6, 12]) {
    const outcomes = await play(duels(count, { levels: [level, level] }));
    const seconds = secondsOf(outcomes);
    // Side 0 is a valid answer, so this must compare with undefined; a test for truth would drop
    // each battle in which the own side was hit first.
    const hit = outcomes.filter(({ firstHit }) => firstHit !== undefined);
    // How often the side that was hit first still won. The default only satisfies the type, as
    // battles without a hit are already gone.
    const turned = share(hit.map(({ firstHit = 0, winners }) => winners.includes(firstHit)));
    const fitting = share(seconds.map((each) => each >= 180 && each <= 300));
    const own = wins(outcomes);
    yield found(
      `equal decks of level ${level} fight for ${spread(seconds)} s, ${fitting} % of them for 3 to 5 minutes; the first to lose a heart wins ${turned} %, the client's own side ${own} %; each kills ${bossesOf(outcomes)} bosses`,
      atLeast('3 to 5 minutes in %', fitting, 80),
    );
  }
}

/** Players who merge as soon as they can: must they ever wait, and does it make them lose? */
async function* moves(count: number, play: Play) {
  for (const level of [1, 6, 12]) {
    const outcomes = await play(
      many(count, (seed) => {
        // Both get the same seed and therefore the same pause, 700 ms for seed 4 and 1200 ms for
        // seed 5. Only the number of plants from which they merge differs.
        const skills = [merger(7, seed), merger(15, seed)] as const;
        return duel(seed, { levels: [level, level], skills });
      }),
    );
    // The longest wait of the own side, the early merger, in each battle. The quantile below is
    // therefore about battles, not about single waits.
    const waits = outcomes.map(({ waits: [own = 0] }) => own);
    const won = wins(outcomes);
    yield found(
      `players who merge early with plants of level ${level} are without a move for ${spread(waits)} s at most, and beat patient ones in ${won} % of the battles`,
      atMost('9 of 10 waits', quantile(waits, 0.9), 5),
      within('wins in %', won, 40, 60),
    );
  }
}

async function* idle(count: number, play: Play) {
  // The idle player must be the first: the client's own side is the only one that may do nothing.
  const skills = [undefined, middling] as const;
  const outcomes = await play(duels(count, { levels: [1, 1], skills }));
  const won = wins(outcomes);
  const seconds = secondsOf(outcomes);
  yield found(
    `a player who does nothing wins ${won} % of the battles, which last ${spread(seconds)} s`,
    atMost('wins in %', won, 0),
    within('seconds', median(seconds), 80, 100),
  );
}

/** With a third of the matches, chance alone often takes one of these shares out of its limits. */
const TIMES = 3;

async function* levels(count: number, play: Play) {
  for (const [better, worse, least, most] of [
    [6, 3, 75, 90],
    [4, 2, 75, 90],
    [2, 1, 60, 90],
    [12, 6, 75, 90],
  ] as const) {
    // The better level comes first, because `wins` looks at side 0. A count of 100 means 300
    // battles for each pair of levels.
    const won = wins(await play(duels(TIMES * count, { levels: [better, worse] })));
    yield found(
      `level ${better} beats level ${worse} in ${won} %`,
      within('wins in %', won, least, most),
    );
  }
}

async function* skills(count: number, play: Play) {
  // Compares each strength with the next one up; the last has none above it and is left out. Index
  // 0 gives the line "player 2 beats player 1".
  for (const [i, weaker] of strengths.slice(0, -1).entries()) {
    const better = strengths[i + 1] ?? weaker;
    const won = wins(await play(duels(count, { levels: [5, 5], skills: [better, weaker] })));
    yield found(
      `player ${i + 2} beats player ${i + 1} in ${won} %`,
      within('wins in %', won, 60, 90),
    );
  }
}

/** With fewer decks per plant, chance alone makes one win twice as often as another. */
const DECKS = 3;

/** The share of winning decks for each plant, from `DECKS` times `count` decks on average. */
async function* choice(count: number, play: Play) {
  // A match has two decks of five different plants, so it adds ten results. With 40 plants and a
  // count of 100, 1200 matches would give 12000 results, 300 for each plant on average.
  const matches = duels((DECKS * count * plants.length) / 10, { levels: [5, 5] });
  const outcomes = await play(matches);
  /** Indexed by the plant's number, from 1 on. */
  const results = Array.from({ length: plants.length + 1 }, (): boolean[] => []);
  for (const [i, { fighters }] of matches.entries()) {
    for (const [place, fighter] of fighters.entries()) {
      const hasWon = outcomes[i]?.winners.includes(place) ?? false;
      // The result of a deck counts for all five of its plants, whatever each contributed.
      for (const { bid } of fighter?.deck ?? []) results[plantNumber(bid)]?.push(hasWon);
    }
  }
  // Plants are compared only within their quality, as better ones may well win more.
  for (const quality of [1, 2, 3, 4]) {
    const rows = numbersOf(quality).map((number) => ({
      number,
      won: share(results[number] ?? []),
    }));
    rows.sort((a, b) => b.won - a.won);
    // Needs the rows sorted from best to worst. If the worst plant never won, the divisor is 1
    // instead of 0: a best plant with 40 % then gives 40, far above the limit.
    const most = (rows[0]?.won ?? 0) / (rows.at(-1)?.won || 1);
    yield found(
      `quality ${quality}: ${rows.map(({ number, won }) => `plant ${number} ${won} %`).join(', ')}`,
      atMost('wins of the best plant to those of the worst', Math.round(100 * most) / 100, 2),
    );
  }
}

async function* beginners(count: number, play: Play) {
  // All matches share these fighters; only the seed makes the battles differ.
  const fighters = [
    { deck: starters, skill: strengths[0] },
    { deck: starters, skill: beginner },
  ] as const;
  const outcomes = await play(many(count, (seed) => ({ seed, battle: 'versus', fighters })));
  const won = wins(outcomes);
  yield found(
    `a new player wins ${won} % of the first battles, which last ${spread(secondsOf(outcomes))} s`,
    atLeast('wins in %', won, 80),
  );
}

/** With a new player's plants, after a week and after two months. */
async function* opening(count: number, play: Play) {
  for (const trophies of [0, 470, RICH]) {
    const strength = strengthAt(trophies);
    for (const pace of ['quick', 'calm'] as const) {
      const skill = paces[pace];
      const outcomes = await play(
        many(count, (seed) => {
          // Shared by both fighters. A generator of its own with the same seed would give each the
          // same random numbers.
          const random = randomOf(seed);
          const fighter = () => ({ deck: deckOfStrength(strength, random), skill });
          // Stops after 90 seconds, when `Watch` no longer samples the opening either, which saves
          // calculating the rest of the fight.
          return { seed, battle: 'versus', fighters: [fighter(), fighter()], seconds: 90 };
        }),
      );
      yield openingOf(pace, `with ${trophies} trophies`, outcomes);
    }
  }
}

async function* coop(count: number, play: Play) {
  for (const level of [1, 6, 12]) {
    // Takes the decks and seeds of versus matches and changes only the mode.
    const outcomes = await play(
      duels(count, { levels: [level, level], skills: [middling, middling] }).map((match) => ({
        ...match,
        battle: 'coop',
      })),
    );
    const rounds = outcomes.map(({ round }) => round);
    const seconds = secondsOf(outcomes);
    yield found(
      `plants of level ${level} reach round ${spread(rounds)}, in ${spread(seconds)} s, and each player kills ${bossesOf(outcomes)} bosses; a monster passes the corner after ${spread(cornersOf(outcomes))} s`,
      within('seconds', median(seconds), 240, 300),
      opensWithin(30, outcomes),
    );
  }
}

/** With the plants that players have when the level opens, and with much better ones. */
async function* adventures(count: number, play: Play) {
  const first = openFrom[CliModIndex.RISK] ?? 0;
  for (const level of [1, 5, 10, 20, 30, 40]) {
    // The level may ask for fewer trophies than adventures as a whole; the higher number decides.
    // If they open at 200 and the level at 150, the decks are those of 200.
    const trophies = Math.max(first, RiskEData.RiskMainEData?.[level]?.score_lock ?? 0);
    const matches = (strength: number, skill: Player) =>
      many(count, (seed) => {
        // The deck depends on strength and seed but not on the skill, so calm and quick players
        // are measured with the same random numbers.
        const deck = deckOfStrength(strength, randomOf(seed));
        return { seed, battle: level, fighters: [{ deck, skill }] as const };
      });
    for (const pace of ['calm', 'quick'] as const) {
      const outcomes = await play(matches(strengthAt(trophies), paces[pace]));
      const passed = wins(outcomes);
      yield found(
        `level ${level}: ${passed} % of ${pace} players pass, in ${spread(secondsOf(outcomes))} s`,
        within('pass in %', passed, 50, 100),
      );
      // These battles run to their end, but crowd, hearts and call waits are recorded only during
      // the first 90 seconds, so the limits of the opening still fit.
      yield openingOf(pace, `in level ${level}`, outcomes);
    }
    // Only levels 1, 5 and 10 are also played with the much better plants.
    if (level > 10) continue;
    const seconds = secondsOf(await play(matches(strengthAt(RICH), paces.quick)));
    yield found(
      `level ${level}: takes ${spread(seconds)} s with plants as at ${RICH} trophies`,
      atMost('seconds', median(seconds), 90),
    );
  }
}

/** Fast or calm, players must fit in among the neighbours in the week's ranking. */
async function* dungeon(count: number, play: Play) {
  for (const trophies of [470, RICH]) {
    for (const pace of ['quick', 'calm'] as const) {
      // The return type keeps 'dungeon' a literal; without it the mode would widen to string and
      // `play` would not accept the matches.
      const matches = many(count, (seed): Match => {
        const deck = deckOfStrength(strengthAt(trophies), randomOf(seed));
        return { seed, battle: 'dungeon', fighters: [{ deck, skill: paces[pace] }] };
      });
      const { ratio = 0 } = UnionEData.UnionDungEData?.[MatchType.BATTLE_TYPE_CHAIN] ?? {};
      // Turns damage into points: with a ratio of half `ATTR_RATIO`, 1000 damage scores 500.
      const scores = (await play(matches)).map(({ damage }) => (damage * ratio) / ATTR_RATIO);
      // Rounded to one decimal: a median of 900 against a usual score of 600 gives 1.5.
      const times = Math.round((10 * median(scores)) / usualScore(trophies)) / 10;
      yield found(
        `${pace} players with ${trophies} trophies score ${spread(scores)} points, ${times} times as many as a neighbour`,
        within('times', times, 0.5, 2),
      );
    }
  }
}

/**
 * The keys are the names accepted on the command line and printed before each finding. Their order
 * is the order in which the experiments run.
 */
export const experiments: Record<string, Experiment> = {
  length,
  moves,
  idle,
  levels,
  skills,
  beginners,
  opening,
  coop,
  adventures,
  dungeon,
  choice,
};
