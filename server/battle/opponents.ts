import { beginner, type Skilled, skillAt } from '../../assets/data/computerPlayers';
import { kindOf } from '../../src/rules/battleKinds';
import { pick } from '../../src/rules/chance';
import type { Player } from '../Player';
import { tierOf } from '../profile';
import { careerOf } from './career';
import type { Mode } from './modes';
import { neighboursOf } from './neighbours';

/** Opponents are chosen from this many with the nearest trophies. */
const NEAREST = 8;
/** How many of a new player's first opponents are beginners. */
const BEGINNERS = 2;
/** Partners play better than opponents: nobody wants to lose because of them. */
const PARTNER_TIERS = 5;

/** A player controlled by the server. */
export interface Opponent {
  readonly player: Player;
  /** How well they play. */
  readonly skill: Skilled;
}

/** A neighbour, as they play in this mode. */
export function opponent(player: Player, { type, isEasy }: Mode): Opponent {
  const isTogether = kindOf(type).form === 'coop';
  const skill = isEasy ? beginner : skillAt(tierOf(player) + (isTogether ? PARTNER_TIERS : 0));
  const rests = { ...skill, pause: Number.POSITIVE_INFINITY };
  return { player, skill: player.server.trial.restful ? rests : skill };
}

/** Chooses whom the server sends into a battle with the player. */
export function chooseOpponent(player: Player, mode: Mode): Opponent | undefined {
  const { battles, met } = careerOf(player);
  const isFirst = kindOf(mode.type).pays === 'trophies' && battles < BEGINNERS;
  const isEasy = isFirst || mode.isEasy;
  const trophies = isEasy ? 0 : player.assets.score;
  const distance = ({ assets }: Player) => Math.abs(assets.score - trophies);
  const near = neighboursOf(player.server)
    .filter(({ id }) => !met.includes(id))
    .sort((a, b) => distance(a) - distance(b))
    .slice(0, NEAREST);
  const neighbour = pick(near, Math.random);
  return neighbour && opponent(neighbour, { ...mode, isEasy });
}
