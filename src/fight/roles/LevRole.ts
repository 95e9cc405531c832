import { Label, type Node, register } from '../../../engine';
import { prefabPool } from '../../util/PrefabPool';
import { DeckCard } from './DeckCard';

/** A card of the own deck: a tap buys its next level. */
export class LevRole extends DeckCard {
  protected readonly spLabel = this.bind('spLabel', Label);

  /** Its place among the cards. */
  setSetScale(_slot: Node): void {}

  /** Asks the server for the next level. */
  levUp(): void {}

  /** Greyed while it is too expensive. */
  refreshGray(_energy?: number): void {}

  isMax(): boolean {
    return this.getLev() === DeckCard.MAX_LEVEL;
  }

  override putSelf2Pool(): void {
    prefabPool.put(LevRole, this);
  }
}

register({ LevRole });
