import { Component, Label, type Node, ProgressBar, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { Row } from '../../../dataEnum/tables';
import { FreshSense } from '../../../ui/FreshSense';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { JumpModel } from '../../main/jump/JumpModel';
import { TaskController } from './TaskController';
import { TaskEvent } from './TaskEvent';
import { type DailyTask, TaskModel, TaskStatus } from './TaskModel';

const { RUNNING, READY, CLAIMED } = TaskStatus;
const PREFAB = 'ui/prefabs/task/TaskItem';
const DONE_OPACITY = 140;

/** A task of the day. */
export class TaskItem extends Component {
  private readonly icon = this.bind('icon', Sprite);
  private readonly desc = this.bind('desc', Label);
  private readonly itemBg = this.bind('itemBg');
  /** The ground of a task to claim. */
  private readonly readyBg = this.bind('readyBg');
  private readonly progressBar = this.bind('progressBar', ProgressBar);
  private readonly progressBarLabel = this.bind('progressBarLabel', Label);
  private readonly numLabel = this.bind('numLabel', Label);
  private readonly takeBtn = this.bind('takeBtn', Sprite);
  private readonly takeLabel = this.bind('takeLabel', Label);
  private readonly okBtn = this.bind('okBtn');
  private readonly layout = this.bind('layout');
  private readonly rewardIcon = this.bind('layout/icon', Sprite);
  private readonly rewardNum = this.bind('layout/num', Label);
  private readonly body = this.bind('body');
  private readonly sense = new FreshSense();
  private m_id = 0;
  private _data: DailyTask | undefined;
  private _edata: Row<'TaskEData', 'TaskNewEData'> | undefined;

  /** Rows lie in the order of their z. */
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
    const { icon = '', ac_val = 0 } = this._edata ?? {};
    EDataUtil.setSpriteFrame(this.icon, `ui/icons/task/${icon}`);
    this.numLabel.text = `+${ac_val}`;
    this.updateTask();
  }

  /** Without an id, or with its own. */
  updateTask(id?: number): void {
    const { _data: data, _edata: row } = this;
    if ((id !== undefined && id !== this.m_id) || !data || !row) return;
    const { condition, cur_completion, status } = data;
    this.desc.text = gameUtil.getI18nConfigString(row.desc, condition) ?? '';
    this.progressBar.progress = condition > 0 ? cur_completion / condition : 0;
    this.progressBarLabel.text = `${cur_completion}/${condition}`;
    this.btnState();
    this.layout.active = status !== CLAIMED;
    const [item, count] = row.reward[0] ?? [0, 0];
    EDataUtil.setItemSpriteFrame(this.rewardIcon, item);
    this.rewardNum.text = `x${count}`;
  }

  btnState(): void {
    const status = this._data?.status ?? RUNNING;
    this.sense.set(`${this.m_id} ${status}`);
    const isOver = status === CLAIMED;
    this.okBtn.active = isOver;
    this.takeBtn.node.active = !isOver;
    this.body.opacity = isOver ? DONE_OPACITY : 255;
    this.readyBg.active = status === READY;
    this.itemBg.active = status !== READY;
    const key = status === READY ? langEnum.UI_GET_BTN : langEnum.UI_GO_TO;
    this.takeLabel.text = gameUtil.getI18nString(key);
    const look = status === READY ? 'green' : 'blue';
    EDataUtil.setSpriteFrame(this.takeBtn, `ui/frame/button/${look}`);
  }

  /** Claims the task, or leads to where it is done. */
  btnEvent(): void {
    const status = this._data?.status;
    if (status === READY) TaskController.send13001(this.m_id);
    else if (status === RUNNING && this._edata && !this.sense.isNew)
      JumpModel.jumpToBid(this._edata.jumpID);
  }
}

register({ TaskItem });
