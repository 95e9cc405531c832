/*
 * Checks the rule that decides what happens when a unit with a buff receives another one. The
 * function gets the old buff and its stacks, the new buff and its stacks, and whether both have
 * the same caster. It returns the rule that applied and, if the buff starts again, its new number
 * of stacks.
 */
import { expect, test } from 'vitest';
import { BuffCoverType } from '../../src/dataEnum/FightSkillEnum';
import { cover } from '../../src/fight/player/buffPlayer/coverRules';

const { NOT_SAME, SAME_ID_RECOVER, SAME_ID_ADD, SAME_GROUP_RECOVER, UNIQUE_ID } = BuffCoverType;
const { ACTOR_INDEPENDENCE } = BuffCoverType;

// With 5 stacks and 3 more, the sum of 8 is cut to a limit of 6 or 5, and -1 lets it through. An
// undefined restart means that the old buff simply goes on.
test.each([
  ['restarts with the new stacks', { cover_type: SAME_ID_RECOVER }, 7, SAME_ID_RECOVER, 3],
  ['stacks up to its limit', { cover_type: SAME_ID_ADD, upper_limit: 6 }, 7, SAME_ID_ADD, 6],
  ['stays at its limit', { cover_type: SAME_ID_ADD, upper_limit: 5 }, 7, SAME_ID_ADD, 5],
  ['stays single if no limit is set', { cover_type: SAME_ID_ADD }, 7, SAME_ID_ADD, 5],
  ['stacks without limit', { cover_type: SAME_ID_ADD, upper_limit: -1 }, 7, SAME_ID_ADD, 8],
  ['ignores itself', { cover_type: UNIQUE_ID }, 7, UNIQUE_ID, undefined],
  ['counts once per caster', { cover_type: ACTOR_INDEPENDENCE }, 7, ACTOR_INDEPENDENCE, undefined],
  ['leaves others alone', {}, 8, NOT_SAME, undefined],
])('a buff %s', (_name, rule, bid, answer, restart) => {
  // There are five stacks, and three are added.
  expect(cover({ bid: 7, ...rule }, 5, { bid }, 3, true)).toEqual({ answer, restart });
});

test('within a group, the higher id replaces the lower one', () => {
  const old = { bid: 7, cover_type: SAME_GROUP_RECOVER, group: 1 };
  const meet = (bid: number, group: number) => cover(old, 5, { bid, group }, 3, true);
  const answer = SAME_GROUP_RECOVER;
  // Id 8 beats 7 and begins with its own 3 stacks. Id 6 is turned away, and another group doesn't
  // compete at all.
  expect(meet(8, 1)).toEqual({ answer, restart: 3, replace: true });
  expect(meet(6, 1)).toEqual({ answer });
  expect(meet(8, 2)).toEqual({ answer: NOT_SAME });
});

test('each caster has a separate buff', () => {
  const old = { bid: 7, cover_type: ACTOR_INDEPENDENCE };
  // With a different caster the same rule finds no match, so a second buff can exist beside the
  // first.
  expect(cover(old, 1, { bid: 7 }, 1, false).answer).toBe(NOT_SAME);
});
