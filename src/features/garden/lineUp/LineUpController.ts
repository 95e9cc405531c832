import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS12900,
  CS12901,
  CS12902,
  type SC12900,
  type SC12901,
  type SC12902,
} from '../../../proto/ProtoMessages';
import { PlantEvent } from '../plant/PlantEvent';
import { LineUpModel } from './LineUpModel';

/** Suggested line-ups, and the battle guide next to them. */
class Controller extends BaseController {
  initListener(): void {
    protoLib.on(12900, this.onRecv12900, this);
    protoLib.on(12901, this.onRecv12901, this);
    protoLib.on(12902, this.onRecv12902, this);
  }

  /** Requests the best players' line-ups. */
  send12900(): void {
    protoLib.ask(new CS12900());
  }

  /** Asks whether the battle guide has news. */
  send12901(): void {
    protoLib.ask(new CS12901());
  }

  /** The player has looked at the battle guide. */
  send12902(): void {
    protoLib.send(new CS12902());
  }

  private onRecv12900(message: SC12900): void {
    LineUpModel.note(message);
    LineUpModel.rankCombinationData(message.info);
  }

  private onRecv12901(message: SC12901): void {
    this.onRecv12902(message);
    if (message.red) EventMgr.emit(PlantEvent.Group_Red);
  }

  private onRecv12902(message: SC12901 | SC12902): void {
    LineUpModel.note(message);
    LineUpModel.combGuidRed = message.red;
    EventMgr.emit(PlantEvent.combGuidRed);
  }
}

export const LineUpController = new Controller();
