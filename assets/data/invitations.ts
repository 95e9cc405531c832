import type { Data } from '../../src/dataEnum/tables';

export const WxEData: Data<'WxEData'> = {};
