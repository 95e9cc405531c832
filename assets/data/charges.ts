import type { Data } from '../../src/dataEnum/tables';

export const ChargeEData: Data<'ChargeEData'> = {};
