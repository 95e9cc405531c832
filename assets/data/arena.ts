import type { Data } from '../../src/dataEnum/tables';

export const ActivityEData: Data<'ActivityEData'> = {};

export const ArenaEData: Data<'ArenaEData'> = {};
