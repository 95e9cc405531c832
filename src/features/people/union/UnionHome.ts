/*
 * Draws the garden of the player's union and opens the union's windows when its things are tapped.
 * Union events each refresh the part they concern, and updateUnion refreshes all parts together.
 * The data is read from UnionModel, except that the member list is requested whenever the garden
 * is enabled or its length no longer fits the member count.
 */
import { Component, Label, register, Sprite, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { ShopType } from '../../../dataEnum/ShopEnum';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RedPoint } from '../../common/components/RedPoint';
import { ShopEvent } from '../../market/shop/ShopEvent';
import { ShopModel } from '../../market/shop/ShopModel';
import { houseOf } from './houseOf';
import { UnionController } from './UnionController';
import { UNION_PERMISSION_AUDIT, UNION_PERMISSION_EDIT, UnionEvent } from './UnionEnum';
import { UnionModel } from './UnionModel';
import { UnionSign } from './UnionSign';
import { wordsOf } from './wordsOf';

/** The garden of the player's union, with the things that can be tapped. */
export class UnionHome extends Component {
  private readonly logo = this.bind('topNode/logo', Sprite);
  private readonly unionName = this.bind('topNode/unionName', Label);
  private readonly intro = this.bind('topNode/intro', Label);
  private readonly editNode = this.bind('topNode/editNode');
  private readonly house = this.bind('buildNode/icon', Sprite);
  private readonly level = this.bind('buildNode/level/lev', Label);
  private readonly applyNode = this.bind('applyNode');
  private readonly onlineNum = this.bind('infoNode/onlineNum', Label);
  /**
   * sign1 to sign4 show the members with the indexes 0 to 3.
   */
  private readonly signs = [1, 2, 3, 4].map((place) => this.bind(`sign${place}`, UnionSign));
  /**
   * The house level drawn last, or 0 before the first one is known.
   */
  private shownLevel = 0;

  override start(): void {
    EventMgr.on(UnionEvent.UNION_UPDATE, this.updateUnion, this);
    EventMgr.on(UnionEvent.UNION_INFO_MODIFY, this.updateUnionInfo, this);
    EventMgr.on(UnionEvent.UNION_NUM_UPDATE, this.updateNum, this);
    EventMgr.on(UnionEvent.POST_UPDATE, this.updatePost, this);
    EventMgr.on(UnionEvent.UNION_BUILD_UPDATE, this.updateLevel, this);
    EventMgr.on(UnionEvent.UNION_INFO_UPDATE, this.updateMembers, this);
    EventMgr.on(UnionEvent.REMOVE_MEMBER, this.updateMembers, this);
    this.addBadges();
    // The union may have arrived before these listeners existed, so the garden is drawn once
    // without waiting for an event.
    this.updateUnion();
  }

  /** Which members are online changes all the time. */
  override onEnable(): void {
    UnionController.send15713();
  }

  info(): void {
    uiManager.open(UIID.UIUnionInfo);
  }

  shop(): void {
    uiManager.open(UIID.UIUnionShop);
  }

  apply(): void {
    uiManager.open(UIID.UIUnionApply);
  }

  build(): void {
    uiManager.open(UIID.UIUnionBuild);
  }

  edit(): void {
    uiManager.open(UIID.UIUnionEdit);
  }

  private addBadges(): void {
    const { UNION_UPDATE, POST_UPDATE, UNION_BUILD_UPDATE } = UnionEvent;
    const { ADD_UNION_APPLY, REMOVE_UNION_APPLY, CLEAR_UNION_APPLY } = UnionEvent;
    RedPoint.createByUrl1(
      this.bind('applyNode/badge'),
      [POST_UPDATE, REMOVE_UNION_APPLY, ADD_UNION_APPLY, UNION_UPDATE, CLEAR_UNION_APPLY],
      () => UnionModel.getUnionApplyNum(),
    );
    // Besides the buildings, a change in the player's assets makes this badge count again.
    RedPoint.createByUrl1(
      this.bind('buildNode/badge'),
      [UNION_BUILD_UPDATE, RoleEvent.UPDATE_ASSET],
      () => UnionModel.getBuildRedPoint(),
    );
    // The badge is given a number, and Number turns true into 1 and false into 0.
    const hasNew = () => Number(ShopModel.getShopNew(ShopType.Union));
    RedPoint.createByUrl1(this.bind('shopNode/badge'), [ShopEvent.UPDATE_SHOP], hasNew);
  }

  private updateUnion(): void {
    const union = UnionModel.getUnion();
    // Without a union the old texts stay in place.
    if (!union || !UnionModel.inUnion) return;
    this.unionName.text = wordsOf(union).name;
    this.updateUnionInfo();
    this.updateNum();
    this.updatePost();
    this.updateLevel();
    this.updateMembers();
  }

  private updateUnionInfo(): void {
    const union = UnionModel.getUnion();
    if (!union) return;
    // An empty description has to count as missing, so the fallback uses || where ?? would leave
    // the text blank.
    this.intro.text =
      wordsOf(union).desc || gameUtil.getI18nString(langEnum.UI_UNION_INTRO_PLACEHOLDER);
    EDataUtil.setUnionIconSprite(this.logo, union.icon);
  }

  private updateNum(): void {
    const { cur_num = 0, max_num = 0 } = UnionModel.getUnion() ?? {};
    this.onlineNum.text = gameUtil.getI18nString(langEnum.UI_UNION_MEMBERS, cur_num, max_num);
    // Undefined until a member list has arrived, which differs from any count and so leads to a
    // request. With 12 members listed and a count of 13 the list is requested again.
    const known = UnionModel.unionInfo?.members.length;
    // Somebody has joined, and only the full list names them.
    if (this.node.live && known !== cur_num) UnionController.send15713();
  }

  private updatePost(): void {
    // By the table in UnionEnum a vice chairman holds 1 | 2 = 3, which includes the audit's 2 but
    // not the edit's 4. Both nodes are set again when the post changes, as a promotion can happen
    // while the garden is open.
    this.applyNode.active = UnionModel.may(UNION_PERMISSION_AUDIT);
    this.editNode.active = UnionModel.may(UNION_PERMISSION_EDIT);
  }

  private updateLevel(): void {
    const { lev = 0 } = UnionModel.nuionBuild ?? {};
    // Level 0 stands for buildings that aren't known yet, so the house and shownLevel stay as they
    // are.
    if (lev === 0) return;
    EDataUtil.setSpriteFrame(this.house, houseOf(lev));
    this.level.text = String(lev);
    // Compared before shownLevel is overwritten. Going from 3 to 4 plays the growth, while the
    // first display, from 0 to 4, and a repeated 4 don't.
    const hasRisen = this.shownLevel > 0 && lev > this.shownLevel;
    this.shownLevel = lev;
    if (!hasRisen) return;
    // The house swells to 112% and shrinks back, in 0.3 seconds altogether.
    tween(this.house.node).to(0.15, { scale: 1.12 }).to(0.15, { scale: 1 }).start();
  }

  /** Online members come first. */
  private updateMembers(): void {
    // Every sign is called, even beyond the last member, so a sign whose member has gone is
    // refreshed as well.
    for (const [i, sign] of this.signs.entries()) sign.show(UnionModel.getMemberByIdx(i));
  }
}

register({ UnionHome });
