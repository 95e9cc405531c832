/*
 * Writes its level on a deck card as a short text and returns the card to the pool under its own
 * class.
 */
import { register } from '../../../engine';
import { prefabPool } from '../../util/PrefabPool';
import { assetsMgr } from '../AssetMgr';
import { DeckCard } from './DeckCard';

/** A card in the other player's deck. */
export class TargetLevRole extends DeckCard {
  override updateSpriteFrame(flag = true): void {
    super.updateSpriteFrame(flag);
    // Set after the base method has run, so this text replaces any that it wrote.
    this.levLabel.text = `@${assetsMgr.getFightNumber(this.getLev())}`;
    this.hearTouches();
  }

  override refresh(born = false): boolean {
    if (!super.refresh(born)) return false;
    this.updateSpriteFrame();
    return true;
  }

  override useMinBid(): boolean {
    return true;
  }

  override putSelf2Pool(): void {
    prefabPool.put(TargetLevRole, this);
  }
}

register({ TargetLevRole });
