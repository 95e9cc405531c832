/*
 * Tells the player how many wins are left until the next boss's chest, in words and as a row of
 * pips. `show` recomputes everything from the model, so it has to be called again after progress.
 */
import { Component, Label, register, tween } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { gameUtil } from '../../../util/gameUtil';
import { RiskModel } from './RiskModel';
import { winsToChest } from './winsToChest';

/** How far it is to the next boss's chest. */
export class ChestAhead extends Component {
  private readonly words = this.bind('words', Label);
  private readonly pips = this.bind('pips').children;

  /** After a win, its pip pops up. */
  show(hasWon = false): void {
    const wins = winsToChest();
    const waits = RiskModel.getLastRewardIndex() > 0;
    this.node.active = waits || wins > 0;
    const text = waits
      ? gameUtil.getI18nString(langEnum.UI_RISK_CHEST_WAITS)
      : gameUtil.getI18nString(langEnum.UI_RISK_CHEST_IN, wins);
    this.words.text = text ?? '';
    // Pips fill from the first: of 5 pips with 2 wins to go, those at 0 to 2 light up. A waiting
    // chest lights them all.
    for (const [i, pip] of this.pips.entries()) {
      const lit = pip.child('lit');
      if (lit) lit.active = waits || i < this.pips.length - wins;
    }
    const won = this.pips.findLast((pip) => pip.child('lit')?.active)?.child('lit');
    if (!hasWon || !won) return;
    won.scale = 0;
    tween(won).wait(0.3).to(0.2, { scale: 1.3 }, 'sineOut').to(0.1, { scale: 1 }).start();
  }
}

register({ ChestAhead });
