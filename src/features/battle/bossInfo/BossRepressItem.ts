/*
 * Draws one row of the list in BossRepressView: a card's picture, type, quality and level, and its
 * change in damage as a signed, coloured percentage. render may be called again with other values,
 * for instance when the partner is switched, so it sets the visibility of the parts anew. The card
 * it finds is kept for the tap that opens the plant's tip.
 */
import { Component, Label, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { assetsMgr, MapType } from '../../../fight';
import type { LevRoleData } from '../../../fight/roleData/LevRoleData';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { PoolType } from '../../../util/PoolType';

const [MORE, SAME, LESS] = ['#62f74a', '#ffffff', '#ff7a66'];

/** A card, and how its level changes its damage to the round's boss. */
export class BossRepressItem extends Component {
  private readonly tipLabel = this.bind('tipLabel', Label);
  private readonly bgSprite = this.bind('bgSprite', Sprite);
  private readonly iconSprite = this.bind('iconSprite', Sprite);
  private readonly typeSprite = this.bind('typeSprite', Sprite);
  private readonly levLabel = this.bind('levLabel', Label);
  private readonly ground = this.bind('ground');
  private card: LevRoleData | null = null;

  override start(): void {
    UITouchListener.get(this.node).on('end', this.showPlant, this);
  }

  render(value: number, index: number, own = true): void {
    // Rows 0, 2, 4 and so on have the ground, which gives the list its stripes.
    this.ground.active = index % 2 === 0;
    const side = own ? MapType.MAP_SELF : MapType.MAP_TARGET;
    // The index serves both lists: the card at this place in the pool has to be the one that
    // `value` was worked out for.
    const card = assetsMgr.getMapRoleTypeRoles(side, PoolType.TYPE_ROLE_LEV)?.[index];
    this.card = card?.getIsValid() ? card.getData() : null;
    const plant = this.card ? EDataUtil.getPlantEData(this.card.getBid()) : undefined;
    // Without a valid card the row keeps its place and its stripe, but its other parts are hidden.
    for (const part of this.node.children) if (part !== this.ground) part.active = !!plant;
    if (!plant) return;
    assetsMgr.setQualityBg(plant.quality, this.bgSprite);
    assetsMgr.setTypeBg(plant.type, this.typeSprite);
    EDataUtil.setSpriteFrame(this.iconSprite, assetsMgr.getModelFrameURL(plant.res_bid));
    this.levLabel.text = gameUtil.getI18nString(langEnum.UI_ADV_PLANT_DESC, plant.lev);
    // In millionths, like the ratios: 1.15 - 1 is slightly less than 0.15.
    const percent = Math.floor(Math.round(value * 1_000_000) / 10_000);
    const text = gameUtil.getI18nString(langEnum.UI_BOSS_DEPRESS_HURT);
    // A negative number brings its own sign, so only the plus is added; zero shows as +0%.
    this.tipLabel.text = `${text} ${percent < 0 ? '' : '+'}${percent}%`;
    // The colour follows the exact value and not the rounded one: 0.004 shows as +0%, yet in the
    // colour for more.
    this.tipLabel.node.color = value > 0 ? MORE : value < 0 ? LESS : SAME;
  }

  private showPlant(): void {
    const { card } = this;
    if (card) uiManager.open(UIID.UIPlantTip, { bid: card.getBid(), card });
  }
}

register({ BossRepressItem });
