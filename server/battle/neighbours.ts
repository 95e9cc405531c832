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
/** Each day a neighbour covers this share of the way to where he will stand in the end. */
const PROGRESS = 0.04;
/** What a battle brings on average. */
const TROPHIES_PER_BATTLE = 8;
/** How likely a neighbour replaces a plant of his deck in a day. */
const CURIOSITY = 0.01;

/** What a plant's quality is worth in levels, and what evolution is. */
const QUALITY = [0, 0, 1.4, 3.1, 4.9] as const;
const EVOLVED = 2;
const EVOLVES_AT = 7;

/** So often a neighbour looks for a name that is free. */
const MOST_NAMES = 10;

/** Who has looked after the neighbours last, and when. */
const calendar = kept('neighbours', ({ day }: GameServer) => ({ day }));

export const isNeighbour = ({ account }: Player): boolean => account === '';

/** Of each server, in the order in which they have moved in. */
const neighbourhoods = new WeakMap<GameServer, Player[]>();

/**
 * Mean strength of a deck of this many trophies, in plant levels: a little behind what players have by
 * then, so that they win some 60 % of their first days' battles.
 */
export const strengthAt = (trophies: number) => 0.4 + 0.2 * trophies ** 0.55;

/** A deck of five different plants with this strength on the whole, of the favourites if they fit. */
export function deckOfStrength(
  strength: number,
  random = Math.random,
  favourites: readonly number[] = [],
): { bid: number; evolved: number }[] {
  const all = draw([...plants.keys()], random).map((i) => i + 1);
  const numbers = [...new Set([...favourites, ...all])];
  const bonusOf = (number: number) => QUALITY[plants[number - 1]?.quality ?? 1] ?? 0;
  const fitting = numbers.filter((number) => 1 + bonusOf(number) <= strength);
  // Weak decks are filled up with what is most common.
  const common = numbers.toSorted((a, b) => bonusOf(a) - bonusOf(b));
  const chosen = [...new Set([...fitting, ...common])].slice(0, SLOTS);
  // What one card falls short of, the next one makes up for.
  let owed = 0;
  return chosen.map((number) => {
    const wanted = strength - bonusOf(number) + owed;
    const evolved = wanted >= EVOLVES_AT + EVOLVED ? 1 : 0;
    const level = Math.min(Math.max(Math.round(wanted - EVOLVED * evolved), 1), LEVELS);
    owed = wanted - EVOLVED * evolved - level;
    return { bid: plantId(number, level), evolved };
  });
}

/** Where a neighbour stands when he has played for long: some play a lot, many hardly. */
const goalOf = (index: number) => MOST_TROPHIES * (index / COUNT) ** 1.3;

/** How much better his plants are than those of others with his trophies, in levels. */
const edgeOf = ({ id }: Player) => ((7 * Number(id)) % 11) / 5 - 1;

/** So many rounds neighbours reach together with their trophies. */
export const roundsAt = (trophies: number): number => Math.floor(4 + trophies ** 0.25);

/** He has fought his way there, with his plants. */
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

/** If players have taken all the usual names, the neighbour's own number makes one more. */
function nameFor(player: Player, sex: 0 | 1, isChinese: boolean): string {
  const names = Array.from({ length: MOST_NAMES }, () => inventName(sex, Math.random, isChinese));
  return names.find((name) => !player.server.accounts.named(name)) ?? `${names[0]} ${player.id}`;
}

/** Neighbours have names that those who meet them first can read. */
const isReadInChinese = ({ accounts }: GameServer): boolean =>
  [...accounts.players()].some(({ connection, readsChinese }) => connection && readsChinese);

function moveIn(server: GameServer, index: number, isChinese: boolean): Player {
  const player = server.accounts.create('');
  const sex = index % 2 === 0 ? 0 : 1;
  player.sex = sex;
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

/** What he fights with; now and then he tries another plant. */
const favouritesOf = (player: Player, days: number): number[] =>
  deckOf(player)
    .map(({ bid }) => plantNumber(bid))
    .filter(() => Math.random() > CURIOSITY * days);

/** Neighbours get on as players do, whether somebody watches or not. */
function grow(server: GameServer, neighbours: readonly Player[]): void {
  const state = calendar(server);
  const days = Math.min(server.day - state.day, 90);
  state.day = server.day;
  if (days <= 0) return;
  for (const [index, player] of neighbours.entries()) {
    const { score } = player.assets;
    const way = goalOf(index) - score;
    const trophies = score + way * (1 - (1 - PROGRESS) ** days);
    setTrophies(player, trophies, favouritesOf(player, days));
  }
}

/** The server's own players. They move in when somebody first asks for them, and get on every day. */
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

/** Whether a neighbour is in the game: each is for an hour, then away for four. One in five is here. */
export function isHere({ id, server }: Player): boolean {
  const number = Number(id);
  // They come and go at minutes of their own.
  const hours = Math.floor((server.seconds + 60 * (number % 60)) / HOUR);
  return (number + hours) % 5 === 0;
}
