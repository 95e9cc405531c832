import { HARDLY_BEGUN_MS } from '../../src/rules/battleKinds';
import type { Battle } from './Battle';
import type { Side } from './Side';

/** Gives up once the other side has merged and its victory counts, for tests around battles. */
export class Yielding {
  constructor(
    private readonly side: Side,
    private readonly battle: Battle,
  ) {}

  act(): void {
    const { side, battle } = this;
    const others = battle.sides.filter((other) => other !== side);
    const merged = others.some(({ plants }) => [...plants.values()].some(({ lev }) => lev > 1));
    if (merged && battle.time >= HARDLY_BEGUN_MS) battle.giveUp(side);
  }
}
