import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { SC13000, SC13001, SC13002, SC16200, SC16202 } from '../../../proto/ProtoMessages';
import { EDataUtil } from '../../../util/EDataUtil';
import { TaskEvent } from './TaskEvent';

export type DailyTask = SC13000['tasks'][number];
export type MainTask = SC16200['main_task'][number];

/** Of daily tasks. */
export enum TaskStatus {
  RUNNING = -1,
  READY = 0,
  CLAIMED = 1,
}

/** Of main tasks. */
export enum MainTaskStatus {
  CLAIMED = 0,
  READY = 1,
}

/** Tasks of the day, tasks that lead through the game, and the chest that co-op battles fill. */
class Model extends BaseModel {
  /** The day's record, as the server has told it. */
  data: SC13000 | null = null;
  /** Its tasks by id. */
  tasks = new Map<number, DailyTask>();
  /** In their order. */
  mainTasks: MainTask[] | null = null;
  mainTasks2: Map<number, MainTask> | null = null;
  /** The cards that the co-op chest takes: -1 until the server has told it, 0 while there is none. */
  cardBoxConfId = -1;
  /** The item that stands for it, by the same rule. */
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

  /** Whether a box of the day's points was opened. */
  isGetReward(box: number): boolean {
    return !!this.data?.score_list.includes(box);
  }

  /** How many boxes this many points have reached: their thresholds rise. */
  byScoreRewardID(score: number): number {
    const boxes = this.data?.id_list ?? [];
    const rows = EDataUtil.getTaskRewardEdata() ?? {};
    return boxes.filter((id) => score > 0 && score >= (rows[id]?.score ?? 0)).length;
  }

  /** The same, with the part of the way to the next box. */
  wayAlongBoxes(score: number): number {
    const rows = EDataUtil.getTaskRewardEdata() ?? {};
    const marks = (this.data?.id_list ?? []).map((id) => rows[id]?.score ?? 0);
    const reached = this.byScoreRewardID(score);
    const [from = 0, to] = [0, ...marks].slice(reached);
    return to === undefined ? reached : reached + (score - from) / (to - from);
  }

  /** Tasks to claim; boxes don't count. */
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

  /** The first one that isn't claimed. */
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
