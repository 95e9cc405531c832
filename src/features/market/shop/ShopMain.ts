/*
 * Runs the shop page: it loads each shop's panel into the list of offers or the exchange tab,
 * switches between the two tabs, and scrolls to a shop when asked. Panels load independently and
 * enter `_shops` by type as they arrive. The shop to scroll to is kept in `ShopModel.sought`, so
 * `seek` can try again each time the list changes its size, until a touch clears it. Opening the
 * page from the main menu requests the exchange goods anew and reports the daily shop as looked
 * at.
 */
import {
  Component,
  instantiate,
  Label,
  type Node,
  NodeEvent,
  register,
  resources,
  Toggle,
} from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { loadSurely } from '../../../core/loadSurely';
import { langEnum } from '../../../dataEnum/LangEnum';
import { ShopType } from '../../../dataEnum/ShopEnum';
import { NestedScrollView } from '../../../ui/lists/NestedScrollView';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { RedPoint } from '../../common/components/RedPoint';
import { MainMenuID } from '../../main/main/MainEnum';
import { MainEvent } from '../../main/main/MainEvent';
import { ChargeController } from '../charge/ChargeController';
import { ShopBase } from './ShopBase';
import { ShopController } from './ShopController';
import { ShopEvent } from './ShopEvent';
import { ShopModel } from './ShopModel';

const panel = (name: string) => UIUtil.getPrefabPath('shop', name);
/**
 * A function, like the lists below, so the flag is read when the page starts and not when the
 * module loads.
 */
const videos = () => (Config.IsAD ? [panel('ShopFree')] : []);

/**
 * The order matters: each panel's position in this list becomes its `z` in the page.
 */
const offers = () => [
  ...['ShopDaily', 'ShopLimit'].map(panel),
  ...videos(),
  ...['ShopBox', 'ShopLegend', 'ShopHigh', 'ShopDiamond', 'ShopGold'].map(panel),
];

/** For builds where videos replace money. */
const offersForVideos = () => [
  UIUtil.getPrefabPath('dailyWelfare', 'DailyWelfare2'),
  ...['ShopFree', 'ShopDaily', 'ShopBox', 'ShopHigh', 'ShopGold'].map(panel),
];

const SCROLL = 0.4;
const [CHOSEN, OTHER] = ['#ffffff', '#f3dcb4'];

/** The page of the shop: one tab for everything on sale, one for exchanges. */
export class ShopMain extends Component {
  private readonly scrollView = this.bind('offers', NestedScrollView);
  private readonly offers = this.bind('offers/content');
  private readonly exchange = this.bind('exchange');
  private readonly tabs = this.bind('toggleContent');
  /**
   * Filled as panels finish loading, so a shop may be missing here for a while.
   */
  private readonly _shops = new Map<ShopType, ShopBase>();

  override start(): void {
    ChargeController.send11200();
    const { UI_SHOP_TOGGLE_DESC0, UI_SHOP_TOGGLE_DESC1 } = langEnum;
    for (const [i, key] of [UI_SHOP_TOGGLE_DESC0, UI_SHOP_TOGGLE_DESC1].entries()) {
      UIUtil.setText(this.tabs.children[i], gameUtil.getI18nString(key));
    }
    const [, tab] = this.tabs.children;
    // Counts the exchange goods that the player can have now, and counts again whenever a shop is
    // updated.
    if (tab) {
      RedPoint.createByUrl1(tab, [ShopEvent.UPDATE_SHOP], () => ShopModel.isExchangeGoods());
    }
    EventMgr.on(MainEvent.ON_MENU_SELECT, this.look, this);
    // Brings the contents and label colours in line with the toggles' initial state, before any
    // tap.
    this.clickToggle();
    EventMgr.on(ShopEvent.TO_SHOP, this.toShop, this);
    // The shops are positioned only after this event.
    this.offers.on(NodeEvent.SIZE_CHANGED, () => this.scheduleOnce(this.seek), this);
    // Capturing lets the page notice the touch on its way to the cells, before one of them can
    // stop it.
    this.scrollView.node.onTouch('start', this.stay, this, { capture: true });
    this.loadPanel(panel('ShopExchange'), this.exchange);
    const panels = Config.PureAD ? offersForVideos() : offers();
    for (const [place, url] of panels.entries()) this.loadPanel(url, this.offers, place);
  }

  /** Keeps its position, whenever it finishes loading. */
  private loadPanel(url: string, parent: Node, place = 0): void {
    // Passes over panels that the resources don't know. The others keep their `z`, so a gap in the
    // numbers doesn't change their order.
    if (!resources.known(url, 'prefab')) return;
    loadSurely(url, this, (prefab) => {
      const node = instantiate(prefab);
      node.z = place;
      parent.addChild(node);
      const shop = node.getComponent(ShopBase);
      // A panel without a `ShopBase` is still shown, but `seek` can't find it.
      if (shop) this._shops.set(shop.shopType, shop);
    });
  }

  /**
   * Switches to the offers first and scrolls afterwards, as the list may be hidden behind the
   * exchange tab. Setting `checked` is followed by `clickToggle`, which makes the contents follow
   * it.
   */
  toShop(): void {
    const [goods] = this.tabs.children;
    const toggle = goods?.getComponent(Toggle);
    if (toggle) toggle.checked = true;
    this.clickToggle();
    this.seek();
  }

  private seek(): void {
    const { sought } = ShopModel;
    // Null means that no shop is sought. One that hasn't loaded yet gives undefined; nothing
    // scrolls then, and the next change in size tries again.
    const node = sought === null ? null : this._shops.get(sought)?.node;
    // Measured from the first shop: with that one at -20 and the sought one at -920, the list
    // scrolls to 900.
    const [first] = this.offers.children;
    // Shops are positioned by their upper edges, so this scrolls to where the first one begins.
    if (node && first) this.scrollView.scrollTo({ y: first.y - node.y }, SCROLL);
  }

  private stay(): void {
    // Once the player takes over, panels that load later no longer pull the list back to the
    // sought shop.
    ShopModel.sought = null;
  }

  clickToggle(): void {
    // Tabs and contents are matched by position: the first tab shows the offers, the second the
    // exchange.
    for (const [i, tab] of this.tabs.children.entries()) {
      const isChosen = !!tab.getComponent(Toggle)?.checked;
      const content = [this.scrollView.node, this.exchange][i];
      if (content) content.active = isChosen;
      const label = tab.getComponentInChildren(Label);
      if (label) label.node.color = isChosen ? CHOSEN : OTHER;
    }
    this.countExchange();
  }

  private look(menu: MainMenuID): void {
    // The event is sent for every menu, so the others are ignored.
    if (menu !== MainMenuID.Shop) return;
    this.countExchange();
    ShopModel.lookedShop(ShopType.Daily);
  }

  /** The items for exchange also change elsewhere, even in the shop, without an event. */
  private countExchange(): void {
    // Asks the server for the goods again; the tab's red point follows once the answer updates the
    // shop.
    ShopController.send10700(ShopType.Exchange);
  }
}

register({ ShopMain });
