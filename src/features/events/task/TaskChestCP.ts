import { Component, Label, ProgressBar, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { LightSweep } from '../../../ui/components/LightSweep';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { ModLockCP } from '../../common/components/ModLockCP';
import { ModLockURL } from '../../common/unlocks/ModEnum';
import { AdventureController } from '../adventure/AdventureController';
import { AdventureEvent } from '../adventure/AdventureEvent';
import { AdventureModel } from '../adventure/AdventureModel';
import { TaskController } from './TaskController';
import { TaskEvent } from './TaskEvent';
import { TaskModel } from './TaskModel';

/** The day's points on the fight page, and how many tasks and missions wait. */
export class TaskChestCP extends Component {
  private readonly desc = this.bind('desc', Label);
  private readonly bar = this.bind('bar', ProgressBar);
  private readonly progress = this.bind('progress', Label);
  private readonly RedPoint = this.bind('RedPoint');
  private readonly RedLab = this.bind('RedPoint/label', Label);
  private readonly flashShader = this.bind('flash', LightSweep);

  override start(): void {
    UITouchListener.get(this.node).on('end', () => uiManager.open(UIID.UITask));
    this.desc.text = gameUtil.getI18nString(langEnum.UI_TASK_BOX_TITLE);
    for (const told of [TaskEvent.UPDATE_TASKS, TaskEvent.UPDATE_BOX, AdventureEvent.INIT_DATA]) {
      EventMgr.on(told, this.refresh, this);
    }
    EventMgr.on(AdventureEvent.UPDATA_TASK, this.refresh, this);
    gameUtil.addLaterCallback(this.refresh, this);
    gameUtil.addLaterCallback(TaskController.send13000, TaskController);
    gameUtil.addLaterCallback(AdventureController.send12500, AdventureController);
    gameUtil.addLaterCallback(
      ModLockCP.create,
      ModLockCP,
      this.node,
      CliModIndex.DAILY,
      ModLockURL.Lock2,
    );
    gameUtil.preLoadUIAssets(UIID.UITask);
  }

  private refresh(): void {
    const most = EDataUtil.getTaskStaticEData('box_open_score') ?? 1;
    const score = TaskModel.data?.score ?? 0;
    this.progress.text = `${score}/${most}`;
    // The day brings more points than the last box takes.
    this.bar.progress = Math.min(score / most, 1);
    const tasks = TaskModel.getTaskRedNum();
    const all = tasks + AdventureModel.getTaskRedNum();
    this.flashShader.enabled = tasks > 0;
    this.RedPoint.active = all > 0;
    this.RedLab.text = String(all);
  }
}

register({ TaskChestCP });
