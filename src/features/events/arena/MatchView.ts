import { Label, register } from '../../../../engine';
import { protoLib } from '../../../proto/ProtoLib';
import { CS10251 } from '../../../proto/ProtoMessages';
import { BaseView } from '../../../ui/BaseView';
import { keepTurning } from '../../../ui/endless';
import { showRandomTip } from '../../battle/fightMatch/showRandomTip';
import { ActivityModel } from '../activity/ActivityModel';

const TIPS = 20;

/** Shows a tip while the server looks for an opponent for the arena. The battle's map closes it. */
export class MatchView extends BaseView {
  private readonly waitIcon = this.bind('waitIcon');
  private readonly tipContentLabel = this.bind('tipContentLabel', Label);

  override start(): void {
    this.randomTips();
    keepTurning(this.waitIcon, 1);
  }

  randomTips(): void {
    showRandomTip(this.tipContentLabel, TIPS + 1);
  }

  onCancelBtn(): void {
    protoLib.insist(new CS10251());
    ActivityModel.nowActivityId = 0;
    this.close();
  }
}

register({ MatchView });
