import type { DataFiles } from '../../src/dataEnum/tables';
import { series } from './curve';

export interface Point {
  x: number;
  y: number;
}

/** A straight piece from one point to another. */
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

export const pieces = (points: Point[], width: number) =>
  points.slice(1).map((to, i) => piece(points[i] as Point, to, width));

const COLUMNS = 5;
const CELL = 98;

/** Rows of cells, numbered from the first one on. */
const cellsAt = (...rows: number[]) =>
  rows.flatMap((y, row) =>
    series(0, COLUMNS - 1, (column) => ({
      name: String(row * COLUMNS + column + 1),
      x: (column - (COLUMNS - 1) / 2) * CELL,
      y,
    })),
  );
const inMiddle = cellsAt(80 + CELL, 80, 80 - CELL);

/** A battlefield whose monsters follow these paths. */
function battlefield(
  ways: [Point, Point, ...Point[]][],
  cells = inMiddle,
): DataFiles['RiskLevelEData'][number] {
  const neighbours = (cell: Point) =>
    cells
      .filter(({ x, y }) => Math.round(Math.hypot(x - cell.x, y - cell.y)) === CELL)
      .map(({ name }) => Number(name));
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

const [left, right, top, bottom] = [-295, 295, 400, -240];
const at = (x: number, y: number): Point => ({ x, y });

/** The battlefields of adventures and union dungeons. */
export const battlefields = [
  // Around the garden.
  battlefield([[at(left, top), at(left, bottom), at(right, bottom), at(right, top)]]),
  // From both sides.
  battlefield([
    [at(left, top), at(left, bottom), at(0, bottom)],
    [at(right, top), at(right, bottom), at(0, bottom)],
  ]),
  // A spiral.
  battlefield([
    [at(left, top), at(right, top), at(right, bottom), at(left, bottom), at(left, 240)],
  ]),
  // A ring.
  battlefield([
    [at(0, top), at(left, top), at(left, bottom), at(0, bottom)],
    [at(0, top), at(right, top), at(right, bottom), at(0, bottom)],
  ]),
  // Through the middle of the garden.
  battlefield(
    [[at(left, top), at(right, top), at(right, 0), at(left, 0), at(left, -290), at(right, -290)]],
    cellsAt(252, 252 - CELL, -145),
  ),
];

/** The battlefield of an adventure: a key of `RiskLevelEData`. */
export const battlefieldOf = (level: number): number => ((level - 1) % battlefields.length) + 1;
