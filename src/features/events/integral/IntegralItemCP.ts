import { Component, Label, type Node, register } from '../../../../engine';
import { makeCell } from '../../../ui/makeCell';
import { gameUtil } from '../../../util/gameUtil';
import { IntegralAwardItemCP } from './IntegralAwardItemCP';
import { InteAwardType } from './IntegralEnum';
import type { RoadStep } from './IntegralModel';
import { paidLane, showLane } from './showLane';

/** A small step of the season's road: both rewards side by side, and the trophies they need. */
export class IntegralItemCP extends Component {
  private readonly genItem = this.bind('genItem');
  private readonly vipItem = this.bind('vipItem');
  private readonly score = this.bind('score', Label);
  private general: IntegralAwardItemCP | null = null;
  private vip: IntegralAwardItemCP | null = null;
  private step: RoadStep | null = null;

  /** The prefabs of the step and of the rewards must be loaded. */
  static create(parent?: Node | null): IntegralItemCP {
    return makeCell(IntegralItemCP, 'ui/prefabs/integral/IntegralItem', parent);
  }

  initArg(step: RoadStep): void {
    if (step === this.step) return;
    this.step = step;
    this.general ??= IntegralAwardItemCP.create(this.genItem);
    this.vip ??= IntegralAwardItemCP.create(this.vipItem);
    showLane(this.general, step, InteAwardType.General, { inteNum: step.level });
    showLane(this.vip, step, paidLane(step));
    this.score.text = gameUtil.grouped(step.score);
  }
}

register({ IntegralItemCP });
