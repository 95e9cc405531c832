import type { Data, DataFiles } from '../../src/dataEnum/tables';
import { battlefields, type Point, pieces } from './battlefields';
import { numbered, round, series } from './curve';

const LEVELS = 40;
/** The way leads over five grounds: meadow, beach, snow, autumn and night. */
const PER_GROUND = LEVELS / 5;
/** Every so many levels a boss waits, and a box behind it. */
const STAGE = 5;

export const RiskEData: Data<'RiskEData'> = {
  RiskMainEData: numbered(1, LEVELS, (level) => {
    const isBoss = level % STAGE === 0;
    return {
      is_boss: isBoss ? 1 : 0,
      score_lock: level === 1 ? 0 : round(12 * level ** 1.5),
      score_show: round(15 * level ** 1.5),
      ...(isBoss && { drop_view: [[1001 + Math.min(3, Math.floor(level / 12)), 1]] }),
      hp_max: 3,
      bg_res: Math.ceil(level / PER_GROUND),
      hide_line: 0,
    };
  }),
};

const PER_CHUNK = 4;
const CHUNK_HEIGHT = 640;

/** The way goes up in bends; y counts from the chunk's middle. */
const stop = (place: number): Point => ({
  x: place % 2 === 0 ? -150 : 150,
  y: ((place + 0.5) / PER_CHUNK - 0.5) * CHUNK_HEIGHT,
});

function chunk(index: number): DataFiles['RiskMainEData']['info'][number] {
  const levels = series(0, PER_CHUNK - 1, (place) => ({
    level: index * PER_CHUNK + place + 1,
    ...stop(place),
  }));
  return {
    index,
    url: 'fight/maps/101/up_bg',
    height: CHUNK_HEIGHT,
    x: 0,
    icons: levels.map(({ level, x, y }) => ({ name: String(level), x, y })),
    // The last piece leads on to the next chunk.
    paths: pieces(series(0, PER_CHUNK, stop), 24),
    rewards: levels
      .filter(({ level }) => level % STAGE === 0)
      .map(({ level, x, y }) => ({ name: String(level), x: -x, y })),
  };
}

const chunks = series(0, LEVELS / PER_CHUNK - 1, chunk);

export const RiskMainEData: Data<'RiskMainEData'> = {
  // One entry more than levels: for the time after the last win.
  indices: numbered(1, LEVELS + 1, (level) =>
    Math.min(chunks.length - 1, Math.floor((level - 1) / PER_CHUNK)),
  ),
  info: chunks,
  offsetY: chunks.map((_, i) => (i + 1) * CHUNK_HEIGHT),
};

export const RiskLevelEData: Data<'RiskLevelEData'> = Object.fromEntries(
  battlefields.map((layout, i) => [i + 1, layout]),
);
