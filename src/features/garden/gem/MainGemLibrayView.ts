/*
 * Puts a gem item into each child of the content node and redraws the items on every UPDATE_GEM.
 */
import { Component, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { GemEvent } from './GemEvent';
import { GemItemCP } from './GemItemCP';
import { GemModel } from './GemModel';

/** The slots, each with its gem. */
export class MainGemLibrayView extends Component {
  private readonly content = this.bind('content');
  private readonly items: GemItemCP[] = [];

  override start(): void {
    EventMgr.on(GemEvent.UPDATE_GEM, this.updateInfo, this);
    this.updateInfo();
  }

  updateInfo(): void {
    for (const [i, cell] of this.content.children.entries()) {
      // Items are created once and reused. The index of the cell picks the gem, which relies on
      // the model keeping its list in slot order.
      const item = this.items[i] ?? GemItemCP.create(cell);
      this.items[i] = item;
      const gem = GemModel.gems[i];
      if (gem) item.infoData(gem);
    }
  }
}

register({ MainGemLibrayView });
