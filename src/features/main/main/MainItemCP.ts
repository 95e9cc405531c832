/*
 * Shows one feature's icon with its name, badge and remaining time, and opens the feature's view
 * on a tap. The item must be bound before the component starts, because start connects everything
 * from it. From then on the feature's update event and the end of the countdown both lead back to
 * checkVisible, which decides anew whether the icon shows and whether a timer runs. Picture and
 * view are requested on the first showing.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { makeCell } from '../../../ui/makeCell';
import type { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';
import { beckon } from '../../common/attention/beckon';
import { Waiting } from '../../common/attention/Waiting';
import { RedPoint } from '../../common/components/RedPoint';
import { ModEvent } from '../../common/unlocks/ModEvent';
import { ModModel } from '../../common/unlocks/ModModel';
import { ModRPModel } from '../../common/unlocks/ModRPModel';
import { Setting } from '../../common/unlocks/Setting';
import type { MainItem } from './MainModel';

const PREFAB = 'ui/prefabs/main/MainItem';
/** The badge's position relative to the picture. */
const BADGE = [28, 31] as const;

/** A feature's icon on the fight page. It shows while the feature is open. */
export class MainItemCP extends Component {
  private readonly icon = this.bind('icon', Sprite);
  private readonly desc = this.bind('desc', Label);
  private readonly time = this.bind('time', Label);
  private data: MainItem | null = null;
  private countdown: CountdownCP | null = null;
  /**
   * Set on the first showing, so that later updates don't request the same assets again.
   */
  private prepared = false;

  static create(parent?: Node | null): MainItemCP {
    return makeCell(MainItemCP, PREFAB, parent);
  }

  get config(): MainItem | null {
    return this.data;
  }

  /**
   * Merely stores the item. Call it before start, which returns at once without an item and then
   * connects neither the tap nor the update event.
   */
  bindItem(item: MainItem | null): void {
    this.data = item;
  }

  override start(): void {
    const { data } = this;
    if (!data) return;
    UITouchListener.get(this.node).on('end', this.openView, this);
    if (data.desc) this.desc.text = gameUtil.getI18nString(data.desc);
    if (data.index) {
      EventMgr.on(ModEvent.UPDATE_(data.index), this.checkVisible, this);
      if (ModRPModel.getRPURL(data.index)) this.addBadge(data.index, data.id);
    }
    this.checkVisible();
  }

  /**
   * An item without a feature index stays hidden. A closed feature gets the end time 0, which
   * isn't later than the server's time, so its countdown is cleared along with the icon.
   */
  checkVisible(): void {
    const index = this.data?.index;
    const open = index !== undefined && ModModel.isOpen(index);
    this.node.active = open;
    if (open) this.prepare();
    const end = open ? ModModel.getModTime(index) : 0;
    if (end > ServerTime.now) this.countDown(end);
    else {
      this.countdown?.clear();
      this.showTime(false);
    }
  }

  openView(): void {
    if (this.data) uiManager.open(this.data.id, { mod: this.data.index });
  }

  /** Loads what only a visible icon needs: its picture, and its view, to open without a wait. */
  private prepare(): void {
    const { data } = this;
    if (!data || this.prepared) return;
    this.prepared = true;
    gameUtil.addLaterCallback(EDataUtil.setMainItemSpriteFrame, this, this.icon, data.icon);
    gameUtil.preLoadUIAssets(data.id);
  }

  /** The icon moves with its badge when its turn to call comes. */
  private addBadge(mod: CliModIndex, view: UIID): void {
    // The badge arrives in a callback, so the icon can join the waiting ones only from there. The
    // count is passed as a function to be read from the badge when needed, not fixed now.
    RedPoint.createByMod(mod, this.node, (badge) => {
      badge.node.setPosition(...BADGE);
      const call = beckon(this.icon.node, () => badge);
      Waiting.at(this, { turn: Setting.turnOf(mod), count: () => badge.count, call }, view);
    });
  }

  private countDown(end: number): void {
    this.showTime(true);
    this.countdown ??= this.time.addComponent(CountdownCP);
    // When the time is up, everything is decided again: the icon hides, loses its timer, or counts
    // down to a new end.
    this.countdown.setTimestamp(end, null, () => this.checkVisible());
  }

  private showTime(shown: boolean): void {
    // Switches the label's parent, so that whatever surrounds the digits disappears with them.
    if (this.time.node.parent) this.time.node.parent.active = shown;
  }
}

register({ MainItemCP });
