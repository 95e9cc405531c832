/*
 * Draws one row of the daily task list and handles the taps on it. init ties the row to an id and
 * keeps the model's own task object, so when TaskModel changes a status in place and emits
 * UPDATE_TASK, updateTask sees the new value without fetching it. updateTask fills in the texts,
 * lay arranges the parts for a status and btnState sets up the buttons. A claim that arrives while
 * the READY layout is up only plays a tick; the row keeps that layout until fold is called, which
 * shrinks it to one line.
 */
import {
  Button,
  Component,
  Label,
  type Node,
  ProgressBar,
  register,
  Sprite,
  stopTweens,
  tween,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { Row } from '../../../dataEnum/tables';
import { Sparks } from '../../../ui/components/Sparks';
import { breathe } from '../../../ui/endless';
import { makeCell } from '../../../ui/makeCell';
import { showLoud } from '../../../ui/showLoud';
import { FreshSense } from '../../../ui/taps/FreshSense';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { JumpModel } from '../../main/jump/JumpModel';
import { TaskController } from './TaskController';
import { TaskEvent } from './TaskEvent';
import { type DailyTask, TaskModel, TaskStatus } from './TaskModel';
import { taskLooks } from './taskLooks';

const { RUNNING, READY, CLAIMED } = TaskStatus;
const PREFAB = 'ui/prefabs/task/TaskItem';
const DONE_OPACITY = 160;
export const FOLD_SECONDS = 0.2;
/** The button's text, on green and on cream. */
const CLAIM = { scale: 1, x: 0, y: 2 };
/**
 * Smaller and further left than CLAIM, because the text shares the button with the arrow in this
 * state. Both objects set the same three properties, so switching between them leaves nothing
 * behind.
 */
const GO = { scale: 0.8, x: -12, y: -3 };

/** A task of the day: open, ready to claim, or done and folded into one line. */
export class TaskItem extends Component {
  private readonly icon = this.bind('icon', Sprite);
  private readonly desc = this.bind('desc', Label);
  private readonly itemBg = this.bind('itemBg');
  /** The background of a task that can be claimed. */
  private readonly readyBg = this.bind('readyBg');
  private readonly doneBg = this.bind('doneBg');
  private readonly cell = this.bind('cell');
  private readonly light = this.bind('light');
  private readonly progressBar = this.bind('progressBar', ProgressBar);
  private readonly progressBarLabel = this.bind('progressBarLabel', Label);
  private readonly gains = this.bind('gains');
  /** The task's points fly from here. */
  readonly star = this.bind('gains/star');
  private readonly numLabel = this.bind('gains/numLabel', Label);
  private readonly takeBtn = this.bind('takeBtn', Sprite);
  private readonly takeLabel = this.bind('takeLabel', Label);
  private readonly arrow = this.bind('takeBtn/arrow');
  private readonly okBtn = this.bind('okBtn');
  private readonly rewardIcon = this.bind('layout/icon', Sprite);
  private readonly rewardNum = this.bind('layout/num', Label);
  private readonly sparks = this.bind('sparks', Sparks);
  private readonly whole = this.getComponent(Button);
  private readonly sense = new FreshSense();
  private m_id = 0;
  /**
   * Shared with TaskModel, not a copy. A new record of the day brings new objects, so the row has
   * to go through init again to follow them.
   */
  private _data: DailyTask | undefined;
  private _edata: Row<'TaskEData', 'TaskNewEData'> | undefined;
  /** The state whose layout is shown. */
  private look: TaskStatus | null = null;

  /** Rows are ordered by their z. */
  static create(parent: Node, zIndex: number): TaskItem {
    const item = makeCell(TaskItem, PREFAB, parent);
    item.node.z = zIndex;
    return item;
  }

  override start(): void {
    EventMgr.on(TaskEvent.UPDATE_TASK, this.updateTask, this);
  }

  init(id: number): void {
    this.m_id = id;
    this._data = TaskModel.getTask(id);
    this._edata = EDataUtil.getNewTaskEdata(id);
    // An id without a table row shows +0 points, and updateTask then returns before it fills in
    // anything else.
    const { icon = '', ac_val = 0 } = this._edata ?? {};
    EDataUtil.setSpriteFrame(this.icon, `ui/icons/task/${icon}`);
    this.numLabel.text = `+${ac_val}`;
    this.updateTask();
  }

  /** Claimed but not yet folded: the row stays where the player expects it. */
  get isLeaving(): boolean {
    return this._data?.status === CLAIMED && this.look === READY;
  }

  /** Does nothing for another task's id. */
  updateTask(id?: number): void {
    const { _data: data, _edata: row } = this;
    if ((id !== undefined && id !== this.m_id) || !data || !row) return;
    const { condition, cur_completion, status } = data;
    this.desc.text = gameUtil.getI18nConfigString(row.desc, condition) ?? '';
    // A goal of 0 would divide by zero, so it gives an empty bar. 3 of 12 gives 0.25.
    this.progressBar.progress = condition > 0 ? cur_completion / condition : 0;
    this.progressBarLabel.text = `${cur_completion}/${condition}`;
    // Only the first reward fits in the row; a task without one falls back to item 0, count 0.
    const [item, count] = row.reward[0] ?? [0, 0];
    EDataUtil.setItemSpriteFrame(this.rewardIcon, item);
    this.rewardNum.text = gameUtil.counted(count);
    // Has to be decided before lay runs: lay would set look to CLAIMED, isLeaving would turn false
    // and the row would collapse without its tick.
    if (this.isLeaving) this.tick();
    else this.lay(status);
    this.btnState();
  }

  btnState(): void {
    const status = this._data?.status ?? RUNNING;
    // The key changes with the id as well as the status, so a row reused for another task counts
    // as new too. btnEvent doesn't jump while isNew holds.
    this.sense.set(`${this.m_id} ${status}`);
    const isReady = status === READY;
    this.okBtn.active = status === CLAIMED;
    this.takeBtn.node.active = status !== CLAIMED;
    this.gains.active = status !== CLAIMED;
    // A ready task can be claimed by tapping anywhere on the row, so the inner button steps aside;
    // otherwise the inner button alone takes the tap. The two are never interactable together.
    if (this.whole) this.whole.interactable = isReady;
    const own = this.takeBtn.getComponent(Button);
    if (own) own.interactable = !isReady;
    this.takeLabel.text = gameUtil.getI18nString(isReady ? langEnum.UI_GET_BTN : langEnum.UI_GO_TO);
    Object.assign(this.takeLabel.node, isReady ? CLAIM : GO);
    for (const label of [this.takeLabel, this.numLabel, this.rewardNum]) showLoud(label, isReady);
    this.arrow.active = !isReady;
    this.takeBtn.node.setSize(isReady ? 144 : 116, isReady ? 81 : 62);
    EDataUtil.setSpriteFrame(this.takeBtn, isReady ? 'ui/frame/button/green' : 'ui/frame/chip');
  }

  /** Only the first thing to claim is lit and moves. */
  shine(on: boolean): void {
    // Repeated calls with the same value must not restart the breathing, so the light's own active
    // flag serves as the memory.
    if (on === this.light.active) return;
    this.light.active = on;
    const button = this.takeBtn.node;
    stopTweens(button);
    // The breathing may have been stopped halfway, at any scale up to its peak.
    button.scale = 1;
    if (on) breathe(button, 1.04);
  }

  /** Folds a claimed row into one line. */
  fold(): void {
    if (!this.isLeaving) return;
    const { node } = this;
    const from = node.height;
    // lay jumps straight to the final height, so that height is read, the old one is put back and
    // the change is tweened, from 108 to 48. lay also sets look to CLAIMED, which ends isLeaving
    // and turns a second call into a no-op.
    this.lay(CLAIMED);
    const { height } = node;
    node.height = from;
    tween(node).to(FOLD_SECONDS, { height }, 'sineOut').start();
  }

  /** Claims the task, or leads to where it is done. */
  btnEvent(): void {
    const status = this._data?.status;
    // Nothing changes in the row here. It moves on when the model reports the new status through
    // UPDATE_TASK.
    if (status === READY) TaskController.send13001(this.m_id, this.rewardIcon.node);
    else if (status === RUNNING && this._edata && !this.sense.isNew)
      JumpModel.jumpToBid(this._edata.jumpID);
  }

  /** Shows a tick in place of the button. */
  private tick(): void {
    const { okBtn, sparks } = this;
    this.shine(false);
    sparks.play(8, 70);
    stopTweens(okBtn);
    okBtn.scale = 0;
    // Unseen for 0.17 seconds, then shrinks from 1.8 to 1, 0.31 seconds in all. lay sets the scale
    // of the same node, so fold should come after this has ended.
    tween(okBtn).wait(0.17).set({ scale: 1.8 }).to(0.14, { scale: 1 }, 'sineIn').start();
  }

  private lay(status: TaskStatus): void {
    // An unchanged status keeps its layout, so a mere change of progress neither moves parts nor
    // stops a running fold.
    if (status === this.look) return;
    this.look = status;
    // These are places from the table, not nodes: icon, desc and tick here differ from the fields
    // this.icon and this.desc and from the method tick.
    const { height, icon, desc, bar, gains, tick } = taskLooks[status];
    const isDone = status === CLAIMED;
    stopTweens(this.node);
    this.node.height = height;
    this.itemBg.height = height;
    this.itemBg.active = status === RUNNING;
    this.readyBg.active = status === READY;
    this.doneBg.active = isDone;
    this.cell.active = !isDone;
    for (const part of [this.icon.node, this.desc.node]) part.opacity = isDone ? DONE_OPACITY : 255;
    for (const part of [this.progressBar, this.progressBarLabel]) {
      // Compared with undefined because a bar at height 0 would be valid.
      part.node.active = bar !== undefined;
      part.node.y = bar ?? 0;
    }
    const { star, numLabel, rewardIcon, rewardNum } = this;
    const parts = [star, numLabel.node, rewardIcon.node, rewardNum.node];
    // The order must match parts: star, points, reward icon, reward count. A claimed look has no
    // gains, so the loop does nothing and those parts keep their last places.
    const places = [...(gains ?? [])];
    for (const [i, place] of places.entries()) put(parts[i], place);
    put(this.icon.node, icon);
    put(this.desc.node, desc);
    put(this.okBtn, tick);
  }
}

/**
 * The default scale of 1 matters: a star shown at 0.67 while RUNNING would otherwise stay small
 * once the task is READY.
 */
function put(node: Node | undefined, [x, y, scale = 1]: readonly [number, number, number?]): void {
  if (node) Object.assign(node, { x, y, scale });
}

register({ TaskItem });
