/*
 * Checks how monsters and plants move their pictures: steps, flinching, stepping aside, blinking
 * and other expressions. No battle is needed: the tests build bare nodes, install a few pictures
 * under made-up paths, and move time by hand. The monster node is what travels, while Gait changes
 * the body inside it, so the two can be compared.
 */
import { beforeEach, expect, test } from 'vitest';
import { Frame, Node, resources, Sprite, scene, Texture } from '../../engine';
import { useManualTime } from '../../engine/testing';
import { Breath } from '../../src/fight/looks/Breath';
import { Gait } from '../../src/fight/looks/Gait';

let time = useManualTime();
const picture = (path: string) => Frame.of(new Texture(path, 80, 80));
const faces = ['m/1_shut', 'm/1_glad', 'm/1_bound'];
/**
 * Picture 1 has two steps and three faces; picture 2 has neither, which the second test relies on.
 */
const frames = ['m/1', 'm/1_1', 'm/1_2', 'm/2', ...faces].map(picture);
resources.install(
  frames.map((frame) => ({ kind: 'frame', path: frame.path, instant: true, load: () => frame })),
);

let monster: Node;
let body: Node;
let sprite: Sprite;
let gait: Gait;
beforeEach(() => {
  // A new clock for each test, so no time is carried over from the one before. The returned
  // function removes the monster afterwards.
  time = useManualTime();
  monster = new Node('monster');
  body = new Node('body');
  sprite = body.addComponent(Sprite);
  sprite.frame = frames[0] ?? null;
  gait = body.addComponent(Gait);
  monster.addChild(body);
  scene.addChild(monster);
  time.step(1);
  return () => monster.destroy();
});

/** The pictures shown while it moves. */
function walk(steps: number, dx: number): string[] {
  const seen: string[] = [];
  for (let i = 0; i < steps; i++) {
    monster.x += dx;
    time.step(16);
    // Notes a picture when it differs from the last one noted, so the result is the order of
    // changes and not one entry per step.
    if (seen.at(-1) !== sprite.frame?.path) seen.push(sprite.frame?.path ?? '');
  }
  return seen;
}

test('a monster steps as far as it moves, and faces the way it goes', () => {
  // 36 steps of 3 pixels are 108 pixels, enough for one whole round through both steps. Standing
  // still for as long as it likes, it shows a single picture.
  expect(walk(36, 3)).toEqual(['m/1', 'm/1_1', 'm/1', 'm/1_2', 'm/1']);
  expect(body.scaleX).toBe(-1);
  expect(walk(20, 0)).toHaveLength(1);
  walk(1, -3);
  expect(body.scaleX).toBe(1);
});

test("a picture without steps isn't animated, and a new one replaces the old steps", () => {
  walk(12, 3);
  sprite.frame = frames[3] ?? null;
  expect(walk(40, 3)).toEqual(['m/2']);
});

test('a hit is visible for a moment, even on a standing monster; a reused monster starts clean', () => {
  gait.flinch();
  time.step(50);
  // The body has another colour than its monster and is pressed flat. About 190 ms later both are
  // back to normal.
  expect([body.color.equals(monster.color), body.scaleY < 1]).toEqual([false, true]);
  for (let i = 0; i < 12; i++) time.step(16);
  expect([body.color.equals(monster.color), body.scaleY]).toEqual([true, 1]);
  gait.flinch();
  // No time passes here: reset has to undo the hit by itself.
  gait.reset();
  expect([body.color.equals(monster.color), body.scaleY, body.angle]).toEqual([true, 1, 0]);
});

test('next to others, a monster gradually moves aside, even while standing', () => {
  gait.stepAside(18, 0);
  time.step(100);
  expect(body.x).toBeGreaterThan(2);
  expect(body.x).toBeLessThan(10);
  // After 1.1 seconds it stands exactly at 18, not just close to it.
  for (let i = 0; i < 10; i++) time.step(100);
  expect([body.x, gait.aside]).toEqual([18, { x: 18, y: 0 }]);
});

test('under constant fire, a monster shows its own colours more often than not', () => {
  let plain = 0;
  // A new hit comes every 16 ms, before the last one can fade. Of 100 moments, 46 to 69 must be
  // without the tint, so that it neither covers the monster nor disappears.
  for (let i = 0; i < 100; i++) {
    gait.flinch();
    time.step(16);
    if (body.color.equals(monster.color)) plain++;
  }
  expect(plain).toBeGreaterThan(45);
  expect(plain).toBeLessThan(70);
});

test('a plant blinks, is happy after a merge, and shows when it is bound', () => {
  const plant = new Node('plant');
  const face = new Node('face').addComponent(Sprite);
  plant.addChild(face.node);
  plant.addComponent(Sprite).frame = frames[0] ?? null;
  const breath = plant.addComponent(Breath);
  scene.addChild(plant);
  /** The expressions it makes within this time, apart from its usual one. */
  const facesIn = (seconds: number) => {
    const seen = new Set<string>();
    for (let i = 0; i < seconds * 60; i++) {
      time.step(16);
      // An empty face stands for the usual expression, so it isn't counted.
      if (face.frame) seen.add(face.frame.path);
    }
    return [...seen];
  };
  expect(facesIn(6)).toEqual(['m/1_shut']);
  breath.cheer();
  expect(facesIn(1)).toEqual(['m/1_glad']);
  breath.isBound = true;
  // Being bound holds for the whole time: a blink in between would add a second face.
  expect(facesIn(6)).toEqual(['m/1_bound']);
  breath.reset();
  expect(face.frame).toBeNull();
  plant.destroy();
});
