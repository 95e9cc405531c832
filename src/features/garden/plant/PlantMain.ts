/*
 * Switches between the tabs' contents and keeps the panel as tall as the library's lower edge
 * requires. Starting builds a tab for each content node, hides everything and then selects the
 * first part, or the one requested earlier. While a plant is being put into the deck the library
 * is hidden, and it returns when that ends.
 */
import { Component, type Node, NodeEvent, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { copyCell } from '../../../ui/copyCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { ModLockCP } from '../../common/components/ModLockCP';
import { RedPoint } from '../../common/components/RedPoint';
import { ModLockURL } from '../../common/unlocks/ModEnum';
import { ModModel } from '../../common/unlocks/ModModel';
import { PlantPart } from './PlantEnum';
import { PlantEvent } from './PlantEvent';

/** In the order of `deckNodes` and `PlantPart`. */
const TABS = [langEnum.UI_INFO_FIGHT_PLANT, langEnum.UI_FOSSIL];

/** The first panel of the plant page: the deck or the evolution chests, with the library below. */
export class PlantMain extends Component {
  static override readonly stored: readonly string[] = ['deckNodes'];

  /** The contents of each tab. */
  deckNodes: Node[] = [];
  private readonly librayNode = this.bind('librayNode');
  private readonly menuNode = this.bind('menus/menuNode');
  private readonly marks: (Node | null)[] = [];
  private _index: number | null = null;

  override start(): void {
    EventMgr.on(PlantEvent.PLANT_USE, () => this.showReplace(false), this);
    EventMgr.on(PlantEvent.PLANT_USE_END, () => this.showReplace(true), this);
    // The library can move as well as grow, and both shift its lower end.
    for (const event of [NodeEvent.SIZE_CHANGED, NodeEvent.POSITION_CHANGED]) {
      this.librayNode.on(event, this.resize, this);
    }
    this.resize();
    this.makeTabs();
  }

  showReplace(shown: boolean): void {
    this.librayNode.active = shown;
  }

  /** The panel ends where the library does. */
  resize(): void {
    // With the library at y = -600 and 800 high, the panel becomes |-600 - 800| = 1400 high. The
    // plant page listens for this node's size and adjusts its scrolling content in turn.
    this.node.height = Math.abs(this.librayNode.y - this.librayNode.height);
  }

  makeTabs(): void {
    // A prefab with fewer content nodes than names gets only as many tabs as it can fill.
    for (const [i, name] of TABS.slice(0, this.deckNodes.length).entries()) {
      const tab = copyCell(this.menuNode);
      this.marks[i] = tab.child('mark');
      UIUtil.setText(tab, gameUtil.getI18nString(name));
      UITouchListener.get(tab).on('end', () => this.selectMenu(i), this);
      if (name !== langEnum.UI_FOSSIL) continue;
      RedPoint.createByMod(CliModIndex.EDU_FOSSIL, tab);
      ModLockCP.create(tab, CliModIndex.EDU_FOSSIL, ModLockURL.PanelTab);
    }
    this.menuNode.active = false;
    // Clears whatever the prefab or an early `selectMenu` left visible, so that exactly one part
    // is shown afterwards.
    for (const node of [...this.marks, ...this.deckNodes]) if (node) node.active = false;
    // A jump may already have requested a part.
    const first = this._index ?? PlantPart.Deck;
    // `selectMenu` ignores the part that is already selected. Without this reset an early request
    // would stay hidden, since its node has just been switched off.
    this._index = null;
    this.selectMenu(first);
  }

  /** A `PlantPart`. */
  selectMenu(index: number): void {
    // A locked chests tab leaves the current part as it is. The check also covers calls from
    // outside, such as the page's jumps.
    const isClosed = index === PlantPart.Chests && !ModModel.isOpen(CliModIndex.EDU_FOSSIL);
    if (isClosed || index === this._index) return;
    if (this._index !== null) this.show(this._index, false);
    this._index = index;
    this.show(index, true);
  }

  private show(index: number, shown: boolean): void {
    for (const node of [this.marks[index], this.deckNodes[index]]) if (node) node.active = shown;
  }
}

register({ PlantMain });
