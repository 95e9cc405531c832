import { Component, Label, type Node, register, stopTweens, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { makeCell } from '../../../ui/makeCell';
import { gameUtil } from '../../../util/gameUtil';
import { ActivityId } from '../activity/ActivityEnum';
import { ActivityEvent } from '../activity/ActivityEvent';
import { ActivityModel } from '../activity/ActivityModel';
import { ArenaEvent } from './ArenaEvent';

/** Seconds in which one panel takes the other's place. */
const FADE = 0.7;
const SLIDE = 1;

/** The arena in the place of the events' list: first the plants are picked, then the battles are fought. */
export class Arena extends Component {
  private readonly title = this.bind('title', Label);
  private readonly selectNode = this.bind('selectNode');
  private readonly ArenaNode = this.bind('ArenaNode');
  private readonly selectItemList = this.bind('selectNode/selectItemList');
  private readonly arenaItemList = this.bind('ArenaNode/arenaItemList');
  private _selectPlantListY = 0;
  /** The panel for picking is there, or on its way. */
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

  /** Whoever comes sees the run first. */
  override onEnable(): void {
    const { ArenaNode, selectItemList, selectNode } = this;
    for (const node of [ArenaNode, selectItemList, selectNode]) stopTweens(node);
    this.isPicking = selectNode.active = false;
    ArenaNode.active = true;
    ArenaNode.opacity = 255;
  }

  /** More taps change nothing while the panel comes. */
  setView(): void {
    const isPicking = ActivityModel.getArenaIsSelectPlant(ActivityId.Arena);
    if (isPicking === this.isPicking) return;
    this.isPicking = isPicking;
    this.selectNode.active = this.ArenaNode.active = true;
    if (isPicking) this.toSelectView();
    else this.toArenaView();
  }

  /** Back to the list of the events. */
  onExitBtn(): void {
    if (!this.node.active) return;
    this.node.active = false;
    EventMgr.emit(ActivityEvent.ACTIVITY_RETURN_LIST);
  }

  /** The row of the run's plants becomes that of the places to fill. */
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

  /** A fade that still runs the other way gives up: its end would hide what has just come. */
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
