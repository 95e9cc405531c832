import type { GameServer } from '../../GameServer';
import { kept } from '../../kept';
import type { Player } from '../../Player';

export enum Post {
  MEMBER = 0,
  DEPUTY = 1,
  CHAIRMAN = 2,
}

export const MOST_MEMBERS = 20;
export const MOST_DEPUTIES = 2;

/** Players stand here by their ids. */
export interface Union {
  readonly id: number;
  readonly name: string;
  icon: number;
  desc: string;
  /** Its officers answer requests; else everybody comes in at once. */
  isAudited: boolean;
  /** The lowest player level of those who may come. */
  minLevel: number;
  readonly founder: string;
  readonly created: number;
  readonly posts: Map<string, Post>;
  readonly applies: Set<string>;
  level: number;
  /** Gathered since the last level. */
  exp: number;
  /** Neighbours who have asked for a place by themselves. */
  welcomed: number;
}

export const booksOf = kept('unions', (_: GameServer) => ({
  lastId: 0,
  unions: new Map<number, Union>(),
}));

export const allUnions = (server: GameServer): Union[] => [...booksOf(server).unions.values()];

export const unionOf = (player: Player): Union | undefined =>
  allUnions(player.server).find(({ posts }) => posts.has(player.id));

export const playersOf = (server: GameServer, ids: Iterable<string>): Player[] =>
  [...ids].flatMap((id) => server.accounts.player(id) ?? []);

export const membersOf = (server: GameServer, { posts }: Union): Player[] =>
  playersOf(server, posts.keys());

/** All with whom the player shares a union, he among them; nobody without a union. */
export function membersOfUnion(player: Player): readonly Player[] {
  const union = unionOf(player);
  return union ? membersOf(player.server, union) : [];
}
