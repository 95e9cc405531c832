/*
 * Carries the wearable pieces between the server and `HeadAdornModel`. The full list is requested
 * once the role is ready and can be requested again by a view; replies go to the model, which
 * stores them and tells the views. Wearing a piece changes nothing here until the reply to 12601
 * arrives.
 */
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS12600,
  CS12601,
  CS12602,
  type SC12600,
  type SC12601,
  type SC12603,
} from '../../../proto/ProtoMessages';
import { PushEvent } from '../../gains/push/PushEvent';
import { PlantEvent } from '../../garden/plant/PlantEvent';
import { RoleEvent } from '../role/RoleEvent';
import { HeadAdornModel } from './HeadAdornModel';

class Controller extends BaseController {
  initListener(): void {
    protoLib.on(12600, this.onRecev12600, this);
    protoLib.on(12601, this.onRecev12601, this);
    protoLib.on(12603, this.onRecev12603, this);
    EventMgr.on(RoleEvent.READY, this.onReady, this);
    // Goes straight to the model, passed as the receiver so that `this` is right there. The piece
    // is added without a request.
    EventMgr.on(PlantEvent.ACTIVE_PLANT, HeadAdornModel.unlockByPlant, HeadAdornModel);
  }

  onReady(): void {
    this.onSend12600();
  }

  /** Requests all pieces. */
  onSend12600(): void {
    protoLib.ask(new CS12600());
  }

  /** `state` 1 wears the piece. */
  onSend12601(id: number, state: number, adorn_type: number): void {
    protoLib.send(CS12601.of({ id, state, adorn_type }));
  }

  /** The player has looked at a new piece. */
  send12602(id: number, adorn_type: number): void {
    protoLib.send(CS12602.of({ id, adorn_type }));
  }

  private onRecev12600(message: SC12600): void {
    HeadAdornModel.headAdornInfo(message);
  }

  private onRecev12601(message: SC12601): void {
    // A refused request leaves the stored pieces as they were.
    if (this.succeeded(message.code)) HeadAdornModel.updateHeadAdorn(message);
  }

  /**
   * Leaves the model alone: the message is only passed on as a reward to show.
   */
  private onRecev12603({ bid, num }: SC12603): void {
    EventMgr.emit(PushEvent.PUSH_REWARD, { bid, cur: 0, num });
  }
}

export const HeadAdornController = new Controller();
