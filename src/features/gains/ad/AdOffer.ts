import { Component, Label, register } from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { AdventureEvent } from '../../events/adventure/AdventureEvent';
import { AdventureModel } from '../../events/adventure/AdventureModel';
import { PushModel } from '../push/PushModel';
import { AdController } from './AdController';
import { AdType } from './AdEnum';
import { AdEvent } from './AdEvent';
import { AdModel } from './AdModel';

/** A button that offers more of the displayed gains for a video. */
export class AdOffer extends Component {
  private readonly label = this.bind('content/label', Label);
  private place: AdType | null = null;
  private watched = () => {};

  /** Shows the button if the gains came with an offer. `watched` is called after the video. */
  show(watched: () => void): void {
    this.place = PushModel.offer;
    this.node.active = this.place !== null && Config.IsAD;
    if (this.place === null) return;
    this.watched = watched;
    this.label.text = AdModel.getADLableString(this.place);
    EventMgr.on(AdEvent.WATCH_OVER_(this.place), this.onWatched, this);
  }

  /** The player has seen the gains, so the offer ends. */
  end(): void {
    if (PushModel.offer === AdType.AdventureExt) {
      EventMgr.emit(AdventureEvent.END_PUSH, AdventureModel.adTaskId);
    }
    PushModel.offer = null;
  }

  watch(): void {
    if (this.place !== null) AdController.watchVideo(this.place);
  }

  private onWatched(): void {
    this.watched();
  }
}

register({ AdOffer });
