import type { Side } from '../../server/battle/Side';
import { pick, type Random } from '../../src/rules/chance';

/** How a person plays who follows a simple rule. */
export interface Habits {
  /** Milliseconds between actions, on average. */
  readonly pause: number;
  /** With this many plants or more, merges every pair at once; otherwise calls. */
  readonly mergesFrom: number;
}

const FIRST_ACT_MS = 1500;

/** Plays by habit: merges or calls, and buys a card's next level if that is cheaper. */
export class Person {
  private wait = FIRST_ACT_MS;

  constructor(
    private readonly side: Side,
    private readonly habits: Habits,
    private readonly random: Random,
  ) {}

  act(ms: number): void {
    this.wait -= ms;
    if (this.wait > 0) return;
    this.wait = this.habits.pause * (0.7 + 0.6 * this.random());
    this.move();
  }

  private move(): void {
    const { side } = this;
    if (side.plants.size >= this.habits.mergesFrom && this.merge()) return;
    const [card] = side.raisable.toSorted((a, b) => this.priceOf(a) - this.priceOf(b));
    const isFull = side.freeCells.length === 0;
    if (card && (isFull || this.priceOf(card) <= side.callPrice)) side.raise(card.bid);
    else if (side.canCall) side.call(pick(side.freeCells, this.random) ?? 0);
  }

  private priceOf(card: Side['cards'][number]): number {
    return this.side.raisePrice(card) ?? Number.POSITIVE_INFINITY;
  }

  /** The lowest pair, which costs least. */
  private merge(): boolean {
    const pairs = this.side.pairs.filter(({ isCopy }) => !isCopy);
    const [lowest] = pairs.sort((a, b) => a.dragged.lev - b.dragged.lev);
    if (lowest) this.side.drop(lowest.dragged.cell, lowest.target.cell);
    return lowest !== undefined;
  }
}
