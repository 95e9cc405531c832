import { register } from '../../../engine';
import { prefabPool } from '../../util/PrefabPool';
import { DeckCard } from './DeckCard';

/** A card of the other deck. */
export class TargetLevRole extends DeckCard {
  override useMinBid(): boolean {
    return true;
  }

  override putSelf2Pool(): void {
    prefabPool.put(TargetLevRole, this);
  }
}

register({ TargetLevRole });
