import { Component, type Node, NodeEvent, register } from '../../../../engine';
import { copyCell } from '../../../ui/copyCell';
import { makeCell } from '../../../ui/makeCell';
import { gameUtil } from '../../../util/gameUtil';
import type { MainMenuID } from './MainEnum';
import { MainMenu } from './MainMenu';
import { MainModel, type MenuConfig } from './MainModel';
import { slide } from './slide';

const MENU = 'ui/prefabs/main/MainMenu';
/** The mark's share of the bar's width. */
const MARK_SHARE = 0.275;
/** How far the mark extends beyond the chosen tab. */
const MARK_EDGES = 12;

/** The bar of tabs. The chosen one is wider; the others share the rest. */
export class MainBar extends Component {
  private readonly bottomMenus = this.bind('bottomMenus');
  private readonly menuBG = this.bind('menuBG');
  private readonly selectMark = this.bind('selectMark');
  private readonly menus: MainMenu[] = [];
  /** The background of each tab, in the bar's order. */
  private readonly strips: Node[] = [];
  private tabs: readonly MenuConfig[] = [];
  private chosen: MainMenuID | null = null;
  private _width = 0;
  private _markWidth = 0;

  /** Whether all tabs have been created. */
  get ready(): boolean {
    return this.menus.length > 0 && this.menus.length === this.tabs.length;
  }

  override onEnable(): void {
    // The bar resizes with the screen, or after a battle during which the screen has changed.
    this.bottomMenus.on(NodeEvent.SIZE_CHANGED, this.resize, this);
  }

  override onDisable(): void {
    this.bottomMenus.off(NodeEvent.SIZE_CHANGED, this.resize, this);
  }

  /** Creates one tab per frame. */
  initMenus(tabs: readonly MenuConfig[]): void {
    this.tabs = tabs;
    this.measure();
    for (const index of tabs.keys()) gameUtil.addLaterCallback(this._initSubMenu, this, index);
  }

  menu(id: MainMenuID): MainMenu | undefined {
    return this.menus.find((menu) => menu.id === id);
  }

  /** Moves the mark to a tab. */
  choose(id: MainMenuID): void {
    this.chosen = id;
    const index = this.tabs.findIndex((tab) => tab.id === id);
    slide(this.selectMark, { x: this.markPlace(index) });
    for (const [i, strip] of this.strips.entries()) slide(strip, { width: this.widthOf(i) });
  }

  private _initSubMenu(index: number): void {
    const config = this.tabs[index];
    if (!config) return;
    const menu = makeCell(MainMenu, MENU);
    const { node } = menu;
    node.name = config.desc;
    node.height = this.menuBG.height;
    menu.init(config, index, this.tabs.length);
    menu.setWidths(this._width, this._markWidth);
    this.bottomMenus.addChild(node);
    this.menus.push(menu);
    const strip = copyCell(this.menuBG);
    strip.width = this.widthOf(index);
    this.strips.push(strip);
  }

  private measure(): void {
    this.selectMark.width = MARK_SHARE * this.bottomMenus.width;
    this._markWidth = this.selectMark.width - MARK_EDGES;
    this._width = (this.bottomMenus.width - this._markWidth) / Math.max(1, this.tabs.length - 1);
  }

  private resize(): void {
    this.measure();
    for (const menu of this.menus) menu.setWidths(this._width, this._markWidth);
    if (this.chosen !== null) this.choose(this.chosen);
  }

  private widthOf(index: number): number {
    const id = this.chosen ?? MainModel.defID;
    return this.tabs[index]?.id === id ? this._markWidth : this._width;
  }

  private markPlace(index: number): number {
    return index * this._width + (this._markWidth - this.node.width) / 2;
  }
}

register({ MainBar });
