/*
 * Shows a tip whose label fades out and in until a timer set on opening closes the view; closing
 * also ends the fading.
 */
import { Label, type Node, register, stopTweens, tween } from '../../../../engine';
import { BaseView } from '../../../ui/BaseView';
import { getText, type Words } from './guideData';

interface TipArgs {
  readonly text?: Words;
  /** Ms until it closes. */
  readonly time?: number;
  readonly flashTime?: number;
}

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIGuideTip]: TipArgs;
  }
}

/** A short message in large letters that disappears by itself. */
export class GuideTipView extends BaseView {
  private readonly tipLabel = this.bind('tipLabel', Label);

  override getAnimaionNode(): Node {
    return this.tipLabel.node;
  }

  override onOpen(_previous: number, { text, time = 3000, flashTime = 1000 }: TipArgs): void {
    const { node } = this.tipLabel;
    this.tipLabel.text = getText(text);
    this.scheduleOnce(() => this.close(), time / 1000);
    // One blink takes twice `flashTime`: with the defaults that is 2 s, so the view closes after
    // one and a half blinks.
    const blink = tween(node)
      .to(flashTime / 1000, { opacity: 50 })
      .to(flashTime / 1000, { opacity: 255 });
    tween(node).repeat(blink).start();
  }

  override onClose(): void {
    // The repeat is started without a count, so it has to be stopped here.
    stopTweens(this.tipLabel.node);
  }
}

register({ GuideTipView });
