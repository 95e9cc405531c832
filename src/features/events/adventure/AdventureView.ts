/*
 * Hosts two tabs, the daily tasks and the plant missions, and keeps their red counts up to date.
 * Opening it draws what the models already hold, then requests both lists; the answers reach the
 * view as events. `switchPanle` decides which page shows and falls back to the daily one, while
 * `initList` matches the pooled mission items to the model's list. Tabs, reds, pages and features
 * are parallel arrays, so their order has to stay the same.
 */
import { Label, register, Toggle } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { BaseView } from '../../../ui/BaseView';
import { copyCell } from '../../../ui/copyCell';
import { gameUtil } from '../../../util/gameUtil';
import { ModLockCP } from '../../common/components/ModLockCP';
import { ModLockURL } from '../../common/unlocks/ModEnum';
import { ModModel } from '../../common/unlocks/ModModel';
import { TaskController } from '../task/TaskController';
import { TaskEvent } from '../task/TaskEvent';
import { TaskModel } from '../task/TaskModel';
import { AdventureController } from './AdventureController';
import { AdventureEvent } from './AdventureEvent';
import { AdventureModel } from './AdventureModel';
import { ItemCp } from './ItemCp';

interface TaskArgs {
  /** Passed by a jump: the tab to open. */
  readonly jumpArgs?: { readonly idx?: number };
}

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UITask]: TaskArgs | undefined;
  }
}

/**
 * Positions in `tabs`, `reds`, `pages` and `_index`, and in the counts of `showReds`.
 */
const [DAILY, EXPEDITION] = [0, 1];

/** The daily features: tasks, and missions for plants. */
export class AdventureView extends BaseView {
  private readonly tabs = [this.bind('panles/daily', Toggle), this.bind('panles/explore', Toggle)];
  private readonly reds = [this.bind('panles/daily/red'), this.bind('panles/explore/red')];
  private readonly pages = [this.bind('views/daily'), this.bind('views/explore')];
  private readonly itemP = this.bind('itemScroll/itemP');
  private readonly refresh = this.bind('refresh', Label);
  private readonly itemsList: ItemCp[] = [];
  private readonly _index = [CliModIndex.DAILY_DAILY, CliModIndex.DAILY_EXPLORE];

  override start(): void {
    for (const [i, { node }] of this.tabs.entries()) {
      const mod = this._index[i];
      if (mod) ModLockCP.create(node, mod, ModLockURL.Tab);
    }
  }

  override onOpen(_previous: number, args?: TaskArgs): void {
    // These two listeners have to be on before `switchPanle` runs, since it emits INIT_DATA at
    // once for the expedition tab and the list is drawn from that.
    EventMgr.on(AdventureEvent.UPDATA_REFRESH, this.showRefreshes, this);
    EventMgr.on(AdventureEvent.INIT_DATA, this.initList, this);
    this.root?.showLightBG(false);
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_TASK_DAILY_TITLE));
    this.showReds();
    this.switchPanle(args?.jumpArgs?.idx ?? DAILY);
    this.initAdventure();
    for (const told of [TaskEvent.UPDATE_TASKS, TaskEvent.UPDATE_BOX, AdventureEvent.INIT_DATA]) {
      EventMgr.on(told, this.showReds, this);
    }
    EventMgr.on(AdventureEvent.UPDATA_TASK, this.showReds, this);
  }

  /**
   * Reads the tabs' own state instead of an argument, so both can share this handler.
   */
  onTab(): void {
    this.switchPanle(this.tabs[EXPEDITION]?.checked ? EXPEDITION : DAILY);
  }

  /** A jump may ask for a tab that is still locked. */
  switchPanle(asked: number): void {
    const mod = this._index[asked];
    // An index without a feature, such as 5 from a jump, ends on the daily page just like a locked
    // one.
    const index = mod && ModModel.isOpen(mod) ? asked : DAILY;
    for (const [i, tab] of this.tabs.entries()) if (i === index) tab.checked = true;
    for (const [i, page] of this.pages.entries()) page.active = i === index;
    if (index !== EXPEDITION) return;
    // Set before the event, because `showReds` answers INIT_DATA by counting again: from now on
    // missions that could start are left out and only finished ones count.
    AdventureModel.isClick = true;
    // No new data has come; the event makes listeners redraw from the missions already in the
    // model.
    EventMgr.emit(AdventureEvent.INIT_DATA);
  }

  /** Requests the tasks and the missions. */
  initAdventure(): void {
    AdventureController.send12500();
    TaskController.send13000();
  }

  initList(): void {
    this.showRefreshes();
    const missions = AdventureModel.missionList;
    // Items are added but not removed. If five were made and three missions come, the last two are
    // hidden below and wait for a longer list.
    while (this.itemsList.length < missions.length) {
      const item = copyCell(this.itemP).getComponent(ItemCp);
      if (!item) return;
      this.itemsList.push(item);
    }
    for (const [i, item] of this.itemsList.entries()) {
      const mission = missions[i];
      item.node.active = !!mission;
      if (mission) item.initData(mission);
    }
  }

  private showRefreshes(): void {
    const { refreshTimes } = AdventureModel;
    this.refresh.text = gameUtil.getI18nString(langEnum.UI_ADV_REFRESH, refreshTimes);
  }

  private showReds(): void {
    const counts = [TaskModel.getTaskRedNum(), AdventureModel.getTaskRedNum()];
    for (const [i, red] of this.reds.entries()) {
      const mod = this._index[i];
      // A locked feature counts as 0, so its red stays hidden whatever its model reports.
      const count = mod && ModModel.isOpen(mod) ? (counts[i] ?? 0) : 0;
      red.active = count > 0;
      const label = red.getComponentInChildren(Label);
      if (label) label.text = String(count);
    }
  }
}

register({ AdventureView });
