import { register } from '../core/registry';
import { TOUCH_TYPES, type TouchEvent } from '../input/TouchEvent';
import { Component } from '../scene/Component';

/** Blocks touches from everything beneath and around its node. The node's own listeners still hear them. */
export class InputBlocker extends Component {
  override onEnable(): void {
    for (const type of TOUCH_TYPES) this.node.onTouch(type, this.block, this, { widget: true });
  }

  override onDisable(): void {
    for (const type of TOUCH_TYPES) this.node.offTouch(type, this.block, this);
  }

  private block(event: TouchEvent): void {
    event.stop();
  }
}

register({ InputBlocker });
