/*
 * Runs the page's tabs and loads, slides and sizes the panel behind each. Starting subscribes to
 * the events, loads the shared cells and only then builds the tabs, so requests may arrive too
 * early: a panel is remembered until the tabs exist, a part until the first panel is loaded. Every
 * change of panel goes through `switchPanel`, which either slides in a kept node or loads it. The
 * loading callback has to cope with the player having moved on meanwhile.
 */
import {
  Component,
  instantiate,
  type Node,
  NodeEvent,
  register,
  resources,
  type ScrollView,
  stopTweens,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { loadAllSurely, loadSurely } from '../../../core/loadSurely';
import { copyCell } from '../../../ui/copyCell';
import { NestedScrollView } from '../../../ui/lists/NestedScrollView';
import { ScreenRectEvent } from '../../../ui/lists/ScreenRectEvent';
import { UITouchListener } from '../../../ui/UITouchListener';
import { gameUtil } from '../../../util/gameUtil';
import { TweenUtil } from '../../../util/TweenUtil';
import { UIUtil } from '../../../util/UIUtil';
import { ModLockCP } from '../../common/components/ModLockCP';
import { RedPoint } from '../../common/components/RedPoint';
import { ModLockURL } from '../../common/unlocks/ModEnum';
import { ModModel } from '../../common/unlocks/ModModel';
import { ModRPModel } from '../../common/unlocks/ModRPModel';
import { MainMenuID } from '../../main/main/MainEnum';
import { MainEvent } from '../../main/main/MainEvent';
import { LineUpController } from '../lineUp/LineUpController';
import { PlantPanel, PlantPart } from './PlantEnum';
import { PlantEvent } from './PlantEvent';
import { PlantMain } from './PlantMain';
import { PlantMainDeck } from './PlantMainDeck';
import { PlantModel } from './PlantModel';

type PanelConfig = (typeof PlantModel.panels)[number];

interface Panel {
  readonly config: PanelConfig;
  /** Shows on the tab while it is chosen. */
  readonly mark: Node | null;
  /**
   * Null until the prefab has loaded. Afterwards the node is kept, and leaving the panel only
   * slides it out and makes it transparent.
   */
  node: Node | null;
}

/** Cells that the panels create synchronously. */
const CELLS = [
  'PlantExpItem',
  'PlantItem',
  'PlantLockItem',
  'PlantCobItem',
  'PlantComb',
  'PlantSourceItem',
].map((name) => `ui/prefabs/plant/${name}`);
/** The chosen tab of the menu covers the end of the page. */
const END = 30;
/** The panels begin below the leaves. */
const START = 44;

/** The plant page: tabs, with a panel for each, created on first use and then kept. */
export class PlantMainEntryCP extends Component {
  readonly menuID = MainMenuID.Plant;
  private readonly scrollView: ScrollView = this.bind('scrollView', NestedScrollView);
  private readonly _content = this.bind('scrollView/content');
  private readonly toggleNode = this.bind('topNode/toggleNode');
  private readonly panels = new Map<PlantPanel, Panel>();
  private readonly _duration = 0.2;
  private _panel: PlantPanel | null = null;
  /** Requested before the tabs were ready. */
  private wanted: PlantPanel | null = null;
  /** Requested before the first panel was ready. */
  private part: number | null = null;

  override onLoad(): void {
    LineUpController.send12900();
  }

  override start(): void {
    EventMgr.on(PlantEvent.SWITCH_PANEL, this.toPlant, this);
    EventMgr.on(PlantEvent.STOP_SCROLL, this.stopScroll, this);
    EventMgr.on(PlantEvent.PLANT_USE, this.showDeck, this);
    EventMgr.on(PlantEvent.PLANT_SCROLLTO, this.scrollTo, this);
    EventMgr.on(MainEvent.MAIN_MENU_SELECT, this.onMenuSelect, this);
    // Paths that the resources don't know are dropped, so that only known prefabs are requested.
    const cells = CELLS.filter((path) => resources.known(path, 'prefab'));
    loadAllSurely(cells, this, () => this.initEntry());
  }

  initEntry(): void {
    for (const config of PlantModel.panels) this.addTab(config);
    this.toggleNode.active = false;
    const [first] = PlantModel.panels;
    const wanted = this.wanted ?? first?.panel;
    if (wanted !== undefined) this.switchPanel(wanted);
  }

  switchPanel(id: PlantPanel): void {
    // No tabs exist yet, so the lookup below finds nothing and returns. `initEntry` repeats the
    // request once they do.
    if (this.panels.size === 0) this.wanted = id;
    const next = this.panels.get(id);
    if (id === this._panel || !next || !ModModel.isOpen(next.config.index)) return;
    const former = this._panel === null ? undefined : this.panels.get(this._panel);
    this._panel = id;
    if (former?.mark) former.mark.active = false;
    if (next.mark) next.mark.active = true;
    if (former?.node) this.slideOut(former.node);
    this.stopScroll();
    // A panel that is still loading has no node either, so returning to it calls `load` again; the
    // callback there discards the duplicate.
    if (next.node) {
      this.slideIn(next.node, id);
      this.resize(id);
      if (id === PlantPanel.Plant)
        next.node.find('battleDeck')?.getComponent(PlantMainDeck)?.updateAnim();
    } else this.load(id, next);
    EventMgr.emit(PlantEvent.SELECT_PANEL, id);
  }

  /** The page ends where its panel does. */
  resize(id: PlantPanel): void {
    // Panels that aren't shown may change size too, but must not alter the page. For the current
    // one at y = -44 and 1000 high, the content becomes 1044 + 30 = 1074.
    const node = id === this._panel ? this.panels.get(id)?.node : null;
    if (node) this._content.height = Math.abs(node.y - node.height) + END;
  }

  stopScroll(): void {
    this.scrollView.stopScroll();
    this.scrollView.scrollToEdge('top');
  }

  onMenuSelect({ id, paging, part }: { id?: MainMenuID; paging?: number; part?: number }): void {
    // Page numbers start at 1, so a missing or zero `paging` means a plain menu selection that
    // leaves the panel alone.
    if (id !== this.menuID || !paging) return;
    // Stored before switching, because the panel may have to load first. `load` then applies the
    // part, while the call below serves a panel that already exists.
    this.part = part ?? null;
    // The parts are at the top.
    if (this.part !== null) this.stopScroll();
    this.switchPanel(paging as PlantPanel);
    this.showPart();
  }

  toPlant({ id }: { id: PlantPanel }): void {
    // Carries no `paging`, so this page's own `onMenuSelect` ignores the event and doesn't switch
    // a second time.
    EventMgr.emit(MainEvent.MAIN_MENU_SELECT, { id: this.menuID });
    this.switchPanel(id);
    this.scrollView.scrollToEdge('top');
  }

  scrollTo(node: Node): void {
    const { x, y } = UIUtil.getAnchorOffset(node, { x: 0.5, y: 0.5 });
    // Measured at the node's centre, whatever its anchor.
    const anchor = UIUtil.wpToAnchor(node.toWorld(x, y), this._content);
    this.scrollView.scrollToAnchor(anchor, 0.5);
  }

  /**
   * Shows the deck whose slots can take the plant. The plant's window may have been opened from
   * another panel.
   */
  private showDeck(): void {
    this.part = PlantPart.Deck;
    this.showPart();
    this.toPlant({ id: PlantPanel.Plant });
    this.stopScroll();
  }

  private showPart(): void {
    const main = this.panels.get(PlantPanel.Plant)?.node?.getComponent(PlantMain);
    // Compared with null because `PlantPart.Deck` is 0. If the first panel is missing, the request
    // stays stored for a later call.
    if (!main || this.part === null) return;
    main.selectMenu(this.part);
    this.part = null;
  }

  private addTab(config: PanelConfig): void {
    const tab = copyCell(this.toggleNode);
    const mark = tab.child('mark');
    if (mark) mark.active = false;
    this.panels.set(config.panel, { config, mark, node: null });
    UIUtil.setText(tab, gameUtil.getI18nString(config.desc));
    ModLockCP.create(tab, config.index, ModLockURL.Tab);
    UITouchListener.get(tab).on('end', () => this.switchPanel(config.panel), this);
    if (ModRPModel.getRPURL(config.index)) RedPoint.createByMod(config.index, tab);
  }

  private load(id: PlantPanel, panel: Panel): void {
    const { url } = panel.config;
    if (!resources.known(url, 'prefab')) return;
    loadSurely(url, this, (prefab) => {
      // Leaving and returning during loading can start two loads. The first to finish supplies the
      // node and the other must not add a second panel.
      if (panel.node) return;
      const node = instantiate(prefab);
      node.y = -START;
      this._content.addChild(node);
      panel.node = node;
      this.showPart();
      // Contents may grow after loading, as PlantMain does when its library changes, and the page
      // has to follow.
      node.on(NodeEvent.SIZE_CHANGED, () => this.resize(id), this);
      if (id === this._panel) this.resize(id);
      else {
        // Another tab was chosen during loading. The new node is made transparent at once, so that
        // it isn't seen while it slides to the side.
        node.opacity = 0;
        this.slideOut(node);
      }
    });
  }

  private slideOut(node: Node): void {
    stopTweens(node);
    const hide = () => {
      node.opacity = 0;
    };
    TweenUtil.rightOut(node, this._duration, this._content).call(hide).start();
  }

  /** Slides in from beyond the left edge of the screen. */
  private slideIn(node: Node, id: PlantPanel): void {
    // A slide-out may still be running from a quick change of tabs. Its last step sets the opacity
    // to 0 and would hide the panel that is now returning.
    stopTweens(node);
    node.opacity = 255;
    const from = UIUtil.getRelativeLeft(null, node, { x: 1, y: node.anchorY });
    // Sent after the slide, when the panel has reached its final place.
    const show = () => {
      const isPart = id !== PlantPanel.Plant;
      EventMgr.emit(ScreenRectEvent.SCREEN_RECT_VIEW_FORCE_UPDATE, isPart);
    };
    TweenUtil.leftIn(node, this._duration, this._content, from).call(show).start();
  }
}

register({ PlantMainEntryCP });
