/*
 * Draws the player's tier name, a progress bar and a score label, all read from RoleModel. Nothing
 * is kept here between draws: start subscribes to role events and to gains, and each of them leads
 * back to updateView, which computes everything afresh.
 */
import { Component, Label, ProgressBar, register } from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { AssetVOCodeType } from '../../proto/ProtoVO';
import { EDataUtil } from '../../util/EDataUtil';
import { gameUtil } from '../../util/gameUtil';
import { type Gain, PushEvent } from '../push/PushEvent';
import { RoleEvent } from '../role/RoleEvent';
import { RoleModel } from '../role/RoleModel';

/** The player's tier, and the trophies on the way to the next one. */
export class TrophyEntry extends Component {
  private readonly tier = this.bind('tier', Label);
  private readonly bar = this.bind('bar', ProgressBar);
  private readonly barLabel = this.bind('bar/label', Label);

  override start(): void {
    const { INIT_ASSET, UPDATE_BASE, UPDATE_ASSET_ } = RoleEvent;
    for (const event of [INIT_ASSET, UPDATE_BASE, UPDATE_ASSET_(AssetVOCodeType.SCORE)]) {
      EventMgr.on(event, this.updateView, this);
    }
    EventMgr.on(PushEvent.PUSH_FLY, this.onGain, this);
    // Draws once at the start, so the labels don't wait for an event to be filled.
    this.updateView();
  }

  /** Trophies that come on the main screen are told as a gain only. */
  private onGain({ bid }: Gain): void {
    if (bid === AssetVOCodeType.SCORE) this.updateView();
  }

  updateView(): void {
    const { score } = RoleModel.asset;
    const [from, to] = RoleModel.getScoreArr(score);
    const tier = EDataUtil.getLevelEData(RoleModel.danLev || 1);
    this.tier.text = (tier && gameUtil.getI18nConfigString(tier.name)) ?? '';
    // With a range of 100 to 200, a score of 150 gives 0.5, and 230 is cut to 1. A range without
    // width counts as full, which also avoids dividing by zero.
    this.bar.progress = to > from ? Math.min(1, (score - from) / (to - from)) : 1;
    this.barLabel.text = `${score} / ${to}`;
  }
}

register({ TrophyEntry });
