import { register, Sprite, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { BaseView } from '../../../ui/BaseView';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { UIUtil } from '../../../util/UIUtil';
import { FightBoxCP } from './FightBoxCP';
import { FightBoxEvent } from './FightBoxEvent';
import { FightBoxModel } from './FightBoxModel';

/** Seconds before a chest flies (a tap sends it off at once) and after it has landed. */
const PAUSE = 0.5;

/** The scale of a chest in the middle of the screen, before it flies. */
const LARGE = 2.2;

/** Won chests fly into their slots, one after the other. */
export class FightBoxPushView extends BaseView {
  private readonly win = this.bind('win');
  private readonly iconSp = this.bind('win/iconSp', Sprite);
  private _items: FightBoxCP[] = [];
  private _item: Sprite | null = null;

  override start(): void {
    this._items = uiManager.getUI(UIID.UIMain)?.getNode().getComponentsInChildren(FightBoxCP) ?? [];
    if (this._items.length > 0) this.showOpen();
    else this.close();
  }

  /** A flight may have been cut short. */
  override onClose(): void {
    EventMgr.emit(FightBoxEvent.FightBoxUpdateData);
  }

  /** Shows the next chest, skipping any without a slot. */
  private readonly showOpen = (): void => {
    const won = FightBoxModel.animDequeue();
    if (!won) {
      this.close();
      return;
    }
    const slot = this._items.find(({ data }) => data?.chest_pos === won.pos);
    if (!slot) {
      this.showOpen();
      return;
    }
    this._item = slot.icon;
    EDataUtil.setItemSpriteFrame(this.iconSp, EDataUtil.getFightBoxEdata(won.chest_Id)?.reward);
    this.playAnim();
  };

  /** The chest waits below the screen. */
  private playAnim(): void {
    const { win } = this;
    win.scale = 1;
    win.opacity = 255;
    win.position = UIUtil.getRelativeBottom(null, win, { x: 0.5, y: 1 });
    this.scheduleOnce(this.toTarget, PAUSE);
    this.node.onTouch('end', this.toTarget, this);
  }

  private readonly toTarget = (): void => {
    this.unschedule(this.toTarget);
    this.node.offTouch('end', this.toTarget, this);
    const { win, _item: target } = this;
    if (!target) return;
    win.setPosition(0, 0);
    win.scale = 0.5;
    const position = UIUtil.localToLocal(target.node, { x: 0, y: 0 }, this.node);
    tween(win)
      .to(0.15, { scale: LARGE }, 'sineOut')
      .to(0.5, { scale: 1, position }, 'sineIn')
      .to(0.2, { scaleX: 1.2, scaleY: 0.8 }, 'sineOut')
      .to(0.2, { scale: 1 }, 'sineOut')
      .call(() => this.land())
      .start();
  };

  private land(): void {
    this.win.opacity = 0;
    this.scheduleOnce(this.showOpen, PAUSE);
    EventMgr.emit(FightBoxEvent.FightBoxUpdateData);
  }
}

register({ FightBoxPushView });
