/*
 * Puts the day's score and a badge on a button that opens the task window. The score and bar
 * follow the two task events through refresh, while the badge recounts on a wider set, as it also
 * covers missions and the lock. The start only registers and schedules: the first drawing and the
 * requests for data run as later callbacks, and the answers come back through the same events.
 */
import { Component, Label, ProgressBar, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { beckon } from '../../common/attention/beckon';
import { Waiting } from '../../common/attention/Waiting';
import { ModLockCP } from '../../common/components/ModLockCP';
import { RedPoint } from '../../common/components/RedPoint';
import { ModLockURL } from '../../common/unlocks/ModEnum';
import { ModEvent } from '../../common/unlocks/ModEvent';
import { ModModel } from '../../common/unlocks/ModModel';
import { AdventureController } from '../adventure/AdventureController';
import { AdventureEvent } from '../adventure/AdventureEvent';
import { AdventureModel } from '../adventure/AdventureModel';
import { TaskController } from './TaskController';
import { TaskEvent } from './TaskEvent';
import { TaskModel } from './TaskModel';

/**
 * The badge recounts on these. They must cover whatever countWaiting reads, the lock included, or
 * the number would go stale.
 */
const changes = [
  TaskEvent.UPDATE_TASKS,
  TaskEvent.UPDATE_BOX,
  AdventureEvent.INIT_DATA,
  AdventureEvent.UPDATA_TASK,
  ModEvent.UPDATE_(CliModIndex.DAILY),
];

/** Nothing can be claimed while the feature is locked. */
const countWaiting = () =>
  ModModel.isOpen(CliModIndex.DAILY)
    ? TaskModel.getBoxRedNum() + TaskModel.getTaskRedNum() + AdventureModel.getTaskRedNum()
    : 0;

/** The day's points on the fight page, and how many boxes, tasks and missions are waiting. */
export class TaskChestCP extends Component {
  private readonly bar = this.bind('bar', ProgressBar);
  private readonly progress = this.bind('progress', Label);
  private readonly boxIcon = this.bind('boxIcon');

  override start(): void {
    UITouchListener.get(this.node).on('end', () => uiManager.open(UIID.UITask));
    EventMgr.on(TaskEvent.UPDATE_TASKS, this.refresh, this);
    EventMgr.on(TaskEvent.UPDATE_BOX, this.refresh, this);
    // The badge comes first because the beckoning and the waiting entry both refer to it. They
    // take functions, so they read its count when they need it and not just once here.
    const badge = RedPoint.createInNode(this.bind('RedPoint'), changes, countWaiting);
    const call = beckon(this.boxIcon, () => badge);
    Waiting.at(this, { turn: 40, count: () => badge.count, call }, UIID.UITask);
    gameUtil.addLaterCallback(this.refresh, this);
    // The functions are handed over without their objects, so each is followed by the one to use
    // as this.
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
    // Without the setting the divisor is 1, so the bar never divides by a missing value. With 120
    // points of 100, the text reads 120/100 while the bar stays at 1.
    const most = EDataUtil.getTaskStaticEData('box_open_score') ?? 1;
    const score = TaskModel.data?.score ?? 0;
    this.progress.text = `${score}/${most}`;
    // A day's tasks give more points than the last box needs.
    this.bar.progress = Math.min(score / most, 1);
  }
}

register({ TaskChestCP });
