/*
 * Shows the current main task in a window with its goal, progress and full list of rewards, and
 * offers one button to claim it or go to it. Every main task event runs updateView, which asks
 * TaskModel for the first unclaimed task and keeps it in _task for onConfirm. After a claim, the
 * window therefore moves on to the next task by itself.
 */
import { Label, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RewardRow } from '../../common/components/RewardRow';
import { JumpModel } from '../../main/jump/JumpModel';
import { descriptionOf, progressOf } from './mainTaskTexts';
import { TaskController } from './TaskController';
import { TaskEvent } from './TaskEvent';
import { type MainTask, MainTaskStatus, TaskModel } from './TaskModel';

/**
 * Text colours for the progress, not the states of MainTaskStatus.
 */
const [READY, RUNNING] = ['#3fa52a', '#9a7850'];

/** The current main task with all its rewards. */
export class TaskMainView extends BaseView {
  private readonly taskNode = this.bind('taskNode');
  private readonly complete = this.bind('complete', Label);
  private readonly listView = this.bind('listView', RewardRow);
  private readonly point = this.bind('point');
  private readonly confirm = this.bind('confirm', Sprite);
  private readonly caption = this.bind('confirm/label', Label);
  private readonly progress = this.bind('progress', Label);
  private readonly desc = this.bind('desc', Label);
  private _task: MainTask | undefined;

  override onOpen(): void {
    EventMgr.on(TaskEvent.UPDATE_MAIN_TASKS, this.updateView, this);
    EventMgr.on(TaskEvent.UPDATE_MAIN_TASK, this.updateView, this);
    this.updateView();
  }

  updateView(): void {
    const task = TaskModel.getCurMainTask();
    const isReady = task?.status === MainTaskStatus.READY;
    const row = task && EDataUtil.getTaskMainEData(task.task_id);
    this._task = task;
    // With every task claimed, or no list received yet, the completion text takes the place of the
    // task.
    this.complete.node.active = !task;
    this.taskNode.active = !!task;
    const name = row && gameUtil.getI18nConfigString(row.name);
    // Uses || so that an empty name falls back to the general title as well.
    this.setRootTitle(name || gameUtil.getI18nString(langEnum.UI_MAIN_TASK_TITLE));
    // Runs without a task too: the empty list clears the rewards of the previous one.
    this.listView.show((task?.reward ?? []).map(({ reward_id, num }) => ({ bid: reward_id, num })));
    const caption = isReady ? langEnum.UI_TAKE_REWARD : langEnum.UI_GO_TO;
    this.caption.text = gameUtil.getI18nString(caption);
    // Green claims, blue leads to the task, and grey means there is no task left.
    const look = isReady ? 'green' : task ? 'blue' : 'grey';
    EDataUtil.setSpriteFrame(this.confirm, `ui/frame/button/${look}`);
    if (!task) return;
    this.desc.text = descriptionOf(task);
    this.progress.text = progressOf(task);
    this.progress.node.color = isReady ? READY : RUNNING;
    this.point.active = isReady;
  }

  /**
   * A claim leaves the window open for the next task. Any other tap closes it, and jumps only if
   * the task's row names a target.
   */
  onConfirm(): void {
    const { _task: task } = this;
    if (task?.status === MainTaskStatus.READY) {
      TaskController.send16201(task.task_id);
      return;
    }
    // Looked up before closing; the jump itself comes after, so this window is gone when the
    // target opens.
    const jump = task && EDataUtil.getTaskMainEData(task.task_id)?.jump;
    this.close();
    if (jump) JumpModel.jumpToBid(jump);
  }
}

register({ TaskMainView });
