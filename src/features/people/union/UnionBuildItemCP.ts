/*
 * Shows one way of building for the union and starts it when tapped. updateView stores the
 * building and fills the fixed texts, while showCost handles what depends on the player's assets
 * and therefore also runs on UPDATE_ASSET. build reads the same table row and picks between a
 * video, the hammer shop and a request to the server.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';
import { priceColour } from '../../common/components/priceColour';
import { RewardRow } from '../../common/components/RewardRow';
import { AdController } from '../../gains/ad/AdController';
import { AdType } from '../../gains/ad/AdEnum';
import { AdModel } from '../../gains/ad/AdModel';
import { UnionController } from './UnionController';
import { type Building, UnionModel } from './UnionModel';

/** A way to build, with its cost and its reward. */
export class UnionBuildItemCP extends Component {
  private readonly topSp = this.bind('topSp', Sprite);
  private readonly title = this.bind('title', Label);
  private readonly desc = this.bind('desc', Label);
  private readonly limitLab = this.bind('limitLab', Label);
  private readonly items = this.bind('items', RewardRow);
  private readonly confirmBtn = this.bind('confirmBtn', Sprite);
  private readonly assetIcon = this.bind('confirmBtn/content/assetIcon', Sprite);
  private readonly cost = this.bind('confirmBtn/content/cost', Label);
  private readonly point: Node = this.bind('confirmBtn/point');
  private _arg: Building | null = null;

  override start(): void {
    // The event may come before a building is set; showCost then returns early.
    EventMgr.on(RoleEvent.UPDATE_ASSET, this.showCost, this);
  }

  updateView(building: Building): void {
    // Stored before the table check, so for an unknown id the later calls of showCost and build
    // find no row either and do nothing.
    this._arg = building;
    const kind = EDataUtil.getUnionBuildEData(building.id);
    if (!kind) {
      UnionModel.note('表里没有公会建设id:', building.id);
      return;
    }
    const text = (key: string, ...values: number[]) =>
      gameUtil.getI18nConfigString(key, ...values) ?? '';
    EDataUtil.setUnionBuildSprite(this.topSp, building.id);
    this.title.text = text(kind.name);
    this.desc.text = text(kind.desc, kind.exp);
    // Shows the builds left, then the limit: with a limit of 3 and 1 used, the values are 2 and 3.
    this.limitLab.text = gameUtil.getI18nString(
      langEnum.UI_UNION_BUILD_LIMIT,
      kind.times - building.times,
      kind.times,
    );
    this.items.show(kind.gain);
    this.showCost();
  }

  /** Checks what the server would refuse before a video plays. */
  build(): void {
    const { _arg: building } = this;
    const kind = building && EDataUtil.getUnionBuildEData(building.id);
    if (!building || !kind) return;
    // Just the first cost entry counts. An empty cost list gives code 0, which means free here and
    // in showCost.
    const [[code, amount] = [0, 0]] = kind.cost;
    const isLeft = building.times < kind.times;
    if (isLeft && !code) {
      // The id is stored before the video starts, because watchVideo is told the kind of ad but
      // not the building.
      AdModel.unionBuildId = building.id;
      AdController.watchVideo(AdType.UnionBuild);
    } else if (isLeft && code === AssetVOCodeType.HAMMER && RoleModel.asset.hammer < amount) {
      uiManager.open(UIID.UIUnionBuildShop);
    } else {
      // Also reached when no builds are left: the request is sent anyway, and the server gives the
      // answer.
      UnionController.send15724(building.id);
    }
  }

  private showCost(): void {
    const { _arg: building } = this;
    const kind = building && EDataUtil.getUnionBuildEData(building.id);
    if (!kind) return;
    const [[code, amount] = [0, 0]] = kind.cost;
    if (code) EDataUtil.setAssetSpriteFrame(this.assetIcon, code);
    else EDataUtil.setSpriteFrame(this.assetIcon, 'ui/atlas/main/video');
    // Hammers show the stock next to the price, such as "5/10". Other assets show the price alone.
    const held = code === AssetVOCodeType.HAMMER ? `${RoleModel.asset.hammer}/` : '';
    const free = gameUtil.getI18nString(langEnum.UI_UNION_BUILD_FREE);
    this.cost.text = code ? `${held}${amount}` : free;
    // A free build is always affordable; otherwise the player's amount of that asset must reach
    // the price. This sets the colour of the price but blocks nothing.
    const isEnough = !code || Number(RoleModel.asset.getSubVal(code)) >= amount;
    this.cost.node.color = priceColour(isEnough);
    this.point.active = UnionModel.canBuild(building);
    // A tap on a grey button still says why.
    const colour = building.times < kind.times ? 'green' : 'grey';
    EDataUtil.setSpriteFrame(this.confirmBtn, `ui/frame/button/${colour}`);
  }
}

register({ UnionBuildItemCP });
