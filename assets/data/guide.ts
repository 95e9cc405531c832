import type { Data } from '../../src/dataEnum/tables';

export const GuideEData: Data<'GuideEData'> = {};
