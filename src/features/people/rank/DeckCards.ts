/*
 * Keeps a growing pool of PlantItem cards, binds one to each plant in the given order and hides
 * the surplus.
 */
import { Component, register } from '../../../../engine';
import { PlantItem } from '../../garden/plant/PlantItem';

/** The plants of a deck, in small. */
export class DeckCards extends Component {
  static override readonly stored: readonly string[] = ['cardScale'];

  cardScale = 0.4;
  private readonly cards: PlantItem[] = [];

  show(plants: readonly { readonly bids: number; readonly evo?: number }[]): void {
    while (this.cards.length < plants.length) {
      const card = PlantItem.create(this.node);
      card.node.scale = this.cardScale;
      this.cards.push(card);
    }
    // The loop walks the pool, not the plants: with 5 cards and 3 plants, the last two cards are
    // hidden.
    for (const [i, card] of this.cards.entries()) {
      const plant = plants[i];
      card.node.active = !!plant;
      if (plant) card.bindArgs({ bid: plant.bids, evolved: !!plant.evo, click: true }, false);
    }
  }
}

register({ DeckCards });
