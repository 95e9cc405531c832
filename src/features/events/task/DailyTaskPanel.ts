/*
 * Draws the day's record from TaskModel as a track of boxes above a list of tasks, and staggers
 * the changes after a claim. A claimed task first leaves its position, then its stars fly from
 * there, and only their arrival moves the points and the track. The rows fold and are sorted anew
 * once claims have paused. Boxes and rows are kept and reused, and light picks the single one that
 * draws attention.
 */
import {
  Component,
  Label,
  ProgressBar,
  register,
  ScrollView,
  Sprite,
  tween,
  type Vec2,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { FlyIcons } from '../../../ui/components/FlyIcons';
import { RollNumber } from '../../../ui/components/RollNumber';
import { copyCell } from '../../../ui/copyCell';
import { gameUtil } from '../../../util/gameUtil';
import { TaskBoxCP } from './TaskBoxCP';
import { TaskEvent } from './TaskEvent';
import { FOLD_SECONDS, TaskItem } from './TaskItem';
import { TaskModel, TaskStatus } from './TaskModel';

const SCROLL_SECONDS = 0.1;
/** The space after the last box. */
const END = 64;
/**
 * A task's rank is the position of its status here: claimable tasks on top, claimed ones at the
 * bottom.
 */
const order = [TaskStatus.READY, TaskStatus.RUNNING, TaskStatus.CLAIMED];
/** How many stars fly to the day's points. */
const STARS = 3;
/** After the last claim, nothing moves under the player's finger for this long. */
const FOLD_DELAY = 0.8;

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
  /** The distance between boxes. */
  taskNumber = 150;
  private readonly _rewards: TaskBoxCP[] = [];
  private readonly _tasks = new Map<number, TaskItem>();
  private fly: FlyIcons | null = null;
  private countdown: CountdownCP | null = null;
  private points: RollNumber | null = null;
  /** Where the points of the task just claimed fly from. */
  private claimed: Vec2 | null = null;

  override start(): void {
    EventMgr.on(TaskEvent.UPDATE_TASKS, this.updateView, this);
    EventMgr.on(TaskEvent.UPDATE_TASK, this.onClaimed, this);
    EventMgr.on(TaskEvent.UPDATE_BOX, this.onProgress, this);
    EventMgr.on(TaskEvent.TASKFLY, this.onFly, this);
    this.countdown = this.timeLabel.addComponent(CountdownCP);
    this.points = this.dailyTitle.addComponent(RollNumber);
    // updateView needs the countdown and the rolling number, so both are added before it runs.
    this.updateView();
    this.fly = this.addComponent(FlyIcons);
    this.fly.target = this.dailyIcon;
    this.fly.from = this.node;
  }

  updateView(): void {
    // Until the day's record has arrived there is nothing to draw; UPDATE_TASKS calls this again.
    if (!TaskModel.data) return;
    const { score } = TaskModel.data;
    this.points?.setValue(score, score);
    this.showTrack();
    this.showTasks();
    this.foldLater();
  }

  private onClaimed(id: number): void {
    // The position is taken at once, in world coordinates, because the row may fold or move before
    // the stars leave.
    this.claimed = this._tasks.get(id)?.star.toWorld() ?? null;
  }

  /**
   * The track waits for the task's points to arrive, and the rows fold only after the player has
   * stopped tapping.
   */
  private onProgress(): void {
    // While a claimed position is pending, receivePoints will redraw the track. Opening a box
    // leaves none, so the track changes at once.
    if (!this.claimed) this.showTrack();
    this.foldLater();
    this.light();
  }

  private foldLater(): void {
    // Each claim restarts the wait: with claims at 0, 0.5 and 1 second, the rows fold at 1.8.
    // Cancelling needs the same function object, which is why fold is a field and not a method.
    this.unschedule(this.fold);
    this.scheduleOnce(this.fold, FOLD_DELAY);
  }

  private onFly(): void {
    const { claimed, fly } = this;
    // The position is used up here, so a later change without a claimed task isn't held back.
    this.claimed = null;
    if (!fly || !claimed) return;
    fly.starts = Array<Vec2>(STARS).fill(claimed);
    fly.fly(this.receivePoints);
  }

  private readonly receivePoints = (): void => {
    const { node } = this.dailyIcon;
    tween(node).to(0.1, { scale: 1.15 }).to(0.2, { scale: 1 }).start();
    // The score is read on arrival, so it includes points claimed while the stars were flying.
    this.points?.setDst(TaskModel.data?.score ?? 0);
    this.showTrack();
    this.light();
  };

  private readonly fold = (): void => {
    for (const task of this._tasks.values()) task.fold();
    // Sorting waits until the rows have folded, so that they don't change places in the middle of
    // it.
    this.scheduleOnce(this.sort, FOLD_SECONDS);
  };

  private readonly sort = (): void => this.showTasks();

  private showTrack(): void {
    const { id_list: ids = [], score = 0, time = 0 } = TaskModel.data ?? {};
    this.countdown?.setTimestamp(time, gameUtil.getI18nString(langEnum.UI_TASK_DESC01));
    const length = ids.length * this.taskNumber;
    this.itemContent.width = length + END;
    const way = TaskModel.wayAlongBoxes(score);
    const isAll = way > 0 && way >= ids.length;
    // The way is measured in boxes: 2.5 boxes at a distance of 150 are 375, half of a bar 750
    // wide. From the last box on, the bar is full whatever its width. Without boxes the way must
    // exceed 0, so an empty list doesn't count as complete.
    this.progressBar.progress = isAll ? 1 : (way * this.taskNumber) / this.progressBar.node.width;
    // Boxes are only added, never removed; surplus ones are hidden below.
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
    // The box is already in the list, so the first stands at one distance and the second at two.
    box.node.x = this._rewards.length * this.taskNumber;
  }

  /** Scrolls to the first box that isn't opened. */
  private showNextBox(): void {
    const { id_list: ids = [], score_list: claimed = [] } = TaskModel.data ?? {};
    const room = this.itemContent.width - this.rewardScrollView.node.width;
    if (room <= 0) return;
    const isOver = claimed.length >= ids.length;
    // The next box is found by the number already opened, and its left edge is brought to the
    // start of the view. With none opened, a distance of 150 and a box 100 wide, the offset is
    // 100; if 200 can be scrolled, that is 0.5. Once all are opened, the track returns to its
    // start.
    const offset = isOver ? 0 : (claimed.length + 1) * this.taskNumber - this.reward.width / 2;
    this.rewardScrollView.scrollTo({ x: Math.min(offset / room, 1) }, SCROLL_SECONDS);
  }

  private showTasks(): void {
    const tasks = TaskModel.data?.tasks ?? [];
    // The copy keeps the model's own list in its order, as sort works in place.
    const sorted = [...tasks].sort((a, b) => order.indexOf(a.status) - order.indexOf(b.status));
    for (const [i, { id }] of sorted.entries()) {
      const item = this._tasks.get(id) ?? TaskItem.create(this.content, i);
      this._tasks.set(id, item);
      item.node.z = i;
      item.init(id);
    }
    // Rows of tasks no longer in the record stay in the map, hidden, and return if their id does.
    for (const [id, { node }] of this._tasks) node.active = tasks.some((task) => task.id === id);
    this.light();
  }

  /** Lights the first thing to claim: boxes come before tasks. */
  private light(): void {
    const first = this._rewards.find((box) => box.waits);
    const next = TaskModel.data?.tasks.find(({ status }) => status === TaskStatus.READY);
    for (const box of this._rewards) box.shine(box === first);
    // With a box waiting, every task goes dark; otherwise only the first claimable task in the
    // model's order shines.
    for (const [id, task] of this._tasks) task.shine(!first && id === next?.id);
  }
}

register({ DailyTaskPanel });
