import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { SC12500, SC12501, SC12502 } from '../../../proto/ProtoMessages';
import { EDataUtil } from '../../../util/EDataUtil';
import { AdventureEvent } from './AdventureEvent';

export type Mission = SC12500['plant_info']['list'][number];
/** A place of a mission, with the plants that fit it. */
export type Place = Mission['pos_list'][number];

export enum AdventureTaskState {
  Lock = 0,
  NoStart = 1,
  NoEnd = 2,
  End = 3,
  RewradGeted = 4,
  ExtGeted = 5,
}

const { NoStart, End } = AdventureTaskState;

/** Missions to send plants on. */
class Model extends BaseModel {
  missionList: Mission[] = [];
  /** The plants chosen for the places of each mission. These are the missions' own lists. */
  taskList = new Map<number, number[]>();
  /** Refreshes left today. */
  refreshTimes = 0;
  /** The player has looked at the missions: those that could start no longer call. */
  isClick = false;
  /** The mission whose reward a video raises. */
  adTaskId = 0;

  clearData(): void {
    this.missionList = [];
    this.taskList = new Map();
    this.refreshTimes = this.adTaskId = 0;
    this.isClick = false;
  }

  initData({ list }: SC12500['plant_info']): void {
    this.missionList = list;
    this.taskList = new Map(list.map((mission) => [mission.task_id, mission.plant_list]));
    EventMgr.emit(AdventureEvent.INIT_DATA);
  }

  /** Ignores missions that aren't in the list. */
  setData(update: SC12501 | SC12502): void {
    const mission = this.getData(update.task_id);
    if (!mission) return;
    const { task_state, time, plant_list, name_id } = update;
    Object.assign(mission, { task_state, time, plant_list, name_id });
    if ('pos_list' in update) {
      const { pos_list, plant_con, total_time } = update;
      Object.assign(mission, { pos_list, plant_con, total_time });
      if (update.times) this.setUsed(update.times);
    }
    this.taskList.set(mission.task_id, plant_list);
    EventMgr.emit(AdventureEvent.UPDATA_TASK, mission.task_id);
  }

  /** Takes the number of refreshes used today. */
  setUsed(times: number): void {
    this.refreshTimes = (EDataUtil.getAdventureTaskStaticEData('adventure_task') ?? 0) - times;
    EventMgr.emit(AdventureEvent.UPDATA_REFRESH);
  }

  getData(task: number): Mission | undefined {
    return this.missionList.find(({ task_id }) => task_id === task);
  }

  /** Places are numbered from 1. */
  setTaskList(task: number, pos: number, plant: number): void {
    const chosen = this.taskList.get(task) ?? [];
    this.taskList.set(task, chosen);
    chosen[pos - 1] = plant;
    EventMgr.emit(AdventureEvent.SELECT_PLANT, plant, pos, task);
  }

  /** The plants that aren't on a mission. */
  filterUse(plants: readonly number[]): number[] {
    return plants.filter((plant) => !this.checkUsed(plant));
  }

  checkUsed(plant: number): boolean {
    return [...this.taskList.values()].some((chosen) => chosen.includes(plant));
  }

  getTaskRedNum(): number {
    const back = this.missionList.filter(({ task_state }) => task_state === End).length;
    return back + (this.isClick ? 0 : this.getIsProceed());
  }

  /** How many missions could start now. */
  getIsProceed(): number {
    return this.missionList.filter(
      ({ task_state }, i) => task_state === NoStart && this.taskIsProceed(i),
    ).length;
  }

  taskIsProceed(index: number): boolean {
    const { plant_con = [], pos_list = [] } = this.missionList[index] ?? {};
    return plant_con.every((_, i) => pos_list[i]);
  }
}

export const AdventureModel = new Model();
