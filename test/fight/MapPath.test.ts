/*
 * Checks how a path with one corner is cut into cells, and how positions on it turn into points
 * and back into distances.
 */
import { expect, test } from 'vitest';
import { Vec2 } from '../../engine';
import '../../src/fight/battle';
import { MapPath } from '../../src/fight/map/MapPath';

/** 120 px to the right, then 80 px up. */
function corner(): MapPath {
  const path = new MapPath();
  for (const [x, y] of [
    [0, 0],
    [120, 0],
    [120, 80],
  ]) {
    path.addPathVec(new Vec2(x, y));
  }
  path.build();
  return path;
}

test('each segment is divided into cells of its own', () => {
  const path = corner();
  // Cells are 50 px long, but a corner starts a new one: the third has just the 20 px from 100 to
  // 120.
  const starts = [0, 1, 2, 3, 4, 5].map((index) => path.getGridByIndex(index)?.getPosition());
  expect(starts.map((at) => at && [at.x, at.y])).toEqual([
    [0, 0],
    [50, 0],
    [100, 0],
    [120, 0],
    [120, 50],
    undefined,
  ]);
});

// Positions are ten-thousandths of the whole 200 px, so 3000 is 60 px along. Larger values stay at
// the end.
test.each([
  // position, place, next point, distance
  [0, [0, 0], 1, 0],
  [3000, [60, 0], 1, 60],
  [6000, [120, 0], 2, 120],
  [8000, [120, 40], 2, 160],
  [10000, [120, 80], 2, 200],
  [12000, [120, 80], 2, 200],
])('position %i is at %j', (position, place, next, distance) => {
  const path = corner();
  const out = { x: 0, y: 0 };
  expect([path.getPerPosition(position, out), out.x, out.y]).toEqual([next, ...place]);
  expect(path.calcMoveDistance(out)).toBeCloseTo(distance);
});
