import { ListItem, register, Sprite, stopTweens } from '../../../../engine';
import { breathe } from '../../../ui/endless';
import { UIUtil } from '../../../util/UIUtil';
import { GUIDE_MAIN_ITEM_STATUS as Status } from './GuideEnum';
import { doBattle } from './guideBattle';
import type { Lesson } from './guideData';
import { appear, tapOn } from './pointing';
import { showModel } from './showModel';

/** A battle of the tutorial: passed, open to be fought, or still to come. */
export class GuideMainItem extends ListItem {
  private readonly effectNode = this.bind('effectNode');
  private readonly hand = this.bind('hand');
  private readonly notPassNode = this.bind('notPassNode');
  private readonly icon = this.bind('icon', Sprite);
  private readonly passNode = this.bind('passNode');
  private dung: Lesson['dung'];

  setArgs({ id, dung }: Lesson, status: Status): void {
    const { effectNode, hand, icon, node } = this;
    const isOpen = status === Status.OPEN;
    this.dung = dung;
    showModel(icon, id);
    this.notPassNode.active = status === Status.NOT_OPEN;
    icon.node.active = status !== Status.NOT_OPEN;
    this.passNode.active = status === Status.PASS;
    effectNode.active = hand.active = isOpen;
    if (icon.node.parent) UIUtil.setGreys(icon.node.parent, status === Status.PASS);
    stopTweens(effectNode);
    node.offTarget(this);
    if (!isOpen) return;
    breathe(effectNode, 1.08, 0.6, 0.6);
    tapOn(hand);
    appear(hand);
    node.onTouch('end', this.onTouchHandler, this);
  }

  private onTouchHandler(): void {
    if (this.dung) doBattle(this.dung.type, this.dung.id);
  }
}

register({ GuideMainItem });
