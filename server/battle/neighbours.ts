import { adornments } from '../../assets/data/adornments';
import { beginner, type Skilled, skillAt } from '../../assets/data/computerPlayers';
import { LEVELS, plantId, plants } from '../../assets/data/plants';
import { RoleEData } from '../../assets/data/RoleEData';
import { MatchType } from '../../src/proto/codes';
import { pick } from '../../src/rules/waves';
import { tierOf } from '../features/role';
import type { GameServer } from '../GameServer';
import { SLOTS, setDeck } from '../garden';
import { kept } from '../kept';
import type { Player } from '../Player';
import { careerOf } from './career';
import type { Mode } from './modes';
import { shuffle } from './shuffle';

const COUNT = 200;
const MOST_TROPHIES = 4600;
/** Each day a neighbour covers this share of the way to where he will stand in the end. */
const PROGRESS = 0.04;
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

const titles = `
  Captain Doctor Little Grandma Grandpa Professor Farmer Baker Miss Mister Aunt Uncle Chef Sir Lady
  Sailor Pilot Painter Coach Detective`
  .trim()
  .split(/\s+/);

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

/** A deck of five different plants with this strength on the whole. */
export function deckOfStrength(
  strength: number,
  random = Math.random,
): { bid: number; evolved: number }[] {
  const numbers = shuffle([...plants.keys()], random).map((i) => i + 1);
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

function setTrophies(player: Player, trophies: number): void {
  const { assets } = player;
  assets.score = Math.max(Math.round(trophies), 0);
  assets.max_score = Math.max(assets.max_score, assets.score);
  player.level = 1 + Math.floor(assets.max_score / 170);
  const spread = 2 * Math.random() - 1;
  setDeck(player, deckOfStrength(strengthAt(assets.score) + spread));
  player.changed();
}

function moveIn(server: GameServer, index: number): void {
  const player = server.accounts.create('');
  const isBoy = index % 2 === 0;
  const names = isBoy
    ? RoleEData.RoleNameEDataBoyUniqueEData
    : RoleEData.RoleNameEDataGirlUniqueEData;
  const title = titles[index % titles.length];
  player.name = `${title} ${names?.[Math.floor(index / titles.length) % (names.length || 1)]}`;
  player.sex = isBoy ? 1 : 0;
  for (const { type, first, icons } of adornments) {
    player.worn.set(type, first + Math.floor(Math.random() * icons.length));
  }
  setTrophies(player, goalOf(index) * (0.3 + 0.7 * Math.random()));
}

/** Neighbours get on as players do, whether somebody watches or not. */
function grow(server: GameServer): void {
  const state = calendar(server);
  const days = Math.min(server.day - state.day, 90);
  if (days <= 0) return;
  state.day = server.day;
  for (const [index, player] of neighboursOf(server).entries()) {
    const { score } = player.assets;
    const way = goalOf(index) - score;
    setTrophies(player, score + way * (1 - (1 - PROGRESS) ** days));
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
