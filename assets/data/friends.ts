import type { Data } from '../../src/dataEnum/tables';
import { numbered } from './curve';

export const FriendEData: Data<'FriendEData'> = {};

export const RankEData: Data<'RankEData'> = {
  RankEData: numbered(1, 5, () => ({ page_size: 20 })),
};
