/*
 * Shows the level of the pass with a progress bar and a badge for waiting rewards, and opens the
 * pass's window on a tap. All values come from BossBoxModel and are read again when its events
 * fire.
 */
import { Component, Label, ProgressBar, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { beckon } from '../../common/attention/beckon';
import { Waiting } from '../../common/attention/Waiting';
import { ModLockCP } from '../../common/components/ModLockCP';
import { RedPoint } from '../../common/components/RedPoint';
import { BossBoxEvent } from './BossBoxEvent';
import { BossBoxModel } from './BossBoxModel';

const { UPDATE_DATA, UPDATE_MEDAL, UPDATE_STATUS } = BossBoxEvent;

/** The medal pass in the fight page's top bar: its level, and how many rewards are waiting. */
export class BossBox extends Component {
  private readonly bar = this.bind('bar', ProgressBar);
  private readonly progress = this.bind('progress', Label);
  private readonly medal = this.bind('medal');
  private readonly levelDesc = this.bind('levelDesc', Label);

  override start(): void {
    ModLockCP.create(this.node, CliModIndex.BOSS_MEDAL_SEASON);
    UITouchListener.get(this.node).on('end', this.click, this);
    // The badge also follows UPDATE_STATUS, as a claim changes the number of waiting rewards. The
    // level and the bar do not depend on it, so updateView is not registered for that event.
    const changes = [UPDATE_DATA, UPDATE_MEDAL, UPDATE_STATUS];
    const badge = RedPoint.createInNode(this.bind('redPoint'), changes, () =>
      BossBoxModel.getGainNum(),
    );
    const call = beckon(this.medal, () => badge);
    Waiting.at(this, { turn: 73, count: () => badge.count, call }, UIID.UIBossBox);
    EventMgr.on(UPDATE_DATA, this.updateView, this);
    EventMgr.on(UPDATE_MEDAL, this.updateView, this);
    this.updateView();
    gameUtil.preLoadUIAssets(UIID.UIBossBox);
  }

  click(): void {
    uiManager.open(UIID.UIBossBox);
  }

  updateView(): void {
    const { level, gained, needed } = BossBoxModel.progress;
    this.levelDesc.text = String(level);
    // When needed is 0 there is nothing left to fill, so the bar is full and the text is "Max";
    // this also avoids a division by zero. With 30 of 120 gained, the bar is at 0.25 and the text
    // is "30/120".
    this.bar.progress = needed > 0 ? gained / needed : 1;
    this.progress.text = needed > 0 ? `${gained}/${needed}` : 'Max';
  }
}

register({ BossBox });
