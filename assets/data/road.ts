import { EVOLUTION_KEY } from '../../src/dataEnum/FossilEnum';
import { series } from './curve';
import { FRAGMENT } from './gems';
import { LevelEData } from './LevelEData';
import { plantId } from './plants';
import {
  COMMON,
  cards,
  DIAMONDS,
  EPIC,
  GOLD,
  GOLD_KEYS,
  LEGENDARY,
  of,
  type Prize,
  RARE,
  SILVER_KEYS,
} from './prizes';

/** A step of the season's road. */
export interface RoadStep {
  /** Counts from 1. */
  readonly id: number;
  /** The trophies needed for it. */
  readonly score: number;
  /** The tier that begins here, or 0. */
  readonly tier: number;
  readonly prize: Prize;
  /** VIPs get the same again. */
  readonly isDoubled: boolean;
}

/** The rewards of the first hour. */
const first: readonly Prize[] = [
  of(plantId(5), 3),
  of(GOLD, 200),
  of(plantId(3), 2),
  of(plantId(2), 4),
  of(plantId(7), 1),
  of(GOLD, 300),
  of(plantId(4), 6),
  of(DIAMONDS, 20),
  of(plantId(3), 5),
  of(SILVER_KEYS, 1),
  of(plantId(6), 4),
  of(DIAMONDS, 30),
];

/** After that, these repeat. */
const later: readonly Prize[] = [
  of(GOLD, 300),
  cards(COMMON, 20),
  of(DIAMONDS, 20),
  of(SILVER_KEYS, 1),
  of(EVOLUTION_KEY, 2),
  cards(RARE, 10),
  of(GOLD, 500),
  of(FRAGMENT, 15),
  cards(EPIC, 4),
  of(GOLD_KEYS, 1),
  of(DIAMONDS, 30),
  cards(LEGENDARY, 1),
];

/** Gold and most cards increase with the trophies. */
function grown({ item, quality = LEGENDARY, count }: Prize, score: number): Prize {
  const growth = 1 + score / 1500;
  if (item === GOLD) return { item, count: 10 * Math.round((count * growth) / 10) };
  if (item) return { item, count };
  return { quality, count: quality === LEGENDARY ? count : Math.round(count * growth) };
}

/** The start of a tier uses that tier's own trophies instead. */
const scores = [
  ...series(0, 11, (i) => 75 + 25 * i),
  ...series(1, 14, (i) => 350 + 50 * i),
  ...series(1, 46, (i) => 1050 + 100 * i),
];

const tiers = Object.values(LevelEData.LevelDuanEData ?? {});

/** The tier that begins after the previous step. */
const tierAt = (i: number) =>
  tiers.findLast(
    ({ condition }) => condition <= (scores[i] ?? 0) && condition > (scores[i - 1] ?? 0),
  );

const steps = scores.map((score, i): RoadStep => {
  const { id: tier = 0, condition = score } = tierAt(i) ?? {};
  const prize = first[i] ?? grown(later[(i - first.length) % later.length] ?? of(GOLD, 0), score);
  return { id: i + 1, score: condition, tier, prize, isDoubled: true };
});

/** Bubbles and frames, each on a step of its own below the floor, where claims are permanent. */
const adorned = [
  [500, 50302],
  [1100, 50202],
  [1800, 50303],
  [2500, 50203],
].map(([score = 0, item = 0], i): RoadStep => {
  return { id: 1001 + i, score, tier: 0, prize: of(item, 1), isDoubled: false };
});

export const roadSteps: readonly RoadStep[] = [...steps, ...adorned].sort(
  (a, b) => a.score - b.score,
);

/** The id to claim: each lane of each step has its own. */
export const laneId = ({ id }: RoadStep, lane: number): number => 10 * id + lane + 1;

/** At the end of a season, higher trophies drop to this number. */
export const SEASON_FLOOR = tiers.find(({ reset }) => reset > 0)?.reset ?? 0;
