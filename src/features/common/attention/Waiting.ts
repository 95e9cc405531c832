import { Component, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { UIEvent } from '../../../ui/UIEvent';
import type { UIID } from '../../../ui/UIID';
import { AttentionModel } from './AttentionModel';
import type { Caller } from './Turns';

/** Lets something on the main screen call when its turn comes. */
export class Waiting extends Component {
  private caller: Caller | null = null;

  /** Lasts as long as the owner's node. `view` is where the player sees what is waiting. */
  static at(owner: Component, caller: Caller, view?: UIID): void {
    const { turns } = AttentionModel;
    const waiting = owner.addComponent(Waiting);
    waiting.caller = caller;
    turns.add(caller);
    if (view === undefined) return;
    EventMgr.on(UIEvent.ON_OPEN_(view), () => turns.open(caller), waiting);
    EventMgr.on(UIEvent.ON_CLOSE_(view), () => turns.close(caller), waiting);
  }

  override onDestroy(): void {
    if (this.caller) AttentionModel.turns.remove(this.caller);
  }
}

register({ Waiting });
