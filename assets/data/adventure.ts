import type { Data, DataFiles } from '../../src/dataEnum/tables';
import { CHUNK_HEIGHT, grounds, PER_CHUNK, stonesFrom, stopAt } from './adventureWay';
import { battlefields, type Point } from './battlefields';
import { numbered, round, series } from './curve';

const LEVELS = 40;
/** The path crosses five landscapes: meadow, beach, snow, autumn and night. */
const PER_GROUND = LEVELS / 5;
/** Every fifth level has a boss, followed by a box. */
const STAGE = 5;

export const RiskEData: Data<'RiskEData'> = {
  /** What may help after a defeat, by the jump that leads there. */
  RiskLoseEData: {
    1: { name: 'risk_lose1', bid: 'plants', jump: 2 },
    2: { name: 'risk_lose2', bid: 'chests', jump: 12 },
    3: { name: 'risk_lose3', bid: 'shop', jump: 1 },
  },
  RiskMainEData: numbered(1, LEVELS, (level) => {
    const isBoss = level % STAGE === 0;
    return {
      is_boss: isBoss ? 1 : 0,
      score_lock: level === 1 ? 0 : round(12 * level ** 1.5),
      score_show: round(15 * level ** 1.5),
      ...(isBoss && { drop_view: [[1001 + Math.min(3, Math.floor(level / 12)), 1]] }),
      hp_max: 3,
      // The last level of each landscape lies beyond the river, in the next one.
      bg_res: Math.min(LEVELS / PER_GROUND, Math.floor(level / PER_GROUND) + 1),
      hide_line: 0,
    };
  }),
};

const CHUNKS_PER_GROUND = PER_GROUND / PER_CHUNK;
const groundOf = (chunk: number) =>
  `ui/images/risk/${grounds[Math.floor(chunk / CHUNKS_PER_GROUND)]}${1 + (chunk % CHUNKS_PER_GROUND)}`;

const CHEST = 170;
const HIGHER = 48;

/**
 * A boss's chest is next to the boss, where the screen has room for it. If that is above the
 * previous level, whose button needs the space, the chest is placed higher.
 */
function chestAt(place: number): Point {
  const { x, y } = stopAt(place);
  const chest = x > 100 ? x - CHEST : x + CHEST;
  const isAbove = Math.abs(chest - stopAt(place - 1).x) < CHEST;
  return { x: chest, y: isAbove ? y + HIGHER : y };
}

function chunk(index: number): DataFiles['RiskMainEData']['info'][number] {
  const levels = series(0, PER_CHUNK - 1, (place) => ({
    level: index * PER_CHUNK + place + 1,
    place,
    ...stopAt(place),
  }));
  return {
    index,
    url: groundOf(index),
    height: CHUNK_HEIGHT,
    x: 0,
    icons: levels.map(({ level, x, y }) => ({ name: String(level), x, y })),
    // The last stones lead on to the next chunk, the first ones come from the previous one.
    paths: series(-1, PER_CHUNK - 1, stonesFrom)
      .flat()
      .filter(({ y }) => Math.abs(y) < CHUNK_HEIGHT / 2)
      .map((stone) => ({ ...stone, width: 16, height: 16, angle: 0 })),
    rewards: levels
      .filter(({ level }) => level % STAGE === 0)
      .map(({ level, place }) => ({ name: String(level), ...chestAt(place) })),
  };
}

const chunks = series(0, LEVELS / PER_CHUNK - 1, chunk);

export const RiskMainEData: Data<'RiskMainEData'> = {
  // One more entry than there are levels, for the time after the last win.
  indices: numbered(1, LEVELS + 1, (level) =>
    Math.min(chunks.length - 1, Math.floor((level - 1) / PER_CHUNK)),
  ),
  info: chunks,
  offsetY: chunks.map((_, i) => (i + 1) * CHUNK_HEIGHT),
};

export const RiskLevelEData: Data<'RiskLevelEData'> = Object.fromEntries(
  battlefields.map((layout, i) => [i + 1, layout]),
);
