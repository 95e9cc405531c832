import type { Data } from '../../src/dataEnum/tables';

export const GrowthFundEData: Data<'GrowthFundEData'> = {};
