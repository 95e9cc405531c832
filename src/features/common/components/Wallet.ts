import { Component, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MainEvent } from '../../main/main/MainEvent';

/** Tells the main view when a window's wallet covers its own. */
export class Wallet extends Component {
  private static shown = 0;

  override onEnable(): void {
    EventMgr.emit(MainEvent.WALLET_OVER, ++Wallet.shown > 0);
  }

  override onDisable(): void {
    EventMgr.emit(MainEvent.WALLET_OVER, --Wallet.shown > 0);
  }
}

register({ Wallet });
