/*
 * Shows one step of a goal with its reward, its score and a mark or light for its state.
 * updateItem stores the step, and updateStatus then asks the model for the state again at each
 * union event and whenever the node is enabled. A tap on a ready step sends the claim, but changes
 * nothing on screen by itself.
 */
import { Component, Label, register, type Tween, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import type { Row } from '../../../dataEnum/tables';
import { UITouchListener } from '../../../ui/UITouchListener';
import { gameUtil } from '../../../util/gameUtil';
import { RewardRow } from '../../common/components/RewardRow';
import { UnionController } from './UnionController';
import { UnionEvent } from './UnionEnum';
import { UnionModel } from './UnionModel';

export type TargetStep = Row<'UnionEData', 'UnionTargetEData'>;

/** A step of a weekly goal, with its reward. */
export class UnionTargetItemCP extends Component {
  private readonly mark = this.bind('mark');
  private readonly light = this.bind('light');
  private readonly score = this.bind('score', Label);
  private readonly item = this.bind('item', RewardRow);
  private _data: TargetStep | null = null;
  private rattling: Tween | null = null;

  override start(): void {
    // Must come before the reward's own handler, which would explain the reward.
    this.node.onTouch('end', this.take, this, { capture: true });
    UITouchListener.get(this.node).playSound = false;
    EventMgr.on(UnionEvent.TARGET_REACH, this.updateStatus, this);
    EventMgr.on(UnionEvent.TARGET_UPDATE, this.updateStatus, this);
    EventMgr.on(UnionEvent.UNION_UPDATE, this.updateStatus, this);
  }

  override onDisable(): void {
    // Clears the tween too, so that updateStatus can start a new one when the node is enabled
    // again.
    this.rattle(false);
  }

  override onEnable(): void {
    this.updateStatus();
  }

  updateItem(step: TargetStep): void {
    this._data = step;
    this.item.show(step.gain.slice(0, 1));
    this.score.text = gameUtil.grouped(step.target[0]?.[1] ?? 0);
    this.updateStatus();
  }

  private updateStatus(): void {
    // Events and onEnable can come before updateItem has set a step.
    if (!this._data) return;
    const { id } = this._data;
    const isClaimed = UnionModel.targetTaked(id);
    const isReady = UnionModel.targetCanTake(id);
    this.mark.active = isClaimed;
    this.item.node.opacity = isClaimed ? 90 : 255;
    this.light.active = isReady;
    this.rattle(isReady);
  }

  private take(event: { stop(): void }): void {
    // Returning without stopping the event lets the touch go on to the reward's own handler.
    if (!this._data || !UnionModel.targetCanTake(this._data.id)) return;
    event.stop();
    UnionController.send15708(this._data.id);
  }

  private rattle(isReady: boolean): void {
    const { node } = this.item;
    // Status updates come often; a swing that is already running must not start over.
    if (isReady === (this.rattling !== null)) return;
    this.rattling?.stop();
    node.angle = 0;
    // One swing lasts 0.06 + 0.12 + 0.06 = 0.24 s, followed by a rest of 1.6 s.
    const turns = tween(node).to(0.06, { angle: 7 }).to(0.12, { angle: -7 }).to(0.06, { angle: 0 });
    this.rattling = isReady ? tween(node).repeat(turns.wait(1.6)).start() : null;
  }
}

register({ UnionTargetItemCP });
