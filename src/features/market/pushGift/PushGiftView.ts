/*
 * Binds the pack window to one channel of PushGiftModel, with its tabs and its order request. The
 * channel is set in init, and the reads and orders that follow use it.
 */
import { type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import type { GiftPack } from './PackList';
import { type PackArgs, PackView } from './PackView';
import { PushGiftControlller } from './PushGiftController';
import { PushGiftEvent } from './PushGiftEvent';
import { PushGiftMenuCP } from './PushGiftMenuCP';
import { type Channel, PushGiftModel } from './PushGiftModel';

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIPushGift]: PackArgs | undefined;
    [UIID.UIPushGift2]: PackArgs | undefined;
  }
}

/** The packs of one channel. */
export class PushGiftView extends PackView<GiftPack> {
  private _mod: Channel = CliModIndex.PUSH_GIFT;

  override init(args?: PackArgs): void {
    if (args?.mod) this._mod = args.mod as Channel;
  }

  override onOpen(_previous: number, args?: PackArgs): void {
    const { idx } = args?.jumpArgs ?? {};
    // Despite its name, idx is a pack id here: with active ids 5, 8 and 9, an idx of 8 gives
    // position 1. A pack no longer active gives 0.
    if (idx) this.idx = PushGiftModel.getIndex(this._mod, idx);
  }

  override start(): void {
    // Sent after a confirmed sale, which is how a purchase with money closes the window.
    EventMgr.on(PushGiftEvent.REMOVE_GIFT, this.close, this);
    // Must precede the base start, which selects a tab through this event; otherwise no pack would
    // be shown at first.
    EventMgr.on(PushGiftEvent.SELECT_MENU, this.selectMenu, this);
    super.start();
  }

  protected findGifts(): GiftPack[] {
    return PushGiftModel.getActiveGifts(this._mod);
  }

  protected makeMenu(parent: Node): PushGiftMenuCP {
    return PushGiftMenuCP.create(parent);
  }

  protected order(id: number): void {
    PushGiftControlller.send12301(this._mod, id);
  }
}

register({ PushGiftView });
