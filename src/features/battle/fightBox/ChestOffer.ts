import { Component, Label, register, Sprite } from '../../../../engine';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';

/** One thing that can be done with a chest. Missing fields aren't shown. */
export interface Offer {
  readonly desc?: string;
  /** In seconds. */
  readonly duration?: number;
  /** Counts down to this moment. */
  readonly end?: number;
  /** Called at each step of the countdown, with the seconds left. */
  readonly tick?: (left: number) => void;
  /** A picture in the folder of the chests' pictures. */
  readonly picture?: string;
  /** A word instead of the button. */
  readonly mark?: string;
  readonly button?: string;
  readonly action?: () => void;
}

/** A row with text, a time and a button. */
export class ChestOffer extends Component {
  private readonly assetIcon = this.bind('assetIcon', Sprite);
  private readonly desc = this.bind('desc', Label);
  private readonly time = this.bind('time');
  private readonly timeLabel = this.bind('timeLabel', Label);
  private readonly btn = this.bind('btn');
  private readonly btnLabel = this.bind('btn/label', Label);
  private readonly mark = this.bind('mark');
  private readonly markLabel = this.bind('mark/label', Label);
  private countdown: CountdownCP | null = null;

  show(offer: Offer | null): void {
    this.node.active = !!offer;
    if (!offer) return;
    const { desc = '', duration, end, picture, mark = '', button = '', action } = offer;
    this.desc.text = desc;
    this.desc.node.active = !!desc;
    this.time.active = duration !== undefined || end !== undefined;
    if (duration !== undefined) this.timeLabel.text = gameUtil.timeFormat(duration);
    this.countdown?.clear();
    if (end !== undefined) this.countDown(end, offer.tick ?? null);
    this.assetIcon.node.active = !!picture;
    EDataUtil.setFightBoxSprite(this.assetIcon, picture);
    this.mark.active = !!mark;
    this.markLabel.text = mark;
    this.btn.active = !!button;
    this.btnLabel.text = button;
    if (action) UITouchListener.get(this.btn).on('end', action);
  }

  private countDown(end: number, tick: ((left: number) => void) | null): void {
    this.countdown ??= this.timeLabel.addComponent(CountdownCP);
    this.countdown.setCallback(tick);
    this.countdown.setTimestamp(end);
  }
}

register({ ChestOffer });
