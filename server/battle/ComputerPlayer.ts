import type { Skilled } from '../../assets/data/computerPlayers';
import { pick, type Random } from '../../src/rules/chance';
import { mergedLevel } from '../../src/rules/drop';
import { PER_CARD_LEVEL, PER_MERGE } from '../../src/rules/strength';
import type { Card } from './cards';
import type { Pair, Plant } from './grid';
import type { Side } from './Side';

/** When it acts for the first time. */
const FIRST_ACT_MS = 1500;
/** How often a player who acts blindly prefers a call. */
const LIKES_CALLS = 0.8;

/** The worth of a plant of this merge level, compared with a newly called one. */
const worthAt = (level: number) => level * (1 + PER_MERGE * (level - 1));

/**
 * Plays a side for the server: one action at a time, using the same requests as a person. It knows
 * only its own side.
 */
export class ComputerPlayer {
  private wait: number;

  /** @param delay milliseconds during which people can't act yet */
  constructor(
    private readonly side: Side,
    private readonly skill: Skilled,
    private readonly random: Random,
    delay = 0,
  ) {
    this.wait = FIRST_ACT_MS + delay;
  }

  act(ms: number): void {
    this.wait -= ms;
    if (this.wait > 0) return;
    this.wait = this.skill.pause * (0.7 + 0.6 * this.random());
    if (this.random() < this.skill.wits) this.actWisely();
    else this.actBlindly();
  }

  /** Does the first thing that comes to mind. */
  private actBlindly(): void {
    const { random } = this;
    const pairs = this.side.pairs.filter(({ isCopy }) => !isCopy);
    const pair = pick(pairs, random);
    if (this.side.canCall && (!pair || random() < LIKES_CALLS)) this.call();
    else if (pair) this.merge(pair);
    else if (random() < this.skill.raises || this.side.freeCells.length === 0) this.raiseAny();
  }

  /** Does what is worth most for its energy: a call, a card's next level, or the cheapest merge. */
  private actWisely(): void {
    const { side } = this;
    const isFull = side.freeCells.length === 0;
    const card = this.random() < this.skill.raises ? this.bestRaise() : undefined;
    const canRaise = card && side.energy >= (side.raisePrice(card) ?? 0);
    const merge = this.cheapestMerge(isFull);
    if (canRaise) side.raise(card.bid);
    else if (side.canCall && !(card && merge)) this.call();
    else if (merge) this.merge(merge);
    else if (isFull) this.makeRoom();
  }

  /** No merge is possible: tries a copy, or else spends the energy on a card. */
  private makeRoom(): void {
    const copy = this.side.pairs.find(({ isCopy }) => isCopy);
    if (copy) this.merge(copy);
    else this.raiseAny();
  }

  private call(): void {
    const cell = pick(this.side.freeCells, this.random);
    if (cell !== undefined) this.side.call(cell);
  }

  private merge({ dragged, target }: Pair): void {
    this.side.drop(dragged.cell, target.cell);
  }

  /** A card whose next level is worth more than a call for the same energy. */
  private bestRaise(): Card | undefined {
    const { side } = this;
    const plants = [...side.plants.values()];
    const worthOf = (some: readonly Plant[]) =>
      some.reduce((sum, { lev }) => sum + worthAt(lev), 0);
    const total = worthOf(plants) || 1;
    let most = side.freeCells.length > 0 ? 1 / total / Math.max(side.callPrice, 10) : 0;
    let best: Card | undefined;
    for (const card of side.cards) {
      const price = side.raisePrice(card);
      if (price === undefined) continue;
      const share = worthOf(plants.filter((plant) => plant.card === card)) / total;
      const growth = PER_CARD_LEVEL / (1 + PER_CARD_LEVEL * (card.lev - 1));
      const gain = (growth * share) / Math.max(price, 1);
      if (gain <= most) continue;
      most = gain;
      best = card;
    }
    return best;
  }

  /**
   * While there is room, only merges that gain something; plants that merge with other kinds are
   * kept for later.
   */
  private cheapestMerge(isFull: boolean): Pair | undefined {
    let least = isFull ? Number.POSITIVE_INFINITY : 0;
    let best: Pair | undefined;
    for (const pair of this.side.pairs) {
      const { dragged, target, isCopy } = pair;
      if (isCopy || (!isFull && dragged.card !== target.card)) continue;
      const merged = worthAt(mergedLevel(target.lev, Number.POSITIVE_INFINITY));
      const loss = worthAt(dragged.lev) + worthAt(target.lev) - merged;
      if (loss >= least) continue;
      least = loss;
      best = pair;
    }
    return best;
  }

  private raiseAny(): void {
    const card = pick(this.side.raisable, this.random);
    if (card) this.side.raise(card.bid);
  }
}
