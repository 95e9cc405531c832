/*
 * Checks how a player changes its face and frame: an owned piece replaces the worn one, while a
 * locked piece is refused. The expectations read both the list of pieces and what `RoleModel` says
 * is worn.
 */
import { expect, test } from 'vitest';
import { Game } from '../game/Game';

const FACE = 1;
const FRAME = 2;
const [LOCKED, OWNED, WORN] = [0, 1, 2];

test('a player wears what it owns, and nothing else', async () => {
  const game = await Game.enter();
  const { HeadAdornController, HeadAdornModel, RoleModel } = game.modules;
  game.until('the pieces', () => HeadAdornModel.headAdornData.size === 3);
  const pieces = (type: number) => HeadAdornModel.headAdornData.get(type)?.info_list ?? [];
  const states = (type: number) => pieces(type).map(({ state }) => state);
  // These objects are kept and read again after the change, so the model has to update its pieces
  // in place.
  const [worn, owned] = pieces(FACE);
  expect(states(FACE).slice(0, 2)).toEqual([WORN, OWNED]);
  expect(states(FACE)).toContain(LOCKED);
  const marks = HeadAdornModel.getIsRed();
  expect(marks).toBeGreaterThan(0);

  HeadAdornController.onSend12601(owned?.id ?? 0, 1, FACE);
  HeadAdornController.send12602(owned?.id ?? 0, FACE);
  game.step(100);
  expect([worn?.state, owned?.state]).toEqual([OWNED, WORN]);
  expect(RoleModel.headAdorn?.get(FACE)).toBe(owned?.id);
  // Of the red marks, exactly the one for the piece just handled disappears.
  expect(HeadAdornModel.getIsRed()).toBe(marks - 1);

  const locked = pieces(FRAME).find(({ state }) => state === LOCKED);
  HeadAdornController.onSend12601(locked?.id ?? 0, 1, FRAME);
  game.step(100);
  expect(locked?.state).toBe(LOCKED);
  expect(RoleModel.headAdorn?.get(FRAME)).not.toBe(locked?.id);
});
