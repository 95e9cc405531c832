import { Component, Label, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { TaskController } from './TaskController';
import { TaskModel } from './TaskModel';

/** A box on the track of the day's points. A tap opens it, or tells what is in it. */
export class TaskBoxCP extends Component {
  private readonly bg2 = this.bind('bg2', Sprite);
  private readonly icon = this.bind('bubble/icon', Sprite);
  private readonly bubble = this.bind('bubble');
  private readonly num = this.bind('num', Label);
  private readonly take = this.bind('take');
  private readonly rays = this.bind('rays');
  private readonly vitalityLabel = this.bind('vitalityLabel', Label);
  private box = 0;

  override start(): void {
    UITouchListener.get(this.node).on('end', this.click, this);
  }

  show(id: number): void {
    const row = EDataUtil.getTaskRewardEdata(id);
    if (!row) return;
    this.box = id;
    const { isClaimed, isReached } = this;
    const [item, count] = row.reward[0] ?? [0, 0];
    this.take.active = isClaimed;
    this.bubble.active = this.num.node.active = !isClaimed;
    this.rays.active = isReached && !isClaimed;
    this.num.text = `x${count}`;
    this.vitalityLabel.text = String(row.score);
    EDataUtil.setItemSpriteFrame(this.icon, item);
    const look = isClaimed ? 'Open' : isReached ? 'Ready' : '';
    EDataUtil.setSpriteFrame(this.bg2, `ui/atlas/task/box${look}`);
  }

  private get isClaimed(): boolean {
    return TaskModel.isGetReward(this.box);
  }

  private get isReached(): boolean {
    const { score = Number.POSITIVE_INFINITY } = EDataUtil.getTaskRewardEdata(this.box) ?? {};
    return (TaskModel.data?.score ?? 0) >= score;
  }

  private click(): void {
    if (this.isReached && !this.isClaimed) {
      TaskController.send13002(this.box);
      return;
    }
    const rewards = EDataUtil.getTaskRewardEdata(this.box)?.reward ?? [];
    const [[item] = [0]] = rewards;
    if (rewards.length === 1) EDataUtil.openTip({ bid: item });
    else {
      const confirmText = gameUtil.getI18nString(langEnum.UI_CONFIRM);
      uiManager.open(UIID.UIITEMDESC, { arg: rewards, confirmText });
    }
  }
}

register({ TaskBoxCP });
