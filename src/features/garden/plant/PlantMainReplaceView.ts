/*
 * Lets the player carry one plant and reports where it was let go. `start` announces the plant
 * with `PLANT_USE` and creates its card; releasing the card or tapping the mask records a `place`
 * and closes the view. `onClose` then sends `PLANT_USE_END` with that place, so `place` must be
 * set before `close` is called.
 */
import { Label, register, type TouchEvent } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { ScreenRectEvent } from '../../../ui/lists/ScreenRectEvent';
import { gameUtil } from '../../../util/gameUtil';
import { type PlantDrop, PlantEvent } from './PlantEvent';
import { PlantExpItem } from './PlantExpItem';
import type { PlantCard } from './PlantItem';
import { PlantModel } from './PlantModel';

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIPlantMainReplace]: PlantCard;
  }
}

/** The player drags a plant onto a slot of the deck above, or taps the slot. */
export class PlantMainReplaceView extends BaseView {
  private readonly mask = this.bind('mask');
  private readonly desc = this.bind('desc', Label);
  private readonly itemNode = this.bind('itemNode');
  private _args: PlantCard = {};
  /** Where the player released the plant. */
  private place: Pick<PlantDrop, 'node' | 'wp'> = {};
  private _item: PlantExpItem | null = null;

  override init(args: PlantCard): void {
    this._args = args;
  }

  override start(): void {
    this.mask.onTouch('end', this.maskOnClick, this);
    const { UI_PLANT_MOVE_TO, UI_PLANT_REPLACE } = langEnum;
    // The same view serves both cases: a plant already in the deck is moved, any other replaces
    // one.
    const isThere = PlantModel.isInDeck(this._args.group);
    this.desc.text = gameUtil.getI18nString(isThere ? UI_PLANT_MOVE_TO : UI_PLANT_REPLACE);
    EventMgr.emit(PlantEvent.PLANT_USE, this._args);
    this.updateView();
    EventMgr.emit(ScreenRectEvent.SCREEN_RECT_VIEW_FORCE_UPDATE);
  }

  updateView(): void {
    const item = PlantExpItem.create(this.itemNode);
    item.node.onTouch('move', this.onTouchMove, this);
    item.node.onTouch('end', this.onTouchEnd, this, { capture: true });
    item.node.onTouch('cancel', this.onTouchEnd, this);
    item.bindArgs(this._args);
    this._item = item;
  }

  onTouchMove({ touch }: TouchEvent): void {
    // Touches come in world coordinates, while the card is positioned within `itemNode`, hence the
    // conversion.
    const place = this.itemNode.fromWorld(touch.location);
    this._item?.node.setPosition(place.x, place.y);
  }

  onTouchEnd(): void {
    // A dragged plant reports its node instead of a point. A cancelled touch also ends here and
    // counts as a release.
    if (this._item) this.place = { node: this._item.node };
    this.close();
  }

  maskOnClick({ touch }: TouchEvent): void {
    this.place = { wp: touch.location };
    this.close();
  }

  /** Sent however it ends: the page behind is waiting for it. */
  override onClose(): void {
    // If the view closes without a release or a tap, `place` is still empty and the event carries
    // only `args`.
    EventMgr.emit(PlantEvent.PLANT_USE_END, { args: this._args, ...this.place });
  }
}

register({ PlantMainReplaceView });
