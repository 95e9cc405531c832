import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { SC13000, SC13001, SC13002, SC16200, SC16202 } from '../../../proto/ProtoMessages';
import { EDataUtil } from '../../../util/EDataUtil';
import { TaskEvent } from './TaskEvent';

export type DailyTask = SC13000['tasks'][number];
export type MainTask = SC16200['main_task'][number];

/** The state of a daily task. */
export enum TaskStatus {
  RUNNING = -1,
  READY = 0,
  CLAIMED = 1,
}

/** The state of a main task. */
export enum MainTaskStatus {
  CLAIMED = 0,
  READY = 1,
}

/** The day's tasks, the main tasks, and the chest that co-op battles fill. */
class Model extends BaseModel {
  /** The day's record, as sent by the server. */
  data: SC13000 | null = null;
  /** The day's tasks by id. */
  tasks = new Map<number, DailyTask>();
  /** In their order. */
  mainTasks: MainTask[] | null = null;
  mainTasks2: Map<number, MainTask> | null = null;
  /** The price of the co-op chest in cards: -1 until the server has sent it, 0 without a chest. */
  cardBoxConfId = -1;
  /** The chest's item, by the same rule. */
  cardBoxBid = -1;

  clearData(): void {
    this.data = this.mainTasks = this.mainTasks2 = null;
    this.tasks = new Map();
    this.cardBoxConfId = this.cardBoxBid = -1;
  }

  initTask(record: SC13000): void {
    this.data = record;
    this.tasks = new Map(record.tasks.map((task) => [task.id, task]));
    EventMgr.emit(TaskEvent.UPDATE_TASKS);
  }

  updateTask({ id, status, score }: Pick<SC13001, 'id' | 'status' | 'score'>): void {
    const task = this.tasks.get(id);
    if (!task || !this.data) return;
    task.status = status;
    EventMgr.emit(TaskEvent.UPDATE_TASK, id);
    this.data.score = score;
    EventMgr.emit(TaskEvent.UPDATE_BOX);
    EventMgr.emit(TaskEvent.TASKFLY);
  }

  updateBox({ id }: Pick<SC13002, 'id'>): void {
    if (!this.data) return;
    this.data.score_list.push(id);
    EventMgr.emit(TaskEvent.UPDATE_BOX);
  }

  getTask(id: number): DailyTask | undefined {
    return this.tasks.get(id);
  }

  /** Whether a box of the day's points has been opened. */
  isGetReward(box: number): boolean {
    return !!this.data?.score_list.includes(box);
  }

  /** How many boxes this many points have unlocked. The thresholds are in ascending order. */
  byScoreRewardID(score: number): number {
    const boxes = this.data?.id_list ?? [];
    const rows = EDataUtil.getTaskRewardEdata() ?? {};
    return boxes.filter((id) => score > 0 && score >= (rows[id]?.score ?? 0)).length;
  }

  /** The same, plus the fraction of the way to the next box. */
  wayAlongBoxes(score: number): number {
    const rows = EDataUtil.getTaskRewardEdata() ?? {};
    const marks = (this.data?.id_list ?? []).map((id) => rows[id]?.score ?? 0);
    const reached = this.byScoreRewardID(score);
    const [from = 0, to] = [0, ...marks].slice(reached);
    return to === undefined ? reached : reached + (score - from) / (to - from);
  }

  /** The number of boxes that can be opened. */
  getBoxRedNum(): number {
    const { id_list: boxes = [], score = 0 } = this.data ?? {};
    const reached = boxes.slice(0, this.byScoreRewardID(score));
    return reached.filter((id) => !this.isGetReward(id)).length;
  }

  /** The number of tasks to claim, without the boxes. */
  getTaskRedNum(): number {
    return [...this.tasks.values()].filter(({ status }) => status === TaskStatus.READY).length;
  }

  updateMainTasks({ main_task }: SC16200): void {
    this.mainTasks = main_task;
    this.mainTasks2 = new Map(main_task.map((task) => [task.task_id, task]));
    EventMgr.emit(TaskEvent.UPDATE_MAIN_TASKS);
  }

  updateMainTask({ task_id, process, status }: SC16202): void {
    const task = this.getMainTask(task_id);
    if (!task) return;
    Object.assign(task, { process, status });
    EventMgr.emit(TaskEvent.UPDATE_MAIN_TASK, task_id);
  }

  getMainTask(id: number): MainTask | undefined {
    return this.mainTasks2?.get(id);
  }

  /** The first main task that isn't claimed. */
  getCurMainTask(): MainTask | undefined {
    return this.mainTasks?.find(({ status }) => status !== MainTaskStatus.CLAIMED);
  }

  hasMainTask(): boolean {
    return this.getCurMainTask() !== undefined;
  }

  updateCardBoxNeedNum(cards: number, chest: number): void {
    if (cards === this.cardBoxConfId && chest === this.cardBoxBid) return;
    this.cardBoxConfId = cards;
    this.cardBoxBid = chest;
    EventMgr.emit(TaskEvent.UPDATA_CARD_NUM);
  }
}

export const TaskModel = new Model();
