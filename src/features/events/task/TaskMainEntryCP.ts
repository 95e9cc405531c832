/*
 * Shows the first unclaimed main task as a sign, claims it or jumps to its goal on a tap, and
 * points arrows at it when the page lies idle. Task events lead to updateView, which redraws the
 * sign, or starts celebrate if the task shown as ready has just been claimed. While isTurning is
 * set, redraws and taps are ignored until turn swaps in the next task. Waiting decides through
 * shine when the sign may call for attention, and both the lit button and the arrows depend on
 * that. The idle check is a loop of checkTouch, _doTouch and lookAgain.
 */
import {
  Component,
  instantiate,
  Label,
  type Node,
  register,
  Sprite,
  stopTweens,
  tween,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { loadSurely } from '../../../core/loadSurely';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { breathe } from '../../../ui/endless';
import { FreshSense } from '../../../ui/taps/FreshSense';
import { UIEvent } from '../../../ui/UIEvent';
import { UIID } from '../../../ui/UIID';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { Waiting } from '../../common/attention/Waiting';
import { ModEvent } from '../../common/unlocks/ModEvent';
import { ModModel } from '../../common/unlocks/ModModel';
import { PlantModel } from '../../garden/plant/PlantModel';
import { JumpModel } from '../../main/jump/JumpModel';
import { MainEvent } from '../../main/main/MainEvent';
import { descriptionOf, progressOf } from './mainTaskTexts';
import { TaskController } from './TaskController';
import { TaskEvent } from './TaskEvent';
import { type MainTask, MainTaskStatus, TaskModel } from './TaskModel';

const ARROWS = 'ui/prefabs/task/guid_arrows';
/** How long the page must be untouched before it points at the task, and between checks. */
const IDLE_SECONDS = 3;
const PAUSE_SECONDS = 5;
/** Seconds after a claim: for the tick to land, for it to stay, and for half the turn. */
const [TICK, STAY, HALF_TURN] = [0.17, 0.9, 0.12];

/** The current main task on the fight page. For new players, it points at itself. */
export class TaskMainEntryCP extends Component {
  private readonly anim = this.bind('anim');
  private readonly btnNode = this.bind('btnNode');
  /**
   * The same node as btnNode, taken as a sprite so that showButton can change its picture.
   */
  private readonly ground = this.bind('btnNode', Sprite);
  private readonly progress = this.bind('progress', Label);
  private readonly desc = this.bind('desc', Label);
  private readonly confirm = this.bind('confirm');
  /** Replaces the button while it isn't the task's turn to call. */
  private readonly quiet = this.bind('quiet');
  private readonly awardLB = this.bind('awardLB', Label);
  private readonly awardIcon = this.bind('awardIcon', Sprite);
  private readonly tick = this.bind('tick');
  private readonly sense = new FreshSense();
  /** The claimed task's tick is on the sign, which then flips over to the next task. */
  private isTurning = false;
  /**
   * Set by a touch on the page and cleared by checkTouch at the start of each wait.
   */
  private _touched = false;
  private isCalling = false;
  /**
   * The model's own object: updateMainTask changes its status in place, which is how updateView
   * notices that the shown task was claimed.
   */
  private _task: MainTask | undefined;
  private _jumpGuideNode: Node | null = null;

  override onLoad(): void {
    // Registered before the first updateView, which switches the node off when there is no task
    // yet; a later event switches it on again.
    EventMgr.on(TaskEvent.UPDATE_MAIN_TASKS, this.updateView, this);
    EventMgr.on(TaskEvent.UPDATE_MAIN_TASK, this.updateView, this);
    EventMgr.on(ModEvent.UPDATE_(CliModIndex.MAIN_TASK), this.updateView, this);
    TaskController.send16200();
    this.updateView();
  }

  override start(): void {
    this.btnNode.onTouch('end', this.onConfirm, this);
    EventMgr.on(MainEvent.SHOW_MAIN, this.showTask, this);
    EventMgr.on(MainEvent.MAIN_MENU_SELECT, this.showTask, this);
    EventMgr.on(UIEvent.ON_OPEN_(UIID.UIFightMatchView), this.showTask, this);
    EventMgr.on(UIEvent.ON_CLOSE_(UIID.UIFightMatchView), this.showTask, this);
    // Listens two levels up, so touches elsewhere on the page also count as activity.
    this.node.parent?.parent?.onTouch('end', this.clickCheck, this);
    this.node.siblingIndex = 0;
    this.showTask();
    // 1 while there is a reward to claim, otherwise 0. Read anew on each call, since _task
    // changes.
    const count = () => Number(this._task?.status === MainTaskStatus.READY);
    Waiting.at(this, { turn: 30, count, call: (on) => this.shine(on) });
  }

  updateView(): void {
    // A redraw now would replace the claimed task under its tick. Nothing is lost, as turn calls
    // updateView again and reads the latest state.
    if (this.isTurning) return;
    const task = TaskModel.getCurMainTask();
    // Needs both halves: the sign still shows the ready look, while the task behind it is already
    // CLAIMED. On the first call _task is undefined, so nothing is celebrated.
    if (this.isShownReady && this._task?.status === MainTaskStatus.CLAIMED) {
      this.celebrate();
      return;
    }
    this._task = task;
    this.node.active = !!task && ModModel.isOpen(CliModIndex.MAIN_TASK);
    if (!task) return;
    // A new task or status makes the sense new, and onConfirm then holds back the jump, though not
    // a claim.
    this.sense.set(`${task.task_id} ${task.status}`);
    const [first] = task.reward;
    if (first) {
      this.awardLB.text = gameUtil.counted(first.num);
      EDataUtil.setItemSpriteFrame(this.awardIcon, first.reward_id, false);
    }
    const isReady = task.status === MainTaskStatus.READY;
    this.desc.text = descriptionOf(task);
    this.progress.text = progressOf(task);
    this.desc.node.active = this.progress.node.active = !isReady;
    this.showButton(isReady);
  }

  private get isShownReady(): boolean {
    // showButton turns on exactly one of the two for a ready task and neither otherwise, so the
    // nodes themselves record what the player sees.
    return this.confirm.active || this.quiet.active;
  }

  private celebrate(): void {
    this.isTurning = true;
    const { btnNode, node, tick } = this;
    // Hidden by opacity rather than active, so turn can bring them back without knowing which ones
    // were switched on.
    for (const part of btnNode.children) part.opacity = 0;
    tick.y = btnNode.y + btnNode.height / 2;
    tick.scale = 0;
    tick.active = true;
    tween(tick).wait(TICK).set({ scale: 1.8 }).to(0.14, { scale: 1 }, 'sineIn').start();
    // Runs for 1.02 seconds: 0.9 with the tick in view, which lands after 0.31, then 0.12 to
    // flatten the sign. turn adds 0.12 to open it again.
    tween(node).wait(STAY).to(HALF_TURN, { scaleX: 0 }).call(this.turn).start();
  }

  private readonly turn = (): void => {
    // Must come before updateView, which returns at once while isTurning is set.
    this.tick.active = this.isTurning = false;
    for (const part of this.btnNode.children) part.opacity = 255;
    // Without this, updateView could find the claimed task still on a ready sign and celebrate it
    // again. The new content goes in while scaleX is 0 and the sign can't be seen.
    this._task = undefined;
    this.updateView();
    tween(this.node).to(HALF_TURN, { scaleX: 1 }).start();
  };

  /** The button is green and the sign golden only while it is the task's turn. */
  private showButton(isReady: boolean): void {
    const isLit = isReady && this.isCalling;
    this.anim.active = this.confirm.active = isLit;
    this.quiet.active = isReady && !isLit;
    EDataUtil.setSpriteFrame(this.ground, `ui/atlas/fightMain/sign${isLit ? 'Done' : ''}`);
  }

  /**
   * Called by Waiting when the sign's turn begins or ends. The scale is reset because the
   * breathing can stop at any point.
   */
  private shine(on: boolean): void {
    this.isCalling = on;
    this.showButton(this._task?.status === MainTaskStatus.READY);
    // Checked first because hiding arrows that don't exist yet would load their prefab for
    // nothing.
    if (!on && this._jumpGuideNode) this.setUIJumpGuideDisplay(false);
    stopTweens(this.btnNode);
    this.btnNode.scale = 1;
    if (on) breathe(this.btnNode, 1.04);
  }

  showTask(): void {
    this.updateView();
    if (this.node.active) this.checkTouch();
  }

  /** Waits until nobody has touched the page for a while. */
  checkTouch(): void {
    const { score } = RoleModel.asset;
    // Only scores from 1 up to the main_guide setting get the arrows. A missing setting counts as
    // 0, which rules out everybody.
    if (score <= 0 || score > (EDataUtil.getTaskStaticEData('main_guide') ?? 0)) return;
    this._touched = false;
    // Restarts the wait instead of adding a second one when several events call this in a row.
    this.unschedule(this._doTouch);
    this.scheduleOnce(this._doTouch, IDLE_SECONDS);
  }

  /** The player has touched the page. */
  clickCheck(): void {
    this._touched = true;
    if (this._jumpGuideNode) this.setUIJumpGuideDisplay(false);
  }

  setUIJumpGuideDisplay(shown: boolean): void {
    if (this._jumpGuideNode) {
      this._jumpGuideNode.active = shown;
      return;
    }
    loadSurely(ARROWS, this.node, (prefab) => {
      // Two loads may be under way at once; the later one reuses the arrows of the first.
      const arrows = this._jumpGuideNode ?? instantiate(prefab);
      if (!this._jumpGuideNode) this.node.addChild(arrows);
      this._jumpGuideNode = arrows;
      // Loading takes time, so the page may have been touched or the turn may have ended since the
      // request.
      arrows.active = shown && !this._touched && this.isCalling;
    });
  }

  /** Claims the task, or leads to where it is done. */
  onConfirm(): void {
    const { _task: task } = this;
    if (!task || this.isTurning) return;
    if (task.status === MainTaskStatus.READY) {
      TaskController.send16201(task.task_id);
      return;
    }
    const row = EDataUtil.getTaskMainEData(task.task_id);
    if (!row || this.sense.isNew) return;
    const [plant, other] = row.jump_p;
    // jump_p holds a plant and a second target. With [7, 40], the jump goes to 40 while plant 7
    // isn't active, and to row.jump once it is. An empty jump_p also gives row.jump.
    JumpModel.jumpToBid(plant && other && !PlantModel.isActive(plant) ? other : row.jump);
  }

  /**
   * A touch doesn't restart the clock but spoils the current wait: after a touch at second 1, the
   * check at second 3 fails and the arrows appear at second 6 at the earliest. It is a stored
   * function so that unschedule gets the same reference that was scheduled.
   */
  private readonly _doTouch = (): void => {
    if (this._touched || !this.isCalling) {
      this.checkTouch();
      return;
    }
    this.setUIJumpGuideDisplay(true);
    this.scheduleOnce(this.lookAgain, PAUSE_SECONDS);
  };

  /**
   * Starts the next wait, so checks after the arrows have been shown come 8 seconds apart, until
   * the score leaves the range.
   */
  private readonly lookAgain = (): void => this.checkTouch();
}

register({ TaskMainEntryCP });
