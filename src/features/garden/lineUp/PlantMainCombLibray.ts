import { Component, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { EPlantPosType } from '../plant/PlantEnum';
import { LineUpModel } from './LineUpModel';
import { lineUpEvents } from './lineUpEvents';
import { type LineUp, PlantComb } from './PlantComb';

const { Introduction, Score, Power, Ohter } = EPlantPosType;

/** More line-ups, by what they are for. */
export class PlantMainCombLibray extends Component {
  private readonly sections = new Map<EPlantPosType, PlantComb[]>(
    [Introduction, Score, Power, Ohter].map((purpose) => [purpose, []]),
  );

  override start(): void {
    for (const event of lineUpEvents) EventMgr.on(event, this.updateGroup, this);
    this.updateGroup();
  }

  updateGroup(): void {
    const isRanking = !!LineUpModel.rankCombination?.length;
    for (const [purpose, cards] of this.sections) {
      const lineUps = this.lineUpsFor(purpose);
      for (const [i, lineUp] of lineUps.entries()) {
        const card = cards[i] ?? PlantComb.create(this.node);
        cards[i] = card;
        card.node.active = true;
        card.showStar(purpose !== Introduction && !isRanking);
        card.initPos(lineUp);
      }
      for (const card of cards.slice(lineUps.length)) card.node.active = false;
    }
  }

  /** The best players' line-ups take the place of the suggested ones. The first one stands above. */
  private lineUpsFor(purpose: EPlantPosType): readonly LineUp[] {
    const ranking = LineUpModel.rankCombination ?? [];
    if (ranking.length > 0) return ranking.slice(purpose, purpose + 1);
    const suggested = LineUpModel.getSugByPos(purpose);
    return purpose === Introduction ? suggested.slice(1) : suggested;
  }
}

register({ PlantMainCombLibray });
