import { Component, Label, NodeEvent, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { UIUtil } from '../../../util/UIUtil';
import { AwardItem } from './AwardItem';
import { EmailController } from './EmailController';
import { EmailEvent } from './EmailEvent';
import type { Mail } from './EmailModel';

/** The space above, between and below the text and the strip with the gifts and the button. */
const ROOM = 140;
/**
 * The strip shows this many gifts. If there are more, the last one is cut off to show that the
 * strip scrolls.
 */
const SHOWN = { count: 4, width: 354, cut: 318 };

/** A mail's text and attachments, with the button that claims them or deletes the mail. */
export class EmailContent extends Component {
  private readonly textLab = this.bind('textLab', Label);
  private readonly gainBtnNode = this.bind('gainBtnNode');
  private readonly deleBtnNode = this.bind('deleBtnNode');
  private readonly content = this.bind('content');
  private readonly itemNode = this.bind('itemNode');
  private readonly itemHasH = 100;
  private readonly itemNoHasH = 50;
  private awards: AwardItem[] = [];
  private itemData: Mail | null = null;
  private isHasItem = false;
  private isGainAward = false;

  override onLoad(): void {
    EventMgr.on(EmailEvent.SUCCEED_GAIN_AWARD, this.gainAward, this);
    EventMgr.on(EmailEvent.READ_MAIL, this.readOtherMail, this);
    this.textLab.node.on(NodeEvent.SIZE_CHANGED, this.siziChange, this);
  }

  updateView(mail: Mail, hasItem = false): void {
    this.itemData = mail;
    this.isHasItem = hasItem;
    this.isGainAward = mail.get_time > 0;
    const { count, width, cut } = SHOWN;
    this.itemNode.width = mail.attach.bid_num.length > count ? cut : width;
    this.textLab.text = mail.content;
    this.textLab.updateNow();
    this.siziChange();
    this.setItem();
    this.isGain();
  }

  onGainBtn(): void {
    if (this.itemData) EmailController.send11007(this.itemData.id);
  }

  onDeleBtn(): void {
    if (this.itemData) EmailController.send11002(this.itemData.id);
  }

  private gainAward(id: number): void {
    if (id !== this.itemData?.id) return;
    this.isGainAward = true;
    this.isGain();
  }

  /** The window shows the panel again below the other mail. */
  private readOtherMail(): void {
    this.node.active = false;
  }

  /** The panel grows with its text. */
  private siziChange(): void {
    this.node.height = ROOM + this.textLab.node.height;
    for (const child of this.node.children) UIUtil.updateAlignment(child);
  }

  private setItem(): void {
    const { content, isGainAward } = this;
    content.destroyChildren();
    this.awards = (this.itemData?.attach.bid_num ?? []).map(({ bid, num }) => {
      const item = AwardItem.create(content);
      item.bindArgs(bid, num, isGainAward);
      return item;
    });
  }

  private isGain(): void {
    const { isHasItem, isGainAward } = this;
    this.itemNode.height = isHasItem ? this.itemHasH : this.itemNoHasH;
    this.setBtn(isHasItem && !isGainAward);
    for (const award of this.awards) award.gainItem(isGainAward);
  }

  private setBtn(claimable: boolean): void {
    this.gainBtnNode.active = claimable;
    this.deleBtnNode.active = !claimable;
  }
}

register({ EmailContent });
