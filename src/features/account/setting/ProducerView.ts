/*
 * Joins the rows of the producer table into one rich text and scrolls it a little in each frame.
 * onOpen sets the text first; a moment later setContent fixes the sizes and sets isRoll, and until
 * then update does nothing.
 */
import { RichText, register, ScrollView } from '../../../../engine';
import { BaseView } from '../../../ui/BaseView';
import { EDataUtil } from '../../../util/EDataUtil';
import { UIUtil } from '../../../util/UIUtil';

/** The height of the last lines, which stay in view. */
const HEAD = 100;

/** The credits, rolling upwards until their end is in view. A tap closes them. */
export class ProducerView extends BaseView {
  private readonly scrollview = this.bind('scrollview', ScrollView);
  private readonly content = this.bind('scrollview/content');
  private readonly blankSp = this.bind('blankSp');
  private readonly richText = this.bind('richText', RichText);
  private isRoll = false;
  /** Units per frame. */
  private readonly speed = 1;

  override onOpen(): void {
    this.setData();
    this.content.onTouch('end', this.clickOver, this);
    this.scheduleOnce(() => this.setContent(), 0.01);
  }

  setData(): void {
    const lines = Object.values(EDataUtil.getProducerEData() ?? {});
    this.richText.text = `<b>${lines.map(({ value }) => `<br/>${value}`).join('')}</b>`;
  }

  setContent(): void {
    // A scroll view 700 high gets a blank 600 high. The layout has to follow, so that it counts
    // the new height.
    this.blankSp.height = this.scrollview.node.height - HEAD;
    UIUtil.doLayout(this.content);
    this.isRoll = true;
  }

  override update(): void {
    const { scrollview, speed } = this;
    if (!this.isRoll) return;
    // Compared before the shift: the frame that finds the end reached still shifts once, and the
    // next one returns early.
    this.isRoll = scrollview.place.y < scrollview.maxPlace.y;
    scrollview.shiftPlace(0, speed);
  }

  clickOver(): void {
    this.close();
  }
}

register({ ProducerView });
