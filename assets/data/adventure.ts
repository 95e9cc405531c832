import type { Data, DataFiles } from '../../src/dataEnum/tables';
import { numbered, round, series } from './curve';

interface Point {
  x: number;
  y: number;
}

const LEVELS = 40;
/** Every so many levels a boss waits, and a box behind it. */
const STAGE = 5;

/** A straight piece from point to point. */
function piece(from: Point, to: Point, width: number) {
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  return {
    x: (from.x + to.x) / 2,
    y: (from.y + to.y) / 2,
    width: Math.round(Math.hypot(dx, dy)),
    height: width,
    angle: Math.round((Math.atan2(dy, dx) * 180) / Math.PI),
  };
}

const pieces = (points: Point[], width: number) =>
  points.slice(1).map((to, i) => piece(points[i] as Point, to, width));

export const RiskEData: Data<'RiskEData'> = {
  RiskMainEData: numbered(1, LEVELS, (level) => {
    const isBoss = level % STAGE === 0;
    return {
      is_boss: isBoss ? 1 : 0,
      score_lock: level === 1 ? 0 : round(12 * level ** 1.5),
      score_show: round(15 * level ** 1.5),
      ...(isBoss && { drop_view: [[1001 + Math.min(3, Math.floor(level / 12)), 1]] }),
      hp_max: 3,
      bg_res: 1,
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

const COLUMNS = 5;
const ROWS = 3;
const CELL = 112;

/** The cells stand in the middle, numbered row by row. */
const cells = series(0, COLUMNS * ROWS - 1, (place) => ({
  name: String(place + 1),
  x: ((place % COLUMNS) - (COLUMNS - 1) / 2) * CELL,
  y: ((ROWS - 1) / 2 - Math.floor(place / COLUMNS)) * CELL,
}));

const neighbours = (cell: Point) =>
  cells
    .filter(({ x, y }) => Math.round(Math.hypot(x - cell.x, y - cell.y)) === CELL)
    .map(({ name }) => Number(name));

/** A battlefield whose monsters walk these ways. */
function battlefield(...ways: [Point, Point, ...Point[]][]): DataFiles['RiskLevelEData'][number] {
  const first = ways.map(([from, to]) => ({ ...from, angle: piece(from, to, 0).angle }));
  const [from, to] = (ways[0] ?? []).slice(-2) as [Point, Point];
  return {
    paths: ways.map((way) => way.flatMap(({ x, y }) => [x, y])),
    grids: cells,
    link: Object.fromEntries(cells.map((cell) => [cell.name, neighbours(cell)])),
    arrows: ways.map((way) => pieces(way, 78)),
    startNode: first,
    endNode: { ...to, angle: piece(from, to, 0).angle },
  };
}

const [left, right, top, bottom] = [-310, 310, 400, -240];

export const RiskLevelEData: Data<'RiskLevelEData'> = {
  1: battlefield([
    { x: left, y: top },
    { x: left, y: bottom },
    { x: right, y: bottom },
    { x: right, y: top },
  ]),
  2: battlefield(
    [
      { x: left, y: top },
      { x: left, y: bottom },
      { x: 0, y: bottom },
    ],
    [
      { x: right, y: top },
      { x: right, y: bottom },
      { x: 0, y: bottom },
    ],
  ),
  3: battlefield([
    { x: left, y: top },
    { x: right, y: top },
    { x: right, y: bottom },
    { x: left, y: bottom },
    { x: left, y: 240 },
  ]),
};
