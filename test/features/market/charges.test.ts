import { expect, test } from 'vitest';
import { ChargeModel } from '../../../src/features/market/charge/ChargeModel';

test('of goods with the same place, those with numbers come first; the others stay as they came', () => {
  const charges = ['b', '10', '2', 'a'].map((id) => ({ id, cli_mod_id: 1, pos: 3 }));
  ChargeModel.initCharges({ charges: charges as never });
  expect(ChargeModel.getChargesIDArray(1)).toEqual(['2', '10', 'b', 'a']);
});
