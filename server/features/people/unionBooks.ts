import { UnionEData } from '../../../assets/data/union';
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

/** A union's settings, chosen by its chairman. */
export interface Settings {
  icon: number;
  desc: string;
  /** Whether officers approve new members; otherwise anybody can join at once. */
  isAudited: boolean;
  /** The lowest player level for joining. */
  minLevel: number;
}

/** Players are stored by id. */
export interface Union extends Settings {
  readonly id: number;
  readonly name: string;
  readonly founder: string;
  readonly created: number;
  readonly posts: Map<string, Post>;
  readonly applies: Set<string>;
  level: number;
  /** Experience gathered since the last level. */
  exp: number;
  /** The neighbours' work has been counted up to this second. */
  worked: number;
  /** How many neighbours have asked to join on their own. */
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

export const postOf = (union: Union | undefined, { id }: Player): Post =>
  union?.posts.get(id) ?? Post.MEMBER;

/** The members who answer requests. */
export const officersOf = (server: GameServer, union: Union): Player[] =>
  membersOf(server, union).filter((member) => postOf(union, member) > Post.MEMBER);

export const isFull = ({ posts }: Union): boolean => posts.size >= MOST_MEMBERS;

export const scoreOf = (server: GameServer, union: Union): number =>
  membersOf(server, union).reduce((sum, { assets }) => sum + assets.score, 0);

export function found(
  player: Player,
  name: string,
  settings: Settings,
  created = player.server.seconds,
): Union {
  const { server } = player;
  const books = booksOf(server);
  const union: Union = {
    ...settings,
    id: ++books.lastId,
    name,
    founder: player.name,
    created,
    posts: new Map([[player.id, Post.CHAIRMAN]]),
    applies: new Set(),
    level: 1,
    exp: 0,
    worked: server.seconds,
    welcomed: 0,
  };
  books.unions.set(union.id, union);
  return union;
}

/** Adds experience, which may raise the union's level up to the last one. */
export function gainExp(union: Union, exp: number): void {
  const need = () => UnionEData.UnionLevEData?.[union.level]?.exp ?? 0;
  union.exp += exp;
  while (need() > 0 && union.exp >= need()) {
    union.exp -= need();
    union.level++;
  }
}
