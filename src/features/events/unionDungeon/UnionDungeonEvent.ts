import { event } from '../../../../engine';

export enum UnionDungRank {
  Union = 0,
  Person = 1,
}

export const UnionDungeonEvent = {
  /** This week's dungeon has changed, or the standing of the player and their union there. */
  UNION_DUNGEON_UPDATE: event('UNION_DUNGEON_UPDATE'),
  /** One of its two rankings has changed. */
  UNION_DUNGEON_RANK_UPDATE: event<[ranking: UnionDungRank]>('UNION_DUNGEON_RANK_UPDATE'),
};
