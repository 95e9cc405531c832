/*
 * Draws one mission with its places, path, reward and main button, and turns taps into requests.
 * `initData` redraws everything from the mission, at first from the list and later when `onUpdate`
 * hears of a change to the same task. Choosing a plant or a change in refreshes redraws only the
 * button part. The mission object belongs to `AdventureModel`, which changes it in place, so the
 * item keeps the last shown state itself to notice a departure or a return.
 */
import { Component, Label, register, Sprite, tween } from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { copyCell } from '../../../ui/copyCell';
import { FreshSense } from '../../../ui/taps/FreshSense';
import { UNSEEN_MS } from '../../../ui/taps/LastTime';
import { Weighty } from '../../../ui/taps/Weighty';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RewardRow } from '../../common/components/RewardRow';
import { AdController } from '../../gains/ad/AdController';
import { AdType } from '../../gains/ad/AdEnum';
import { AdventureClaim, AdventureController } from './AdventureController';
import { AdventureEvent } from './AdventureEvent';
import { AdventureModel, AdventureTaskState, type Mission } from './AdventureModel';
import { AdventurePlantSlotCP } from './AdventurePlantSlotCP';
import { MissionWay } from './MissionWay';

const { Lock, NoStart, NoEnd, End, RewradGeted, ExtGeted } = AdventureTaskState;
const TIME = '%hh:%mm:%ss';

/**
 * A locked mission has no entry and falls back to the caption of one that can start.
 */
const captions: Readonly<Record<number, ViewKey>> = {
  [NoStart]: langEnum.UI_ADV_B1,
  [NoEnd]: langEnum.UI_ADV_B2,
  [End]: langEnum.UI_ADV_B3,
  [RewradGeted]: langEnum.UI_ADV_B4,
  [ExtGeted]: langEnum.UI_LOGIN_WELFARE_RECBTN,
};
/** The button's frames, by the mission's state. */
const looks: Readonly<Record<number, string>> = {
  [NoStart]: 'gold',
  [End]: 'green',
  [RewradGeted]: 'blue',
};

/** A mission: its path, its places and its reward. */
export class ItemCp extends Component {
  private readonly title = this.bind('title', Label);
  private readonly way = this.bind('way', MissionWay);
  private readonly plants = this.bind('plants');
  private readonly plantP = this.bind('plants/plantP');
  private readonly mainBtn = this.bind('mainBtn', Sprite);
  private readonly weight = this.bind('mainBtn', Weighty);
  private readonly reshBtn = this.bind('reshBtn');
  private readonly btnDesc = this.bind('btnDesc', Label);
  private readonly btnTime = this.bind('btnTime', Label);
  private readonly btnRed = this.bind('btnRed');
  private readonly rewards = this.bind('rewards', RewardRow);
  private readonly rewardDesc = this.bind('rewardDesc', Label);
  private readonly unlock = this.bind('unlock');
  private readonly lock = this.bind('lock');
  private readonly unlockDesc = this.bind('unlockDesc', Label);
  private readonly glow = this.bind('glow');
  /**
   * Cells are made as needed and then reused; those beyond the current number of conditions are
   * inactive.
   */
  private readonly plantList: AdventurePlantSlotCP[] = [];
  /**
   * `click` and `replace` do nothing while this reports the content as new.
   */
  private readonly sense = new FreshSense(UNSEEN_MS);
  private data: Mission | null = null;
  /** The state last shown: the model changes the mission itself. */
  private state = Lock;
  private countDown: CountdownCP | null = null;

  override start(): void {
    EventMgr.on(AdventureEvent.UPDATA_TASK, this.onUpdate, this);
    EventMgr.on(AdventureEvent.UPDATA_REFRESH, this.dealRefresh, this);
    // The event's arguments are ignored: each item works out its own button again, whichever
    // mission the plant was chosen for.
    EventMgr.on(AdventureEvent.SELECT_PLANT, this.dealBtn, this);
  }

  /**
   * The order matters: `dealBtn` reads `data`, so that is set first, and `celebrate` comes last
   * because `way.show` stops running tweens and decides which plants are visible.
   */
  initData(mission: Mission | undefined): void {
    if (!mission) return;
    const { task_id, task_state: state } = mission;
    this.data = mission;
    // The key changes with the task, its state or its conditions, so a tap meant for what stood
    // here before doesn't act on its replacement. Choosing a plant leaves the key as it is.
    this.sense.set(`${task_id} ${state} ${JSON.stringify(mission.plant_con)}`);
    this.node.z = task_id;
    const row = EDataUtil.getAdventureTaskTaskInfoEData(task_id);
    this.unlock.active = state !== Lock;
    this.lock.active = state === Lock;
    this.unlockDesc.text = gameUtil.getI18nString(langEnum.UI_ADV_LOCK, row?.score ?? 0);
    const name = EDataUtil.getAdventureTaskTaskNameEData(mission.name_id)?.name ?? '';
    this.title.text = gameUtil.getI18nConfigString(name) ?? '';
    this.showPlaces(mission);
    this.way.show(mission);
    this.glow.active = this.btnRed.active = state === End;
    this.dealBtn();
    this.rewardDesc.text = gameUtil.getI18nString(langEnum.UI_ADV_REWARD);
    // The larger reward shows when a video can still raise a claimed one, or already has. A
    // claimed mission without videos keeps showing the plain reward.
    const hasMore = (state === RewradGeted && Config.IsAD) || state === ExtGeted;
    this.rewards.show((hasMore ? row?.double_reward : row?.reward) ?? []);
    this.celebrate(state);
  }

  /**
   * `state` starts as Lock, so the first display plays nothing, even for a mission already under
   * way. Only NoStart to NoEnd and NoEnd to End are animated.
   */
  private celebrate(state: AdventureTaskState): void {
    const { rewards, state: last, way } = this;
    this.state = state;
    if (last === NoStart && state === NoEnd) way.setOut();
    if (last !== NoEnd || state !== End) return;
    way.welcome();
    rewards.node.scale = 0.5;
    tween(rewards.node).to(0.14, { scale: 1 }, 'sineOut').start();
  }

  /** What the button does now. */
  click(): void {
    if (this.sense.isNew) return;
    const { task_id = 0, task_state } = this.data ?? {};
    if (task_state === NoStart) this.setOut();
    else if (task_state === End) AdventureController.send12502(task_id, AdventureClaim.REWARD);
    else if (task_state === RewradGeted && Config.IsAD) {
      // The video is asked for by type alone, so the model has to hold the mission it is for
      // before the call.
      AdventureModel.adTaskId = task_id;
      AdController.watchVideo(AdType.AdventureExt);
    }
  }

  replace(): void {
    if (this.data && !this.sense.isNew) AdventureController.send12503(this.data.task_id);
  }

  /**
   * The event reaches the items of all missions; each one answers only for its own task.
   */
  private onUpdate(task: number): void {
    if (task === this.data?.task_id) this.initData(AdventureModel.getData(task));
  }

  /** Whether every place has a plant. */
  private get isFull(): boolean {
    // Goes by the conditions, not by the length of `chosen`, which can have holes: with three
    // conditions and plants in places 1 and 3, `chosen[1]` is undefined and the mission isn't
    // full. Without data the result is false.
    return !!this.data?.plant_con.every((_, i) => this.chosen[i]);
  }

  /**
   * This is the model's own array, in the order of the places. It is read afresh each time because
   * an update from the server puts another array in its place.
   */
  private get chosen(): number[] {
    return AdventureModel.taskList.get(this.data?.task_id ?? 0) ?? [];
  }

  private setOut(): void {
    if (this.isFull) AdventureController.send12501(this.data?.task_id ?? 0, this.chosen);
    else EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_ADV_SELECT);
  }

  /**
   * Plants go by index, while places and conditions are looked up by `pos`, which counts from 1:
   * cell 0 takes `plant_list[0]` and the entries with `pos` 1. Plants chosen but not yet sent
   * survive a redraw, since `setTaskList` writes into this same list.
   */
  private showPlaces({ task_id, plant_list, plant_con, pos_list }: Mission): void {
    while (this.plantList.length < plant_con.length) {
      const cell = copyCell(this.plantP, this.plants).getComponent(AdventurePlantSlotCP);
      if (!cell) return;
      this.plantList.push(cell);
    }
    for (const [i, cell] of this.plantList.entries()) {
      const conditions = plant_con.find(({ pos }) => pos === i + 1);
      // Has to come before `initView`, which draws no plant in an inactive cell.
      cell.node.active = i < plant_con.length;
      cell.initView(
        plant_list[i],
        pos_list.find(({ pos }) => pos === i + 1),
        task_id,
      );
      cell.setDesc(conditions);
    }
  }

  private dealBtn(): void {
    const { task_state = Lock, time = 0, total_time = 0 } = this.data ?? {};
    // Without videos there is no extra reward.
    const shown = task_state === RewradGeted && !Config.IsAD ? ExtGeted : task_state;
    this.btnDesc.text = gameUtil.getI18nString(captions[shown] ?? langEnum.UI_ADV_B1);
    // Gold is kept for a mission that can really start. With a place still empty `look` is false
    // and the button turns grey, as it does for states without a frame in `looks`.
    const look = (shown !== NoStart || this.isFull) && looks[shown];
    this.weight.enabled = task_state !== End;
    EDataUtil.setSpriteFrame(this.mainBtn, `ui/frame/button/${look || 'grey'}`);
    this.countDown ??= this.btnTime.addComponent(CountdownCP);
    // An earlier countdown is cleared first, as the label may now show a fixed duration or count
    // to another time.
    this.countDown.clear();
    this.btnTime.node.active = task_state === NoStart || task_state === NoEnd;
    // Before the start the label gives the mission's full length; under way it counts down to
    // `time`, the moment of return.
    if (task_state === NoStart) this.btnTime.text = gameUtil.timeFormat(total_time, TIME);
    else if (task_state === NoEnd && time > 0) this.countDown.setTimestamp(time, TIME);
    // The caption moves up to make room for the time, and back to the middle when there is none.
    this.btnDesc.node.y = this.btnTime.node.active ? 12 : 0;
    this.dealRefresh();
  }

  private dealRefresh(): void {
    const state = this.data?.task_state ?? Lock;
    // A finished mission has to be claimed first.
    const isFree = state !== Lock && state !== NoEnd && state !== End;
    // That leaves missions not yet started and those already claimed, as long as a refresh
    // remains.
    this.reshBtn.active = isFree && AdventureModel.refreshTimes > 0;
  }
}

register({ ItemCp });
