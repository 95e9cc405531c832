/*
 * Shows one chest in a window and lets the player open it with keys. When the window opens, the
 * chest id and its quality are stored, then the picture, texts, price and key sources are drawn,
 * ending with updateKey. That method also runs by itself on key and status events, so the key
 * count, the button and the price colour follow the model. A press closes the window, offers packs
 * of keys or sends the request to open the chest, depending on the chest's state and the keys
 * held.
 */
import { Label, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { EVOLUTION_KEY, FossilBoxStatus } from '../../../dataEnum/FossilEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { StrengThenItemCP } from '../../battle/result/StrengThenItemCP';
import { priceColour } from '../../common/components/priceColour';
import { JumpModel } from '../../main/jump/JumpModel';
import { FossilController } from './FossilController';
import { FossilEvent } from './FossilEvent';
import { FossilModel } from './FossilModel';
import { fossilContents } from './fossilContents';

/**
 * Merges this window's argument type into ViewArgs; onOpen receives that number as its second
 * parameter.
 */
declare module '../../../ui/UIID' {
  interface ViewArgs {
    /** The chest. */
    [UIID.UIFossilBox]: number;
  }
}

/** An evolution chest: what it holds, what it costs, and where its keys come from. */
export class FossilBoxView extends BaseView {
  private readonly icon = this.bind('icon', Sprite);
  private readonly title = this.bind('title');
  private readonly openDesc = this.bind('openDesc', Label);
  private readonly keyNum = this.bind('keyNum', Label);
  private readonly costNum = this.bind('costNum', Label);
  private readonly open = this.bind('open');
  private readonly ready = this.bind('open/ready');
  private readonly ways = this.bind('ways');
  private readonly content = this.bind('ways/content');
  private readonly itemList: StrengThenItemCP[] = [];
  private _boxId = 0;
  private _boxType = 0;
  private _boxKeyNum = 0;
  private _costNum = 0;

  override onOpen(_previous: number, chest: number): void {
    this._boxId = chest;
    // The item's quality doubles as the chest's type, which the model uses to find the status:
    // quality 2 reads the second chest. Without item data the type is 0, which matches no chest,
    // so the window treats it as neither finished nor unlocked and greys the button.
    this._boxType = EDataUtil.getItemEData(chest)?.quality ?? 0;
    this.updateView();
  }

  override start(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_GENE_SYNTHESIS_TITLE));
    EventMgr.on(FossilEvent.FOSSIL_UPDATE_BOX_KEY, this.updateKey, this);
    EventMgr.on(FossilEvent.FOSSIL_UPDATE_STATUS, this.updateKey, this);
  }

  updateView(): void {
    const { _boxId: bid, _boxType: type } = this;
    EDataUtil.setItemSpriteFrame(this.icon, bid);
    const colour = EDataUtil.getQualityColor(type);
    UIUtil.setText(this.title, EDataUtil.getItemName(bid) ?? '', colour);
    this.openDesc.text = fossilContents(type);
    this._costNum = FossilModel.getPrice(bid);
    this.costNum.text = String(this._costNum);
    this.showWays();
    // Comes after the texts and rows are filled in, because their size decides the layout.
    UIUtil.doLayouts(this.node);
    this.root?.resize();
    // Needs the price stored above, since hasKeys compares against it, and may close the window,
    // so it comes last.
    this.updateKey();
  }

  /** Closes the window if the chest has nothing more to give. */
  updateKey(): void {
    this._boxKeyNum = FossilModel.getFossilBoxKeyByBoxType(EVOLUTION_KEY);
    this.keyNum.text = String(this._boxKeyNum);
    const { isUnlocked, hasKeys } = this;
    UIUtil.setGreys(this.open, !isUnlocked || !hasKeys);
    this.ready.active = isUnlocked && hasKeys;
    this.costNum.node.color = priceColour(hasKeys);
    if (this.isOver) this.close();
  }

  clickOpen(): void {
    // The order matters: a finished chest closes the window before keys are looked at. A locked
    // chest isn't stopped here: short of keys it can still lead to the offer, and with enough keys
    // the request is sent.
    if (this.isOver) this.close();
    else if (!this.hasKeys && uiManager.canOpen(UIID.UIFossilGift)) this.offerKeys();
    // With no packs to offer, the server's refusal says what is missing.
    else FossilController.send15904(this._boxId);
  }

  private get isOver(): boolean {
    return FossilModel.getFossilType(this._boxType) === FossilBoxStatus.Over;
  }

  private get hasKeys(): boolean {
    // Having exactly the price is enough: 3 keys open a chest that costs 3.
    return this._boxKeyNum >= this._costNum;
  }

  private get isUnlocked(): boolean {
    return FossilModel.getFossilType(this._boxType) === FossilBoxStatus.Unlock;
  }

  private offerKeys(): void {
    const text = gameUtil.getI18nString.bind(gameUtil);
    uiManager.open(UIID.UINotify, {
      desc: text(langEnum.UI_FOSSIL_TIPS_DESC),
      cancelText: text(langEnum.UI_CANCEL),
      confirmCallback: () => uiManager.open(UIID.UIFossilGift),
    });
  }

  /** Shows the ways open to the player. */
  private showWays(): void {
    const rows = Object.values(EDataUtil.getChestSkipEdata() ?? {}).filter(({ uiId }) =>
      JumpModel.canJump(uiId),
    );
    for (const [i, row] of rows.entries()) {
      // Cells are reused by place, and a new one is made only when the list outgrows those already
      // there.
      const item = this.itemList[i] ?? StrengThenItemCP.create1(this.content);
      this.itemList[i] = item;
      item.initInfo(row);
    }
    this.ways.active = rows.length > 0;
  }
}

register({ FossilBoxView });
