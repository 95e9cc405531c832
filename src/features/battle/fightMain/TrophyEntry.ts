/*
 * Shows the player's tier by name and the score as a bar between the two bounds that
 * `RoleModel.getScoreArr` gives. Events lead to `updateView`, which hands a changed score to the
 * rolling number; that calls `show` back with the scores in between, so bar and label move
 * together. The score last shown is kept in `RoleModel`, not here, so a new instance can roll on
 * from it.
 */
import { Component, Label, ProgressBar, register, stopTweens, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { RollNumber } from '../../../ui/components/RollNumber';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';
import { type Gain, PushEvent } from '../../gains/push/PushEvent';

const ROLL_SECONDS = 1;

/** The player's tier, and the trophies on the way to the next one. */
export class TrophyEntry extends Component {
  private readonly tier = this.bind('tier', Label);
  private readonly bar = this.bind('bar', ProgressBar);
  private readonly barLabel = this.bind('bar/label', Label);
  private readonly trophy = this.bind('trophy');
  private roll: RollNumber | null = null;
  /** The end of the tier that the bar shows. */
  private end = 0;

  override start(): void {
    this.roll = this.barLabel.addComponent(RollNumber);
    this.roll.setProgressCallback((score) => this.show(score));
    const { INIT_ASSET, UPDATE_BASE, UPDATE_ASSET_ } = RoleEvent;
    for (const event of [INIT_ASSET, UPDATE_BASE, UPDATE_ASSET_(AssetVOCodeType.SCORE)]) {
      EventMgr.on(event, this.updateView, this);
    }
    EventMgr.on(PushEvent.PUSH_FLY, this.onGain, this);
    this.updateView();
  }

  /** Trophies that come on the main screen are told as a gain only. */
  private onGain({ bid }: Gain): void {
    if (bid === AssetVOCodeType.SCORE) this.updateView();
  }

  updateView(): void {
    const { score } = RoleModel.asset;
    const tier = EDataUtil.getLevelEData(RoleModel.danLev || 1);
    this.tier.text = (tier && gameUtil.getI18nConfigString(tier.name)) ?? '';
    // Without a remembered score nothing rolls: `shown` equals `score`, and the first call draws
    // it directly because `end` is still 0.
    const shown = RoleModel.shownScore ?? score;
    RoleModel.shownScore = score;
    if (shown !== score) this.roll?.setValue(shown, score, null, ROLL_SECONDS);
    else if (this.end === 0) this.show(score);
  }

  private show(score: number): void {
    const [from, to] = RoleModel.getScoreArr(score);
    // Compared before `end` is overwritten. With bounds 100–200 and then 200–300, a roll from 190
    // to 210 cheers on reaching the second pair. The first draw and a falling score don't cheer.
    if (this.end > 0 && to > this.end) this.cheer();
    this.end = to;
    // 130 between 100 and 200 gives 0.3. Equal bounds would divide by zero, so they show a full
    // bar.
    this.bar.progress = to > from ? Math.min(1, (score - from) / (to - from)) : 1;
    this.barLabel.text = `${score} / ${to}`;
  }

  /** A new tier. */
  private cheer(): void {
    for (const node of [this.trophy, this.tier.node]) {
      stopTweens(node);
      tween(node).to(0.15, { scale: 1.3 }, 'sineOut').to(0.3, { scale: 1 }, 'sineIn').start();
    }
  }
}

register({ TrophyEntry });
