/*
 * Fills one node with cards for four purposes, in the order of the map's keys. Each update asks
 * lineUpsFor what a purpose should show, then reuses, adds or hides cards to match.
 */
import { Component, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { CollectionModel } from '../plant/CollectionModel';
import { EPlantPosType } from '../plant/PlantEnum';
import { LineUpModel } from './LineUpModel';
import { lineUpEvents } from './lineUpEvents';
import { type LineUp, PlantComb, type Suggested } from './PlantComb';

const { Introduction, Score, Power, Ohter } = EPlantPosType;

const ownedOf = ({ zuhe }: Suggested) =>
  zuhe.filter((plant) => CollectionModel.hasPlant(plant)).length;

/** More line-ups, by purpose. */
export class PlantMainCombLibray extends Component {
  private readonly sections = new Map<EPlantPosType, PlantComb[]>(
    [Introduction, Score, Power, Ohter].map((purpose) => [purpose, []]),
  );

  override start(): void {
    for (const event of lineUpEvents) EventMgr.on(event, this.updateGroup, this);
    this.updateGroup();
  }

  updateGroup(): void {
    for (const [purpose, cards] of this.sections) {
      const lineUps = this.lineUpsFor(purpose);
      for (const [i, lineUp] of lineUps.entries()) {
        // Cards are kept by index and never destroyed here. Going from 3 line-ups to 1 hides cards
        // 1 and 2, and a later update can show them again.
        const card = cards[i] ?? PlantComb.create(this.node);
        cards[i] = card;
        card.node.active = true;
        // Stars appear only while there is no ranking, and never for Introduction.
        card.showStar(purpose !== Introduction && !LineUpModel.rankCombination?.length);
        card.initPos(lineUp);
      }
      for (const card of cards.slice(lineUps.length)) card.node.active = false;
    }
  }

  /**
   * The best players' line-ups fill one place at the top and one for each purpose. If there are too
   * few, the suggestion of which the player owns most plants takes the place.
   */
  private lineUpsFor(purpose: EPlantPosType): readonly LineUp[] {
    const ranking = LineUpModel.rankCombination ?? [];
    // The purpose's enum value is the index into the ranking, so a short ranking leaves later
    // purposes to the suggestions below.
    const ranked = ranking[purpose];
    if (ranked) return [ranked];
    const suggested = LineUpModel.getSugByPos(purpose);
    if (ranking.length > 0) {
      return suggested.sort((a, b) => ownedOf(b) - ownedOf(a)).slice(0, 1);
    }
    // PlantMainComb already shows the first Introduction suggestion when there is no ranking, so
    // it is left out here.
    return purpose === Introduction ? suggested.slice(1) : suggested;
  }
}

register({ PlantMainCombLibray });
