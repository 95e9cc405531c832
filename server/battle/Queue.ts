import { draw, type Random } from '../../src/rules/chance';
import type { Card } from './cards';

export interface Coming {
  readonly index: number;
  readonly tid: number;
  readonly card: Card;
}

const FIRST = 20;
/** With fewer than this, the client is sent the next ones. */
const FEWEST = 10;
const MORE = 10;
/** Cards of each kind in the pile, so that no kind stays away for long. */
const COPIES = 2;

/** The plants that a side's next calls and merges bring. */
export class Queue {
  readonly entries: Coming[] = [];
  private pile: Card[] = [];
  private index = 0;

  constructor(
    private readonly cards: readonly Card[],
    private readonly nextTid: () => number,
    private readonly random: Random,
    /** These come before all others. */
    first: readonly Card[] = [],
  ) {
    for (const card of first) this.append(card);
    while (this.entries.length < FIRST) this.append(this.draw());
  }

  private draw(): Card {
    if (this.pile.length === 0) {
      const all = Array.from({ length: COPIES }, () => this.cards).flat();
      this.pile = draw(all, this.random);
    }
    const card = this.pile.pop();
    if (!card) throw new Error('A side has no cards');
    return card;
  }

  take(): Coming {
    const entry = this.entries.shift();
    if (!entry) throw new Error('The queue is empty');
    return entry;
  }

  /** The new entries that the client has to be sent. */
  refill(): Coming[] {
    if (this.entries.length >= FEWEST) return [];
    return Array.from({ length: MORE }, () => this.append(this.draw()));
  }

  private append(card: Card): Coming {
    const entry = { index: ++this.index, tid: this.nextTid(), card };
    this.entries.push(entry);
    return entry;
  }
}
