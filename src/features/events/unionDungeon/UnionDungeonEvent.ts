import { event } from '../../../../engine';

export enum UnionDungRank {
  Union = 0,
  Person = 1,
}

export const UnionDungeonEvent = {
  /** This week's dungeon, and how the player and his union stand there. */
  UNION_DUNGEON_UPDATE: event('UNION_DUNGEON_UPDATE'),
  /** One of its two rankings. */
  UNION_DUNGEON_RANK_UPDATE: event<[ranking: UnionDungRank]>('UNION_DUNGEON_RANK_UPDATE'),
};
