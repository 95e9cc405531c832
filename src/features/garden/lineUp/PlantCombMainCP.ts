/*
 * Keeps the panel as tall as its list and lets at most one active card shine. Enabling the panel
 * sends request 12900, and each LINE_UP_SHOWN event schedules a new choice of that card.
 */
import { Component, NodeEvent, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { PlantEvent } from '../plant/PlantEvent';
import { LineUpController } from './LineUpController';
import { PlantComb } from './PlantComb';

/** The panel of suggested line-ups. */
export class PlantCombMainCP extends Component {
  private readonly librayNode = this.bind('libray');

  override start(): void {
    this.librayNode.on(NodeEvent.SIZE_CHANGED, this.resize, this);
    this.resize();
    EventMgr.on(PlantEvent.LINE_UP_SHOWN, this.lightLater, this);
    this.lightLater();
  }

  override onEnable(): void {
    LineUpController.send12900();
  }

  private lightLater(): void {
    // Dropping a pending call first means that several events in a row lead to one pass.
    this.unschedule(this.light);
    this.scheduleOnce(this.light, 0);
  }

  private readonly light = (): void => {
    const cards = this.node.getComponentsInChildren(PlantComb).filter(({ node }) => node.active);
    const first = cards.find(({ isReady }) => isReady);
    // Passing false to the others clears an earlier shine.
    for (const card of cards) card.shine(card === first);
  };

  /** The panel ends where the list does. */
  resize(): void {
    // A list 400 high at y -100 gives 500.
    this.node.height = this.librayNode.height - this.librayNode.y;
  }
}

register({ PlantCombMainCP });
