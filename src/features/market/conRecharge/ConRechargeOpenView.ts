import { isValid, type Node, register, tween } from '../../../../engine';
import { BaseView } from '../../../ui/BaseView';
import { spin } from '../../../ui/endless';
import { UITouchListener } from '../../../ui/UITouchListener';
import { UIUtil } from '../../../util/UIUtil';

interface OpenArgs {
  /** Where the sign flies to. */
  readonly target: Node;
}

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIConRechargeOpen]: OpenArgs;
  }
}

const TURN_SECONDS = 3;
const WAIT_SECONDS = 2;

/** Announces the gifts for several days in a row: their sign shines, then flies to their icon. */
export class ConRechargeOpenView extends BaseView {
  private readonly win = this.bind('win');
  private readonly light = this.bind('light');
  private target: Node | null = null;

  override onOpen(_previous: number, { target }: OpenArgs): void {
    this.target = target;
  }

  override start(): void {
    spin(this.light, TURN_SECONDS, 360);
    this.scheduleOnce(this.toTarget, WAIT_SECONDS);
    UITouchListener.get(this.node).on('end', this.toTarget, this);
  }

  /** A tap ends the wait. The icon may have disappeared meanwhile. */
  readonly toTarget = (): void => {
    const { win, node, target } = this;
    this.unschedule(this.toTarget);
    UITouchListener.get(node).off('end');
    if (!target || !isValid(target)) {
      this.close();
      return;
    }
    const { x, y } = UIUtil.localToLocal(target, { x: 0, y: 0 }, node);
    tween(win)
      .to(1, { x, y, scale: 0.3 })
      .call(() => this.close())
      .start();
  };
}

register({ ConRechargeOpenView });
