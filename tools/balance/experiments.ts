import { beginner, type Skilled, strengths } from '../../assets/data/computerPlayers';
import { numbersOf, plantId, plantNumber, plants } from '../../assets/data/plants';
import { adventurePlantLevel } from '../../src/rules/waves';
import { random as randomOf } from '../../test/game/random';
import type { Match, Outcome } from './Arena';
import { someDeck, someQualities } from './decks';

type Play = (matches: readonly Match[]) => Promise<Outcome[]>;
/** Yields lines of the report. */
type Experiment = (count: number, play: Play) => AsyncGenerator<string>;

const middling = strengths[2];
const starters = [1, 2, 3, 4, 5].map((number) => ({ bid: plantId(number), evolved: 0 }));

const many = <T>(count: number, make: (i: number) => T): T[] =>
  Array.from({ length: count }, (_, i) => make(i));
const mean = (values: readonly number[]) =>
  values.reduce((sum, value) => sum + value, 0) / (values.length || 1);
const percent = (values: readonly boolean[]) => `${Math.round(100 * mean(values.map(Number)))} %`;
const quantile = (values: readonly number[], share: number) =>
  Math.round(values.toSorted((a, b) => a - b)[Math.floor(share * (values.length - 1))] ?? 0);
const spread = (values: readonly number[]) =>
  `${quantile(values, 0.5)} (${quantile(values, 0.1)} to ${quantile(values, 0.9)})`;
const secondsOf = (outcomes: readonly Outcome[]) => outcomes.map(({ seconds }) => seconds);
const wins = (outcomes: readonly Outcome[]) =>
  percent(outcomes.map(({ winners }) => winners.includes(0)));

interface Pairing {
  levels: readonly [number, number];
  skills?: readonly [Skilled | undefined, Skilled];
}

/** Versus matches between decks of the same qualities. */
const duels = (count: number, { levels, skills }: Pairing): Match[] =>
  many(count, (seed) => {
    const random = randomOf(seed);
    const qualities = someQualities(random);
    // Better players are as frequent as middling ones.
    const equal = strengths[2 + (seed % 3)] ?? middling;
    const [own, other] = levels.map((level) => someDeck(qualities, level, random));
    const [ownSkill, otherSkill] = skills ?? [equal, equal];
    const fighters = [
      { deck: own ?? [], skill: ownSkill },
      { deck: other ?? [], skill: otherSkill },
    ] as const;
    return { seed, battle: 'versus', fighters };
  });

async function* length(count: number, play: Play) {
  for (const level of [1, 6, 12]) {
    const outcomes = await play(duels(count, { levels: [level, level] }));
    const seconds = secondsOf(outcomes);
    const hit = outcomes.filter(({ firstHit }) => firstHit !== undefined);
    const turned = hit.map(({ firstHit = 0, winners }) => winners.includes(firstHit));
    const fitting = percent(seconds.map((each) => each >= 180 && each <= 300));
    yield `equals of level ${level} fight ${spread(seconds)} s, ${fitting} of them 3 to 5 minutes; who loses the first heart wins ${percent(turned)}; own side ${wins(outcomes)}`;
  }
}

async function* idle(count: number, play: Play) {
  const skills = [undefined, middling] as const;
  const outcomes = await play(duels(count, { levels: [1, 1], skills }));
  yield `who does nothing wins ${wins(outcomes)}, after ${spread(secondsOf(outcomes))} s`;
}

async function* levels(count: number, play: Play) {
  for (const pair of [
    [6, 3],
    [4, 2],
    [2, 1],
    [12, 6],
  ] as const) {
    yield `${pair.join(' against ')}: ${wins(await play(duels(count, { levels: pair })))}`;
  }
}

async function* skills(count: number, play: Play) {
  for (const [i, weaker] of strengths.slice(0, -1).entries()) {
    const better = strengths[i + 1] ?? weaker;
    const outcomes = await play(duels(count, { levels: [5, 5], skills: [better, weaker] }));
    yield `player ${i + 2} against ${i + 1}: ${wins(outcomes)}`;
  }
}

/** For each plant, the share of its decks that win: `count` decks for each on average. */
async function* choice(count: number, play: Play) {
  const matches = duels((count * plants.length) / 10, { levels: [5, 5] });
  const outcomes = await play(matches);
  /** At the index of a plant's number, from 1. */
  const results = Array.from({ length: plants.length + 1 }, (): boolean[] => []);
  for (const [i, { fighters }] of matches.entries()) {
    for (const [place, fighter] of fighters.entries()) {
      const hasWon = outcomes[i]?.winners.includes(place) ?? false;
      for (const { bid } of fighter?.deck ?? []) results[plantNumber(bid)]?.push(hasWon);
    }
  }
  for (const quality of [1, 2, 3, 4]) {
    const rows = numbersOf(quality).map((number) => ({ number, won: results[number] ?? [] }));
    rows.sort((a, b) => mean(b.won.map(Number)) - mean(a.won.map(Number)));
    yield `quality ${quality}: ${rows.map(({ number, won }) => `plant ${number} ${percent(won)}`).join(', ')}`;
  }
}

async function* beginners(count: number, play: Play) {
  const fighters = [
    { deck: starters, skill: strengths[0] },
    { deck: starters, skill: beginner },
  ] as const;
  const outcomes = await play(many(count, (seed) => ({ seed, battle: 'versus', fighters })));
  yield `a new player wins ${wins(outcomes)} of the first battles, after ${spread(secondsOf(outcomes))} s`;
}

async function* coop(count: number, play: Play) {
  for (const level of [1, 6, 12]) {
    const outcomes = await play(
      duels(count, { levels: [level, level], skills: [middling, middling] }).map((match) => ({
        ...match,
        battle: 'coop',
      })),
    );
    const rounds = outcomes.map(({ round }) => round);
    yield `plants of level ${level} come to round ${spread(rounds)}, in ${spread(secondsOf(outcomes))} s`;
  }
}

async function* adventures(count: number, play: Play) {
  for (const level of [1, 3, 5, 8, 10, 15, 20, 25, 30, 35, 40]) {
    const plantLevel = Math.round(adventurePlantLevel(level));
    const matches = duels(count, {
      levels: [plantLevel, plantLevel],
      skills: [middling, middling],
    });
    const outcomes = await play(
      matches.map(({ seed, fighters: [own] }) => ({ seed, battle: level, fighters: [own] })),
    );
    yield `level ${level} with plants of level ${plantLevel}: ${wins(outcomes)} pass, in ${spread(secondsOf(outcomes))} s`;
  }
}

export const experiments: Record<string, Experiment> = {
  length,
  idle,
  levels,
  skills,
  beginners,
  coop,
  adventures,
  choice,
};
