/*
 * Fills one card with the top line-up and refills it after each of the shared line-up events.
 * Opening the guide also reports it through request 12902, but only while the red point's count
 * isn't 0.
 */
import { Component, log, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { RedPoint } from '../../common/components/RedPoint';
import { EPlantPosType } from '../plant/PlantEnum';
import { PlantEvent } from '../plant/PlantEvent';
import { LineUpController } from './LineUpController';
import { LineUpModel } from './LineUpModel';
import { lineUpEvents } from './lineUpEvents';
import { PlantComb } from './PlantComb';

/** The best-fitting line-up, and the way to the battle guide. */
export class PlantMainComb extends Component {
  private readonly tipsBtn = this.bind('tipsBtn');
  private readonly sugNode = this.bind('sugNode');
  private comb: PlantComb | null = null;

  override start(): void {
    for (const event of lineUpEvents) EventMgr.on(event, this.createComb, this);
    RedPoint.createByUrl1(this.tipsBtn, [PlantEvent.combGuidRed], () => LineUpModel.getCombRPNum());
    this.createComb();
  }

  createComb(): void {
    const ranking = LineUpModel.rankCombination ?? [];
    // The first ranked line-up wins; with no ranking yet, the first Introduction suggestion stands
    // in. If both are empty, the card keeps its former content and an error is logged.
    const [best] =
      ranking.length > 0 ? ranking : LineUpModel.getSugByPos(EPlantPosType.Introduction);
    // Created on the first call only, since this method runs again on every event.
    this.comb ??= PlantComb.create(this.sugNode);
    this.comb.showStar(false);
    if (best) this.comb.initPos(best);
    else log.error('sugCfgs error');
  }

  openGuide(): void {
    uiManager.open(UIID.UIPlantGuide);
    if (LineUpModel.getCombRPNum() !== 0) LineUpController.send12902();
  }
}

register({ PlantMainComb });
