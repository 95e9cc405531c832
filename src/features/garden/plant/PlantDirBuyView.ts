/*
 * Shows the plant from the passed card with its localised name, description and price, the price
 * coloured by whether the player can pay it. The price is looked up afresh for drawing and for
 * buying, through the same private helpers, so both follow the same rule. Confirming sends the
 * purchase request first and then decides only whether to close the window.
 */
import { Label, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { priceColour } from '../../common/components/priceColour';
import { PlantController } from './PlantController';
import { type PlantCard, PlantItem } from './PlantItem';
import { PlantModel } from './PlantModel';

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIPlantDirBuy]: PlantCard;
  }
}

/** Asks for confirmation before buying a plant that the player doesn't own yet. */
export class PlantDirBuyView extends BaseView {
  private readonly plantItem = this.bind('plantItem');
  private readonly priceIcon = this.bind('priceIcon', Sprite);
  private readonly desc = this.bind('desc', Label);
  private readonly plantName = this.bind('plantName', Label);
  private readonly plantDesc = this.bind('plantDesc', Label);
  private plantCfg: PlantCard = {};

  override start(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_PLANT_BUY));
  }

  override onOpen(_previous: number, card: PlantCard): void {
    // The card is the caller's own object. PlantItem greys its whole node from this flag, so it
    // has to be cleared before the card is bound.
    card.grey = false;
    this.plantCfg = card;
    PlantItem.create(this.plantItem).bindArgs(card);
    const row = card.bid ? EDataUtil.getPlantEData(card.bid) : undefined;
    this.plantName.text = gameUtil.getI18nConfigString(row?.name ?? '') ?? '';
    this.plantDesc.text = gameUtil.getI18nConfigString(row?.desc ?? '') ?? '';
    const [code, price] = this.price() ?? [];
    if (!code || !price) return;
    EDataUtil.setItemSpriteFrame(this.priceIcon, code);
    this.desc.text = String(price);
    this.desc.node.color = priceColour(this.canPay(code, price));
  }

  /** A refusal says why. The window stays open while the player can't afford the price. */
  buy(): void {
    if (!this.plantCfg.bid) return;
    PlantController.send10509(this.plantCfg.bid);
    const [code, price] = this.price() ?? [];
    if (code && price && this.canPay(code, price)) this.close();
  }

  /**
   * A balance equal to the price is enough: 100 against 100 passes, 99 doesn't. A balance that
   * isn't numeric becomes NaN, which compares as false.
   */
  private canPay(code: number, price: number): boolean {
    return Number(RoleModel.asset.getSubVal(code)) >= price;
  }

  /**
   * Takes the first entry of the source's purchase list. It is undefined if the source has no
   * `jump_id` or no entry; then no price is drawn and `buy` leaves the window open.
   */
  private price(): readonly [code: number, price: number] | undefined {
    const source = PlantModel.getComeCfg(this.plantCfg.bid ?? 0);
    return source?.jump_id ? source.buy?.[0] : undefined;
  }
}

register({ PlantDirBuyView });
