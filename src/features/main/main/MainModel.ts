import type { Sprite } from '../../../../engine';
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { UIID } from '../../../ui/UIID';
import { EDataUtil } from '../../../util/EDataUtil';
import { ModModel } from '../../common/unlocks/ModModel';
import { MainItemPos, MainMenuID } from './MainEnum';
import { MainEvent } from './MainEvent';

/** A tab of the main view. */
export interface MenuConfig {
  readonly id: MainMenuID;
  /** The feature that opens and closes the tab. */
  readonly index: CliModIndex;
  readonly enable: boolean;
  readonly desc: ViewKey;
  /** A file in "ui/atlas/main/". */
  readonly icon: string;
}

/** A feature's icon on the fight page. It shows while the feature is open. */
export interface MainItem {
  /** The view that a tap opens. */
  readonly id: UIID;
  readonly index?: CliModIndex;
  readonly posType: MainItemPos;
  readonly desc?: ViewKey;
  /** A file in "ui/icons/main/". */
  readonly icon: number;
}

const { Left, Right, LeftTop } = MainItemPos;

const menu = (
  id: MainMenuID,
  index: CliModIndex,
  desc: ViewKey,
  icon: string,
): Readonly<MenuConfig> => ({ id, index, desc, icon, enable: true });

const item = (
  id: UIID,
  icon: number,
  posType: MainItemPos,
  index?: CliModIndex,
  desc?: ViewKey,
): Readonly<MainItem> => ({ id, posType, icon, ...(index && { index }), ...(desc && { desc }) });

/** The contents of the main view. */
class Model extends BaseModel {
  /** After the other models. */
  override priority = 100;
  /** In the bar's order. */
  readonly menus: readonly MenuConfig[] = [
    menu(MainMenuID.Shop, CliModIndex.MAIN_SHOP, langEnum.UI_SHOP, 'shop'),
    menu(MainMenuID.Plant, CliModIndex.MAIN_EDU, langEnum.UI_PLANT, 'plant'),
    menu(MainMenuID.Fight, CliModIndex.MAIN_FIGHT, langEnum.UI_FIGHT, 'fight'),
    menu(MainMenuID.Activity, CliModIndex.MAIN_ACTIVITY, langEnum.UI_ACTIVITY, 'activity'),
    menu(MainMenuID.Friend, CliModIndex.MAIN_SOCIAL, langEnum.UI_FRIEND, 'friend'),
  ];
  readonly menus2 = new Map<MainMenuID, MenuConfig>();
  /** The prefab of each tab's page. */
  readonly menuUrls = new Map<MainMenuID, string>();
  /** The tab that shows first. */
  defID: MainMenuID = MainMenuID.Fight;
  /** The chosen tab; null before the main view has opened. */
  menuID: MainMenuID | null = null;

  /** From left to right. Icons without a feature aren't offered yet. */
  readonly mainItems: readonly MainItem[] = [
    item(UIID.UILoginWelfareWin, 1002, Left, CliModIndex.LGOIN_WELFARE, langEnum.UI_BOARD_LOGIN),
    item(UIID.UIRechargeGiftView, 1006, Left, CliModIndex.RECHARGE_GIFT, langEnum.UI_BOARD_TOP_UP),
    item(UIID.UIConRecharge, 1005, Left, CliModIndex.ACCUM_CHARGE, langEnum.UI_CON_RECHARGE_NAME),
    item(UIID.UIAdGift, 1006, Left),
    item(UIID.UITimingGift, 1007, Left),
    item(UIID.UIInviteFriend, 1010, Left, CliModIndex.INVITE_FRIEND, langEnum.UI_BOARD_INVITE),
    item(UIID.UIDial, 1011, Left, CliModIndex.DIAL, langEnum.UI_BOARD_WHEEL),
    item(UIID.UIGrowthFund, 1003, Right, CliModIndex.GROWTH_FUND, langEnum.UI_BOARD_GOALS),
    item(UIID.UIRank, 1004, Right, CliModIndex.RANK, langEnum.UI_BOARD_RANKS),
    item(UIID.UICollectGift, 1008, Right),
    item(UIID.UIPushGift, 1001, LeftTop, CliModIndex.PUSH_GIFT, langEnum.UI_MAIN_ITEM_DESC1),
    item(UIID.UIPushGift2, 1007, LeftTop, CliModIndex.PUSH_GIFT2, langEnum.UI_LEV_GIFT_DESC),
    item(
      UIID.UIRevengeGift,
      1008,
      LeftTop,
      CliModIndex.REVENGE_GIFT_VIEW,
      langEnum.UI_REVENGE_GIFT_VIEW,
    ),
    item(
      UIID.UIUpgradeGift,
      1009,
      LeftTop,
      CliModIndex.UPGRADE_GIFT_VIEW,
      langEnum.UI_UPGRADE_GIFT_VIEW,
    ),
  ];
  private _isScroll = true;

  override ready(): void {
    for (const tab of this.menus) this.menus2.set(tab.id, tab);
    for (const { index, id } of this.mainItems) if (index) ModModel.bindUIID(index, [id]);
    this.bindMenuUrl(MainMenuID.Shop, 'ui/prefabs/shop/ShopMain');
    this.bindMenuUrl(MainMenuID.Plant, 'ui/prefabs/plant/PlantMainEntry');
    this.bindMenuUrl(MainMenuID.Fight, 'ui/prefabs/fightMain/FightMain');
    this.bindMenuUrl(MainMenuID.Activity, 'ui/prefabs/activity/ActivityMain');
    this.bindMenuUrl(MainMenuID.Friend, 'ui/prefabs/friend/FriendMainEntry');
  }

  clearData(): void {
    this._isScroll = true;
  }

  /** Whether the player may swipe between the pages. */
  get isScroll(): boolean {
    return this._isScroll;
  }

  set isScroll(value: boolean) {
    if (value === this._isScroll) return;
    this._isScroll = value;
    EventMgr.emit(MainEvent.ENABLED_SCROLL, value);
  }

  getSpriteFrame(sprite: Sprite, name: string): void {
    EDataUtil.setSpriteFrame(sprite, `ui/atlas/main/${name}`);
  }

  getMenu(id: MainMenuID): MenuConfig | undefined {
    return this.menus2.get(id);
  }

  bindMenuUrl(id: MainMenuID, url: string): void {
    this.menuUrls.set(id, url);
  }

  getMenuUrl(id: MainMenuID): string | undefined {
    return this.menuUrls.get(id);
  }

  /** Whether the tab has a page. */
  menuIsActive(id: MainMenuID): boolean {
    return this.menuUrls.has(id);
  }

  getMenus(): MenuConfig[] {
    return this.menus.filter(({ enable }) => enable);
  }
}

export const MainModel = new Model();
