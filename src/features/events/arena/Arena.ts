import { Component, Label, type Node, register, stopTweens, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { makeCell } from '../../../ui/makeCell';
import { gameUtil } from '../../../util/gameUtil';
import { ActivityId } from '../activity/ActivityEnum';
import { ActivityEvent } from '../activity/ActivityEvent';
import { ActivityModel } from '../activity/ActivityModel';
import { ArenaEvent } from './ArenaEvent';

/** Seconds for one panel to replace the other. */
const FADE = 0.7;
const SLIDE = 1;

/** The arena, in place of the events' list: first plants are picked, then battles are fought. */
export class Arena extends Component {
  private readonly title = this.bind('title', Label);
  private readonly selectNode = this.bind('selectNode');
  private readonly ArenaNode = this.bind('ArenaNode');
  private readonly selectItemList = this.bind('selectNode/selectItemList');
  private readonly arenaItemList = this.bind('ArenaNode/arenaItemList');
  private _selectPlantListY = 0;
  /** The picking panel is shown or on its way. */
  private isPicking = false;

  static create(parent: Node): Arena {
    return makeCell(Arena, 'ui/prefabs/arena/Arena', parent);
  }

  override onLoad(): void {
    this._selectPlantListY = this.selectItemList.y;
  }

  override start(): void {
    this.title.text = gameUtil.getI18nConfigString('arena_name') ?? '';
    EventMgr.on(ArenaEvent.ARENA_SELECT_PLANT, this.setView, this);
    EventMgr.on(ArenaEvent.ARENA_OVER, this.onExitBtn, this);
  }

  /** The run is shown first. */
  override onEnable(): void {
    const { ArenaNode, selectItemList, selectNode } = this;
    for (const node of [ArenaNode, selectItemList, selectNode]) stopTweens(node);
    this.isPicking = selectNode.active = false;
    ArenaNode.active = true;
    ArenaNode.opacity = 255;
  }

  /** Further taps do nothing while the panel is on its way. */
  setView(): void {
    const isPicking = ActivityModel.getArenaIsSelectPlant(ActivityId.Arena);
    if (isPicking === this.isPicking) return;
    this.isPicking = isPicking;
    this.selectNode.active = this.ArenaNode.active = true;
    if (isPicking) this.toSelectView();
    else this.toArenaView();
  }

  /** Returns to the list of events. */
  onExitBtn(): void {
    if (!this.node.active) return;
    this.node.active = false;
    EventMgr.emit(ActivityEvent.ACTIVITY_RETURN_LIST);
  }

  /** The row of the run's plants turns into the places to fill. */
  toSelectView(): void {
    const { selectItemList, arenaItemList, selectNode, ArenaNode } = this;
    stopTweens(selectItemList);
    selectItemList.y = arenaItemList.y;
    selectNode.opacity = 0;
    this.fade(selectNode, ArenaNode);
    tween(selectItemList)
      .wait(FADE)
      .to(SLIDE, { y: this._selectPlantListY }, 'cubicOut')
      .call(() => EventMgr.emit(ArenaEvent.ARENA_CREATE))
      .start();
  }

  toArenaView(): void {
    this.fade(this.ArenaNode, this.selectNode);
  }

  /** Stops a fade in the other direction: its end would hide what has just appeared. */
  private fade(shown: Node, hidden: Node): void {
    stopTweens(shown);
    stopTweens(hidden);
    tween(shown).to(FADE, { opacity: 255 }).start();
    tween(hidden)
      .to(FADE, { opacity: 0 })
      .call(() => {
        hidden.active = false;
      })
      .start();
  }
}

register({ Arena });
