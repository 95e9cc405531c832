import { adornments } from '../../assets/data/adornments';
import { LEVELS, plantId, plantNumber, plants } from '../../assets/data/plants';
import { draw, pick } from '../../src/rules/chance';
import type { GameServer } from '../GameServer';
import { deckOf, gardenOf, SLOTS, setDeck } from '../garden';
import { kept } from '../kept';
import type { Player } from '../Player';
import { gainSkinsByTrophies } from '../skins';
import { HOUR } from '../time';
import { inventName } from './neighbourNames';

const COUNT = 200;
const MOST_TROPHIES = 4600;
/** The share of the way to their final trophies that a neighbour covers per day. */
const PROGRESS = 0.04;
/** What a battle brings on average. */
const TROPHIES_PER_BATTLE = 8;
/** The probability per day that a neighbour replaces a plant in their deck. */
const CURIOSITY = 0.01;

/** How many levels a plant's quality is worth, and evolution. */
const QUALITY = [0, 0, 1.4, 3.1, 4.9] as const;
const EVOLVED = 2;
const EVOLVES_AT = 7;

/** How many names are tried for a neighbour before one is made unique. */
const MOST_NAMES = 10;

/** When the neighbours were last updated. */
const calendar = kept('neighbours', ({ day }: GameServer) => ({ day }));

export const isNeighbour = ({ account }: Player): boolean => account === '';

/** The neighbours of each server, in order of arrival. */
const neighbourhoods = new WeakMap<GameServer, Player[]>();

/**
 * The mean strength of a deck at this many trophies, in plant levels. It is slightly below what
 * players have by then, so that they win about 60 % of their battles in the first days.
 */
export const strengthAt = (trophies: number) => 0.4 + 0.2 * trophies ** 0.55;

/** A deck of five different plants with this average strength, using the favourites if they fit. */
export function deckOfStrength(
  strength: number,
  random = Math.random,
  favourites: readonly number[] = [],
): { bid: number; evolved: number }[] {
  const all = draw([...plants.keys()], random).map((i) => i + 1);
  const numbers = [...new Set([...favourites, ...all])];
  const bonusOf = (number: number) => QUALITY[plants[number - 1]?.quality ?? 1] ?? 0;
  const fitting = numbers.filter((number) => 1 + bonusOf(number) <= strength);
  // Weak decks are filled up with the most common plants.
  const common = numbers.toSorted((a, b) => bonusOf(a) - bonusOf(b));
  const chosen = [...new Set([...fitting, ...common])].slice(0, SLOTS);
  // The shortfall of one card is made up by the next.
  let owed = 0;
  return chosen.map((number) => {
    const wanted = strength - bonusOf(number) + owed;
    const evolved = wanted >= EVOLVES_AT + EVOLVED ? 1 : 0;
    const level = Math.min(Math.max(Math.round(wanted - EVOLVED * evolved), 1), LEVELS);
    owed = wanted - EVOLVED * evolved - level;
    return { bid: plantId(number, level), evolved };
  });
}

/** The trophies a neighbour has after playing for long: some play a lot, many hardly at all. */
const goalOf = (index: number) => MOST_TROPHIES * (index / COUNT) ** 1.3;

/** How much better the plants are than those of others with the same trophies, in levels. */
const edgeOf = ({ id }: Player) => ((7 * Number(id)) % 11) / 5 - 1;

/** How many rounds neighbours with these trophies reach together. */
export const roundsAt = (trophies: number): number => Math.floor(4 + trophies ** 0.25);

/** Sets trophies, and a deck that could have won them. */
function setTrophies(player: Player, trophies: number, favourites: readonly number[] = []): void {
  const { assets } = player;
  const score = Math.max(Math.round(trophies), 0);
  const battles = Math.ceil(Math.abs(score - assets.score) / TROPHIES_PER_BATTLE);
  const won = Math.round(battles * (0.5 + 0.1 * Math.random()));
  assets.win += won;
  assets.loss += battles - won;
  assets.score = score;
  assets.max_score = Math.max(assets.max_score, score);
  assets.max_round = Math.max(assets.max_round, roundsAt(score));
  player.level = 1 + Math.floor(assets.max_score / 170);
  const strength = strengthAt(score) + edgeOf(player);
  setDeck(player, deckOfStrength(strength, Math.random, favourites));
  player.changed();
}

/** If players have taken all the usual names, the neighbour's number makes one unique. */
function nameFor(player: Player, sex: 0 | 1, isChinese: boolean): string {
  const names = Array.from({ length: MOST_NAMES }, () => inventName(sex, Math.random, isChinese));
  return names.find((name) => !player.server.accounts.named(name)) ?? `${names[0]} ${player.id}`;
}

/** Neighbours get names that the first players to meet them can read. */
const isReadInChinese = ({ accounts }: GameServer): boolean =>
  [...accounts.players()].some(({ connection, readsChinese }) => connection && readsChinese);

function moveIn(server: GameServer, index: number, isChinese: boolean): Player {
  const player = server.accounts.create('');
  const sex = index % 2 === 0 ? 0 : 1;
  player.sex = sex;
  player.seen = 0;
  server.accounts.rename(player, nameFor(player, sex, isChinese));
  for (const { type, first, icons } of adornments) {
    player.worn.set(type, first + Math.floor(Math.random() * icons.length));
  }
  setTrophies(player, goalOf(index) * (0.3 + 0.7 * Math.random()));
  gainSkinsByTrophies(player);
  const garden = gardenOf(player);
  garden.skin = pick([...garden.skins], Math.random) ?? garden.skin;
  return player;
}

/** The plants in the neighbour's deck, now and then without one, to be replaced. */
const favouritesOf = (player: Player, days: number): number[] =>
  deckOf(player)
    .map(({ bid }) => plantNumber(bid))
    .filter(() => Math.random() > CURIOSITY * days);

/** Neighbours make progress like players, whether anybody watches or not. */
function grow(server: GameServer, neighbours: readonly Player[]): void {
  const state = calendar(server);
  const days = Math.min(server.day - state.day, 90);
  state.day = server.day;
  if (days <= 0) return;
  server.tellFeatures('Progress', (feature) => feature.beforeProgress?.(server));
  for (const [index, player] of neighbours.entries()) {
    const { score } = player.assets;
    const way = goalOf(index) - score;
    const trophies = score + way * (1 - (1 - PROGRESS) ** days);
    setTrophies(player, trophies, favouritesOf(player, days));
  }
}

/** The server's own players. They are created when first needed, and make progress every day. */
export function neighboursOf(server: GameServer): readonly Player[] {
  const neighbours =
    neighbourhoods.get(server) ?? [...server.accounts.players()].filter(isNeighbour);
  neighbourhoods.set(server, neighbours);
  const isChinese = neighbours.length < COUNT && isReadInChinese(server);
  while (neighbours.length < COUNT) {
    neighbours.push(moveIn(server, neighbours.length, isChinese));
  }
  grow(server, neighbours);
  return neighbours;
}

/** When a neighbour's latest hour online ends: each has one in five. */
export function leavesAt({ id, server }: Player): number {
  const number = Number(id);
  // They come and go at different minutes.
  const shift = 60 * (number % 60);
  const hours = Math.floor((server.seconds + shift) / HOUR);
  return (hours - ((number + hours) % 5) + 1) * HOUR - shift;
}

export const isHere = (player: Player): boolean => leavesAt(player) > player.server.seconds;
