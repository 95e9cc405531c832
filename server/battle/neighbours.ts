import { adornments } from '../../assets/data/adornments';
import { beginner, type Skilled, skillAt } from '../../assets/data/computerPlayers';
import { LEVELS, plantId, plantNumber, plants } from '../../assets/data/plants';
import { MatchType } from '../../src/proto/codes';
import { draw, pick } from '../../src/rules/chance';
import { isNameTaken, tierOf } from '../features/account/role';
import { gainSkinsByTrophies } from '../features/garden/battlefield';
import type { GameServer } from '../GameServer';
import { deckOf, gardenOf, SLOTS, setDeck } from '../garden';
import { kept } from '../kept';
import type { Player } from '../Player';
import { careerOf } from './career';
import type { Mode } from './modes';
import { inventName } from './neighbourNames';

const COUNT = 200;
const MOST_TROPHIES = 4600;
/** Each day a neighbour covers this share of the way to where he will stand in the end. */
const PROGRESS = 0.04;
/** What a battle brings on average. */
const TROPHIES_PER_BATTLE = 8;
/** How likely a neighbour replaces a plant of his deck in a day. */
const CURIOSITY = 0.01;
/** An opponent is one of so many whose trophies are nearest. */
const NEAREST = 8;
/** Partners play better than opponents: nobody wants to lose by them. */
const PARTNER_TIERS = 5;

/** What a plant's quality is worth in levels, and what evolution is. */
const QUALITY = [0, 0, 1.4, 3.1, 4.9] as const;
const EVOLVED = 2;
const EVOLVES_AT = 7;

/** So many opponents of a new player are beginners. */
const BEGINNERS = 2;

/** Who has looked after the neighbours last, and when. */
const calendar = kept('neighbours', ({ day }: GameServer) => ({ day }));

const isNeighbour = ({ account }: Player) => account === '';

const neighboursOf = (server: GameServer): Player[] =>
  [...server.accounts.players()].filter(isNeighbour);

/**
 * Mean strength of a deck of this many trophies, in plant levels: a little behind what players have by
 * then, so that they win some 60 % of their first days' battles.
 */
const strengthAt = (trophies: number) => 0.4 + 0.2 * trophies ** 0.55;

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
  player.level = 1 + Math.floor(assets.max_score / 170);
  const strength = strengthAt(score) + edgeOf(player);
  setDeck(player, deckOfStrength(strength, Math.random, favourites));
  player.changed();
}

function moveIn(server: GameServer, index: number): void {
  const player = server.accounts.create('');
  const sex = index % 2 === 0 ? 0 : 1;
  player.sex = sex;
  let name: string;
  do name = inventName(sex, Math.random);
  while (isNameTaken(player, name));
  server.accounts.rename(player, name);
  for (const { type, first, icons } of adornments) {
    player.worn.set(type, first + Math.floor(Math.random() * icons.length));
  }
  setTrophies(player, goalOf(index) * (0.3 + 0.7 * Math.random()));
  gainSkinsByTrophies(player);
  const garden = gardenOf(player);
  garden.skin = pick([...garden.skins], Math.random) ?? garden.skin;
}

/** What he fights with; now and then he tries another plant. */
const favouritesOf = (player: Player, days: number): number[] =>
  deckOf(player)
    .map(({ bid }) => plantNumber(bid))
    .filter(() => Math.random() > CURIOSITY * days);

/** Neighbours get on as players do, whether somebody watches or not. */
function grow(server: GameServer): void {
  const state = calendar(server);
  const days = Math.min(server.day - state.day, 90);
  if (days <= 0) return;
  state.day = server.day;
  for (const [index, player] of neighboursOf(server).entries()) {
    const { score } = player.assets;
    const way = goalOf(index) - score;
    const trophies = score + way * (1 - (1 - PROGRESS) ** days);
    setTrophies(player, trophies, favouritesOf(player, days));
  }
}

/** Sees to it that there are neighbours, and that they get on. */
function lookAfterNeighbours(server: GameServer): void {
  for (let index = neighboursOf(server).length; index < COUNT; index++) moveIn(server, index);
  grow(server);
}

export interface Neighbour {
  readonly player: Player;
  /** How well he plays. */
  readonly skill: Skilled;
}

/** Whom the server sends into a battle with the player, and how well that one plays. */
export function chooseNeighbour(
  player: Player,
  { type, isEasy, isTogether }: Mode,
): Neighbour | undefined {
  const { server } = player;
  lookAfterNeighbours(server);
  const { battles, met } = careerOf(player);
  const isFirst = type === MatchType.BATTLE_TYPE_AGAINST && battles < BEGINNERS;
  const isBeginner = isFirst || isEasy;
  const trophies = isBeginner ? 0 : player.assets.score;
  const distance = ({ assets }: Player) => Math.abs(assets.score - trophies);
  const near = neighboursOf(server)
    .filter(({ id }) => !met.includes(id))
    .sort((a, b) => distance(a) - distance(b))
    .slice(0, NEAREST);
  const neighbour = pick(near, Math.random);
  if (!neighbour) return undefined;
  const tier = tierOf(neighbour) + (isTogether ? PARTNER_TIERS : 0);
  const skill = isBeginner ? beginner : skillAt(tier);
  const rests = { ...skill, pause: Number.POSITIVE_INFINITY };
  return { player: neighbour, skill: server.trial.restful ? rests : skill };
}
