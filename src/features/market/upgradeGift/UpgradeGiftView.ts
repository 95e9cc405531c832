/*
 * Fills the shared PackView with the packs of UpgradeGiftModel and adds a level text and one
 * enlarged reward. A selection event leads to selectMenu, which redraws both from the current
 * pack. A purchase goes out through UpgradeGiftController, and the removal event that follows
 * closes the window.
 */
import { Label, type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { gameUtil } from '../../../util/gameUtil';
import { RewardItemCP } from '../../common/components/RewardItemCP';
import { type PackArgs, PackView } from '../pushGift/PackView';
import { UpgradeGiftController } from './UpgradeGiftController';
import { UpgradeGiftEvent } from './UpgradeGiftEvent';
import { UpgradeGiftMenuCP } from './UpgradeGiftMenuCP';
import { UpgradeGiftModel } from './UpgradeGiftModel';

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIUpgradeGift]: PackArgs | undefined;
  }
}

type Pack = (typeof UpgradeGiftModel.giftData)[number];

const FEATURED = 1.35;

/** Packs for a plant that has reached a level; the window names the level. */
export class UpgradeGiftView extends PackView<Pack> {
  private readonly level = this.bind('level', Label);
  /** Shows the first item of the pack again. */
  private readonly rewardNode = this.bind('rewardNode');
  private rewardItem: RewardItemCP | null = null;

  override onOpen(_previous: number, args?: PackArgs): void {
    const { idx } = args?.jumpArgs ?? {};
    // Without jumpArgs, or with an idx of 0, the selection stays as it was.
    if (idx) this.idx = UpgradeGiftModel.getIndex(idx);
  }

  override start(): void {
    // One purchase closes the window, even if other packs are still active.
    EventMgr.on(UpgradeGiftEvent.UPGRADE_GIFT_REMOVE_GIFT, this.close, this);
    EventMgr.on(UpgradeGiftEvent.UPGRADE_GIFT_SELECT_MENU, this.selectMenu, this);
    super.start();
  }

  override selectMenu(index: number): void {
    // The base class runs first because the lines below read this.gift, which depends on the
    // selection.
    super.selectMenu(index);
    this.level.text = gameUtil.getI18nString(this.gift?.desc ?? 0) ?? '';
    const [best] = this.gift?.gain ?? [];
    if (!best) return;
    // Created for the first pack that has a reward, then refilled on later selections, so rewards
    // don't pile up under the node.
    this.rewardItem ??= RewardItemCP.create(this.rewardNode);
    this.rewardItem.node.scale = FEATURED;
    this.rewardItem.initArg({ bid: best.bid });
  }

  protected findGifts(): Pack[] {
    return UpgradeGiftModel.getActiveGifts();
  }

  protected makeMenu(parent: Node): UpgradeGiftMenuCP {
    return UpgradeGiftMenuCP.create(parent);
  }

  protected order(id: number): void {
    UpgradeGiftController.send13201(id);
  }
}

register({ UpgradeGiftView });
