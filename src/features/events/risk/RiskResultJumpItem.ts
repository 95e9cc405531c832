import { Component, Label, log, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { JumpModel } from '../../main/jump/JumpModel';
import { RiskEvent } from './RiskEvent';

/** A way to get stronger after a lost level. A tap leaves the battle and leads there. */
export class RiskResultJumpItem extends Component {
  private readonly icon = this.bind('icon', Sprite);
  private readonly nameLab = this.bind('nameLab', Label);
  private _date: ReturnType<typeof EDataUtil.getRiskLoseEDataEData>;

  override start(): void {
    UITouchListener.get(this.node).on('end', this.jumpView, this);
  }

  /** Hidden without a row or while its feature is closed. */
  initArg(id: number): void {
    this._date = EDataUtil.getRiskLoseEDataEData(id);
    const { _date: advice } = this;
    if (!advice) log.debug('表里没有冒险跳转数据:', id);
    this.node.active = !!advice && JumpModel.canJump(advice.jump);
    if (!advice) return;
    this.nameLab.text = gameUtil.getI18nConfigString(advice.name) ?? '';
    EDataUtil.setRiskResultJumpSp(this.icon, advice.bid);
  }

  jumpView(): void {
    EventMgr.emit(RiskEvent.RISK_RESULT_JUMP, this._date?.jump);
  }
}

register({ RiskResultJumpItem });
