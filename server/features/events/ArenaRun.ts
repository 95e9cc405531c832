import { ARENA_LEVEL, LOSSES, WINS } from '../../../assets/data/arena';
import { plantId, plants } from '../../../assets/data/plants';
import {
  cards,
  DIAMONDS,
  EPIC,
  GOLD,
  GOLD_KEYS,
  LEGENDARY,
  of,
  type Prize,
  RARE,
  SILVER_KEYS,
} from '../../../assets/data/prizes';
import { EVOLUTION_KEY } from '../../../src/dataEnum/FossilEnum';
import { AssetVOCodeType } from '../../../src/proto/ProtoVO';
import { draw } from '../../../src/rules/chance';
import { SLOTS } from '../../garden';
import type { Player } from '../../Player';
import { rewardFor } from '../../prizes';
import type { Rewards } from '../../rewards';

/** For the first win, the second, and so on. */
const prizes: readonly Prize[] = [
  of(GOLD, 100),
  of(AssetVOCodeType.UNION_COIN, 10),
  cards(RARE, 8),
  of(SILVER_KEYS, 1),
  of(DIAMONDS, 15),
  cards(EPIC, 5),
  of(GOLD_KEYS, 1),
  of(EVOLUTION_KEY, 3),
  cards(LEGENDARY, 2),
];

/** The numbers used by the client. */
enum Prizes {
  AHEAD = 0,
  WAITS = 1,
  CLAIMED = 2,
}

const OFFERED = 3;

/** Random plants at the arena's level, whether the player owns them or not. */
const drawPlants = (count: number, without: readonly number[] = []): number[] =>
  draw([...plants.keys()], Math.random)
    .map((i) => plantId(i + 1, ARENA_LEVEL))
    .filter((plant) => !without.includes(plant))
    .slice(0, count);

export const arenaDeck = (chosen = drawPlants(SLOTS)) => chosen.map((bid) => ({ bid, evolved: 0 }));

/** A player's run in the arena: five plants, and as many battles as they can win with them. */
export class ArenaRun {
  /** The entry has been paid. */
  isOpen = false;
  wins = 0;
  losses = 0;
  plants: number[] = [];
  offers: number[] = [];
  /** By the number of wins that earned the prizes. */
  readonly claimed = new Set<number>();
  /** The plants whose cards the prizes are. */
  readonly cards = new Map<number, number>();

  get isOver(): boolean {
    return this.wins >= WINS || this.losses >= LOSSES;
  }

  get isReady(): boolean {
    return this.plants.length === SLOTS;
  }

  get status(): 0 | 1 | 2 {
    if (!this.isOpen) return 0;
    return this.plants.length > 0 ? 2 : 1;
  }

  begin(): void {
    Object.assign(this, { isOpen: true, wins: 0, losses: 0, plants: [] });
    this.claimed.clear();
    this.cards.clear();
    this.offers = drawPlants(OFFERED);
  }

  /** A double tap mustn't pick two plants: no plant of an offer is in the next one. */
  pick(plant: number): void {
    const last = this.offers;
    this.plants.push(plant);
    this.offers = this.isReady ? [] : drawPlants(OFFERED, [...this.plants, ...last]);
  }

  note(isWin: boolean): void {
    if (!this.isOpen || this.isOver) return;
    if (isWin) this.wins++;
    else this.losses++;
  }

  prizeOf(player: Player, wins: number): readonly [item: number, count: number] | undefined {
    const prize = prizes[wins - 1];
    return prize && rewardFor(player, prize, this.cards, wins);
  }

  stateOf(wins: number): Prizes {
    if (this.claimed.has(wins)) return Prizes.CLAIMED;
    return wins <= this.wins ? Prizes.WAITS : Prizes.AHEAD;
  }

  track(player: Player) {
    return prizes.map((_, i) => this.step(player, i + 1));
  }

  step(player: Player, wins: number) {
    const [bid, bid_value] = this.prizeOf(player, wins) ?? [0, 0];
    return { gid: wins, get_status: this.stateOf(wins), gains: [{ bid, bid_value }] };
  }

  /** Books everything unclaimed when a player leaves. */
  takeAll(player: Player): Rewards {
    return prizes
      .map((_, i) => i + 1)
      .filter((wins) => this.stateOf(wins) === Prizes.WAITS)
      .flatMap((wins) => {
        this.claimed.add(wins);
        const prize = this.prizeOf(player, wins);
        return prize ? [prize] : [];
      });
  }
}
