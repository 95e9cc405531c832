/*
 * Checks the order of charges that share a position: '2' precedes '10', compared as numbers, while
 * 'b' stays before 'a'.
 */
import { expect, test } from 'vitest';
import { ChargeModel } from '../../../src/features/market/charge/ChargeModel';

test('of goods at the same position, those with numeric ids come first; the others keep their order', () => {
  const charges = ['b', '10', '2', 'a'].map((id) => ({ id, cli_mod_id: 1, pos: 3 }));
  ChargeModel.initCharges({ charges: charges as never });
  expect(ChargeModel.getChargesIDArray(1)).toEqual(['2', '10', 'b', 'a']);
});
