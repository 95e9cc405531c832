import { Component, Label, ProgressBar, register, ScrollView, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { FlyIcons } from '../../../ui/components/FlyIcons';
import { copyCell } from '../../../ui/copyCell';
import { gameUtil } from '../../../util/gameUtil';
import { TaskBoxCP } from './TaskBoxCP';
import { TaskEvent } from './TaskEvent';
import { TaskItem } from './TaskItem';
import { TaskModel, TaskStatus } from './TaskModel';

const SCROLL_SECONDS = 0.1;
/** Behind the last box. */
const END = 64;
const order = [TaskStatus.READY, TaskStatus.RUNNING, TaskStatus.CLAIMED];

/** The day's tasks, and the boxes that their points open. */
export class DailyTaskPanel extends Component {
  static override readonly stored: readonly string[] = ['taskNumber'];

  private readonly content = this.bind('scrollView/content');
  private readonly dailyTitle = this.bind('dailyTitle', Label);
  private readonly progressBar = this.bind('progressBar', ProgressBar);
  private readonly itemContent = this.bind('itemContent');
  private readonly reward = this.bind('itemContent/reward');
  private readonly dailyIcon = this.bind('dailyIcon', Sprite);
  private readonly timeLabel = this.bind('timeLabel', Label);
  private readonly rewardScrollView = this.bind('rewardScrollView', ScrollView);
  /** From one box to the next. */
  taskNumber = 150;
  private readonly _rewards: TaskBoxCP[] = [];
  private readonly _tasks: TaskItem[] = [];
  private fly: FlyIcons | null = null;
  private countdown: CountdownCP | null = null;

  override start(): void {
    EventMgr.on(TaskEvent.UPDATE_TASKS, this.updateView, this);
    EventMgr.on(TaskEvent.UPDATE_BOX, this.updateView, this);
    EventMgr.on(TaskEvent.TASKFLY, this.onFly, this);
    this.countdown = this.timeLabel.addComponent(CountdownCP);
    this.updateView();
    this.fly = this.addComponent(FlyIcons);
    this.fly.target = this.dailyIcon;
    this.fly.from = this.node;
  }

  updateView(): void {
    if (!TaskModel.data) return;
    this.showTrack();
    this.showTasks();
  }

  private onFly(): void {
    this.fly?.fly();
  }

  private showTrack(): void {
    const { id_list: ids = [], score = 0, time = 0 } = TaskModel.data ?? {};
    this.countdown?.setTimestamp(time, gameUtil.getI18nString(langEnum.UI_TASK_DESC01));
    this.dailyTitle.text = String(score);
    const length = ids.length * this.taskNumber;
    this.itemContent.width = length + END;
    this.progressBar.progress = ids.length ? TaskModel.byScoreRewardID(score) / ids.length : 0;
    while (this._rewards.length < ids.length) this.addBox();
    for (const [i, box] of this._rewards.entries()) {
      const id = ids[i];
      box.node.active = id !== undefined;
      if (id !== undefined) box.show(id);
    }
    this.showNextBox();
  }

  private addBox(): void {
    const box = copyCell(this.reward).getComponent(TaskBoxCP);
    if (!box) return;
    this._rewards.push(box);
    box.node.x = this._rewards.length * this.taskNumber;
  }

  /** The first box that is still to be opened comes into view. */
  private showNextBox(): void {
    const { id_list: ids = [], score_list: claimed = [] } = TaskModel.data ?? {};
    const room = this.itemContent.width - this.rewardScrollView.node.width;
    if (room <= 0) return;
    const isOver = claimed.length >= ids.length;
    const offset = isOver ? 0 : (claimed.length + 1) * this.taskNumber - this.reward.width / 2;
    this.rewardScrollView.scrollTo({ x: Math.min(offset / room, 1) }, SCROLL_SECONDS);
  }

  private showTasks(): void {
    const tasks = TaskModel.data?.tasks ?? [];
    const sorted = [...tasks].sort((a, b) => order.indexOf(a.status) - order.indexOf(b.status));
    for (const [i, { id }] of sorted.entries()) {
      const item = this._tasks[i] ?? TaskItem.create(this.content, i);
      this._tasks[i] = item;
      item.node.active = true;
      item.init(id);
    }
    for (const item of this._tasks.slice(sorted.length)) item.node.active = false;
  }
}

register({ DailyTaskPanel });
