/*
 * Checks how damage, given as decimal strings, is split into shares of 10000 among a side's cards
 * and between two partners.
 */
import { expect, test } from 'vitest';
import { damageShares } from '../../../src/features/battle/hurtCalc/damageShares';

/**
 * Beyond 2 ** 53, where plain numbers lose whole units.
 */
const HUGE = String(2n ** 60n);

// Shares are cut down to whole units. With 1 and 2 of 6, the first card gets 1666 and the second
// takes the rest of its side's 5000, which is 3334.
test.each([
  [
    'the last card with damage gets what rounding cut off',
    ['1', '1', '1', '0'],
    [],
    [3333, 3333, 3334, 0],
  ],
  ['without damage there are no shares', ['0', '0'], [], [0, 0]],
  ['amounts beyond the range of numbers', [HUGE, HUGE, '0'], [], [5000, 5000, 0]],
  ['partners share the whole damage', ['1', '2'], ['3'], [1666, 3334]],
])('%s', (_, own, partner, cards) => {
  expect(damageShares(own, partner).cards).toEqual(cards);
});

test.each([
  [['1'], ['2'], 3333, 6667],
  [['5'], ['0'], 10000, 0],
  [['0'], ['0'], 0, 0],
])("partners' shares add up to the whole: %s and %s", (own, partner, first, second) => {
  // The third argument marks the side that takes the remainder: of 3 in all, 1 gives 3333 and the
  // partner gets 10000 - 3333 = 6667.
  expect([damageShares(own, partner).side, damageShares(partner, own, true).side]).toEqual([
    first,
    second,
  ]);
});
