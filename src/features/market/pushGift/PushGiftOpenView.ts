import { type Node, register, Sprite, tween } from '../../../../engine';
import { BaseView } from '../../../ui/BaseView';
import { spin } from '../../../ui/endless';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { UIUtil } from '../../../util/UIUtil';
import { FightMainPanel } from '../../battle/fightMain/FightMainPanel';
import { ModModel } from '../../common/unlocks/ModModel';
import { isMainFree } from '../../main/main/isMainFree';
import type { MainItemCP } from '../../main/main/MainItemCP';

const TURN_SECONDS = 3;
const WAIT_SECONDS = 0.5;

/**
 * Announces a feature with something new: its picture rises, flies to its icon on the fight page
 * and opens its window. Anything else waits until the player has closed that window.
 */
export class PushGiftOpenView extends BaseView {
  private readonly win = this.bind('win');
  private readonly light = this.bind('light');
  private readonly iconSp = this.bind('iconSp', Sprite);
  private _item: MainItemCP | null = null;

  override start(): void {
    spin(this.light, TURN_SECONDS, 360);
    this._item = this.nextIcon();
    if (!this._item) {
      this.close();
      return;
    }
    EDataUtil.setPushOpenSp(this.iconSp, this._item.config?.icon);
    this.playAnim();
  }

  /** Starts below the screen. A tap ends the wait. */
  private playAnim(): void {
    const { win, node } = this;
    win.y = -(node.height + win.height) / 2;
    this.scheduleOnce(this.toTarget, WAIT_SECONDS);
    UITouchListener.get(node).on('end', this.toTarget, this);
  }

  private readonly toTarget = (): void => {
    const { win, node, _item: item } = this;
    if (!item) return;
    this.unschedule(this.toTarget);
    UITouchListener.get(node).off('end');
    win.opacity = 255;
    const { x, y } = UIUtil.localToLocal(item.node, { x: 0, y: 0 }, node);
    tween(win)
      .to(0.8, { x: 0, y: 0 })
      .wait(0.5)
      .to(1, { x, y, scale: 0.3 })
      .call(() => this.arrive(item))
      .start();
  };

  /** Opens the window unless something else has covered the main view meanwhile. */
  private arrive(item: MainItemCP): void {
    this.close();
    if (isMainFree()) item.openView();
  }

  /** Skips features without an icon. */
  private nextIcon(): MainItemCP | null {
    const items = findPanel()?.mainItems;
    if (!items) return null;
    for (;;) {
      const mod = ModModel.animDequeue();
      if (mod === undefined) return null;
      const icon = items.get(mod);
      if (icon) return icon;
    }
  }
}

function findPanel(): FightMainPanel | undefined {
  const main: Node | undefined = uiManager.getUI(UIID.UIMain)?.node;
  return main?.getComponentsInChildren(FightMainPanel)[0];
}

register({ PushGiftOpenView });
