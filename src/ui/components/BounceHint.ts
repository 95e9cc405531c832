import { Component, register, type Tween, tween } from '../../../engine';

/** A hint that bobs up and down and disappears after a while. */
export class BounceHint extends Component {
  static override readonly stored: readonly string[] = ['hideTime'];

  /** Seconds until it hides. */
  hideTime = 5;
  private bob: Tween | null = null;

  override onEnable(): void {
    this.bob?.stop();
    this.unscheduleAll();
    this.scheduleOnce(this.gainAction, 0.2);
    this.scheduleOnce(this.hide, this.hideTime);
  }

  private readonly gainAction = (): void => {
    const { node } = this;
    const once = tween(node).to(0.5, { y: 100 }).to(0.5, { y: 70 });
    this.bob = tween(node).repeat(once).start();
  };

  private readonly hide = (): void => {
    this.node.active = false;
  };
}

register({ BounceHint });
