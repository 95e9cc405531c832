import type { Data } from '../../src/dataEnum/tables';

export const ScreenRewardEData: Data<'ScreenRewardEData'> = {};
