/*
 * Draws one tab button and turns taps into requests to change the tab. A tap doesn't change the
 * button itself: it emits a request, and the look follows when the selection is announced to all
 * tabs. The bar supplies the config and both widths, and the rest of the setup is queued for
 * later. Selection and lock state together decide the size and place of picture and name, so a
 * change of either leads to the same placing step.
 */
import {
  Alignment,
  Component,
  Label,
  type Node,
  NodeEvent,
  register,
  Sprite,
  stopTweens,
  tween,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { gameUtil } from '../../../util/gameUtil';
import { ModLockCP } from '../../common/components/ModLockCP';
import { RedPoint } from '../../common/components/RedPoint';
import { MilestoneModel } from '../../common/unlocks/MilestoneModel';
import { ModEvent } from '../../common/unlocks/ModEvent';
import { ModModel } from '../../common/unlocks/ModModel';
import { ModRPModel } from '../../common/unlocks/ModRPModel';
import { showScopeNotify } from '../../people/friend/showScopeNotify';
import { MainMenuID } from './MainEnum';
import { MainEvent } from './MainEvent';
import { MainModel, type MenuConfig } from './MainModel';
import { slide } from './slide';

const PLAIN = '#4e3216';
const CHOSEN = '#ffffff';
/** Outlines for light and for dark letters. The latter need a wider one on the dark wood. */
const OUTLINE = { color: '#5b3210', width: 2 };
const RIM = { color: '#ffe3a8', width: 3 };
/** The chosen tab's picture and name are larger. */
const LARGE = { scale: 1.3, y: 14 };
const SMALL = { scale: 1, y: 0 };
const NAME = { scale: 1, y: -30 };
const LARGE_NAME = { scale: 1.25, y: -30 };
/** The trophies that open the tab are shown below. */
const LOCKED = { scale: 0.78, y: 16 };
const LOCKED_NAME = { scale: 0.9, y: -11 };

/** A tab button of the main view's bar. */
export class MainMenu extends Component {
  private readonly icon = this.bind('icon', Sprite);
  private readonly body = this.bind('body');
  private readonly desc = this.bind('desc', Label);
  private readonly left = this.bind('left');
  private readonly right = this.bind('right');
  private _config: MenuConfig | null = null;
  private _index = 0;
  private _length = 0;
  private _width = 0;
  private _widthMax = 0;
  /**
   * Null until the first selection, so that even a first false differs from it and gives the
   * button its plain look.
   */
  private _selected: boolean | null = null;

  /** The tab's id; 0 before it is known. */
  override get id(): MainMenuID | 0 {
    return this._config?.id ?? 0;
  }

  override onLoad(): void {
    this.node.onTouch('end', this.click, this);
    this.node.on(NodeEvent.SIZE_CHANGED, this.realign, this);
  }

  /**
   * Stores the config at once, so that the id is known right away, and queues the costlier setup.
   * The widths should be set before that setup runs, since its first selection slides to them.
   */
  init(config: MenuConfig, index: number, length: number): void {
    this._config = config;
    this._index = index;
    this._length = length;
    gameUtil.addLaterCallback(this.setUp, this, config);
  }

  /** The button's width while it isn't chosen, and while it is. */
  setWidths(plain: number, chosen: number): void {
    this._width = plain;
    this._widthMax = chosen;
    // A slide still under way would go on towards the old width and overwrite the new one.
    stopTweens(this.node);
    this.node.width = this._selected ? chosen : plain;
  }

  select(selected: boolean): void {
    // Every tab hears of each selection. Those whose state stays the same stop here and don't
    // repeat the animation.
    if (selected === this._selected) return;
    this._selected = selected;
    slide(this.node, { width: selected ? this._widthMax : this._width });
    this.place();
    // The first tab has no left neighbour and the last no right one. With five tabs, index 0 shows
    // just the right part, index 4 just the left, and index 2 both.
    this.left.opacity = selected && this._index > 0 ? 255 : 0;
    this.right.opacity = selected && this._index < this._length - 1 ? 255 : 0;
    this.desc.node.color = selected ? CHOSEN : PLAIN;
    const edge = selected ? OUTLINE : RIM;
    this.desc.outlineColor = edge.color;
    this.desc.outline = edge.width;
    if (selected) this.selectAction();
  }

  /** Where gains fly that are used behind this tab. */
  get landing(): Node {
    return this.icon.node;
  }

  /**
   * Does nothing before the config is known, when the id is 0. A tab without a page gives a
   * message instead of a request.
   */
  click(): void {
    const { id } = this;
    if (!id) return;
    if (MainModel.menuIsActive(id)) {
      EventMgr.emit(MainEvent.MAIN_MENU_SELECT, { index: this._index, id });
      if (id === MainMenuID.Friend) showScopeNotify();
    } else EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_NOTIFY_TIP1);
  }

  /**
   * Being chosen outranks being locked. An unchosen tab counts as open if its feature is open and
   * no milestone still locks it; without a config it counts as open, too.
   */
  private place(): void {
    const { _config: config, _selected: selected } = this;
    const isOpen =
      !config || (ModModel.isOpen(config.index) && !MilestoneModel.isLockedStill(config.index));
    slide(this.body, selected ? LARGE : isOpen ? SMALL : LOCKED);
    slide(this.desc.node, selected ? LARGE_NAME : isOpen ? NAME : LOCKED_NAME);
  }

  private setUp({ icon, desc, id, index }: MenuConfig): void {
    MainModel.getSpriteFrame(this.icon, icon);
    this.desc.text = gameUtil.getI18nString(desc);
    // The request may be refused: only the tab actually chosen counts.
    EventMgr.on(MainEvent.ON_MENU_SELECT, this.onSelect, this);
    // The selection may have been announced before this tab was listening, so the current state is
    // read once here.
    this.select(MainModel.menuID === id);
    ModLockCP.create(this.node, index);
    EventMgr.on(ModEvent.UPDATE_(index), this.place, this);
    if (!ModRPModel.getRPURL(index)) return;
    gameUtil.addLaterCallback(RedPoint.createByMod, this, index, this.node, keepToCorner);
  }

  /** Edge-aligned parts move along while the tab changes its width. */
  private realign(): void {
    for (const alignment of this.node.getComponentsInChildren(Alignment)) alignment.alignNow();
  }

  private onSelect(id: MainMenuID): void {
    this.select(id === this.id);
  }

  private selectAction(): void {
    const { node } = this.icon;
    // Choosing the tab again quickly would otherwise leave two animations working on the same
    // scale.
    stopTweens(node);
    tween(node).to(0.1, { scale: 1.3 }, 'sineOut').to(0.2, { scale: 1 }, 'sineIn').start();
  }
}

/**
 * Pins the badge to the button's top right corner by an alignment, which realign applies again
 * whenever the button's size changes.
 */
function keepToCorner(badge: RedPoint): void {
  Object.assign(badge.node.addComponent(Alignment), { top: 2, right: 10 });
}

register({ MainMenu });
