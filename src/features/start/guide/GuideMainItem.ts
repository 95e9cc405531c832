import { ListItem, register, Sprite, stopTweens, type TouchEvent, tween } from '../../../../engine';
import { breathe } from '../../../ui/endless';
import { EDataUtil } from '../../../util/EDataUtil';
import { UIUtil } from '../../../util/UIUtil';
import { GUIDE_MAIN_ITEM_STATUS as Status } from './GuideEnum';
import { doBattle } from './guideBattle';
import type { Lesson } from './guideData';
import { appear, tapOn } from './pointing';
import { showModel } from './showModel';

const GROUNDS = {
  [Status.PASS]: 'passed',
  [Status.OPEN]: 'open',
  [Status.NOT_OPEN]: 'closed',
};
/** The scale of the stops that aren't open. */
const SMALL = 0.74;
/** The path winds: every other stop is on the right. */
const LEFT = -172;
const RIGHT = 102;

/** A battle of the tutorial: won, open, or still ahead. */
export class GuideMainItem extends ListItem {
  private readonly stop = this.bind('stop');
  private readonly ground = this.bind('ground', Sprite);
  private readonly effectNode = this.bind('effectNode');
  private readonly hand = this.bind('hand');
  private readonly notPassNode = this.bind('notPassNode');
  private readonly icon = this.bind('icon', Sprite);
  private readonly passNode = this.bind('passNode');
  private dung: Lesson['dung'];

  setArgs({ id, dung }: Lesson, status: Status, index: number): void {
    const { stop, effectNode, hand, icon, node } = this;
    const isOpen = status === Status.OPEN;
    this.dung = dung;
    stop.x = index % 2 === 0 ? LEFT : RIGHT;
    stop.scale = isOpen ? 1 : SMALL;
    EDataUtil.setSpriteFrame(this.ground, `ui/guide/stop/${GROUNDS[status]}`);
    showModel(icon, id);
    this.notPassNode.active = status === Status.NOT_OPEN;
    icon.node.active = status !== Status.NOT_OPEN;
    this.passNode.active = status === Status.PASS;
    effectNode.active = hand.active = isOpen;
    if (icon.node.parent) UIUtil.setGreys(icon.node.parent, status === Status.PASS);
    stopTweens(effectNode);
    // The hand extends beyond the stop's row.
    const places = [node, hand];
    for (const place of places) place.offTarget(this);
    if (!isOpen) return;
    breathe(effectNode, 1.08, 0.6, 0.6);
    tapOn(hand);
    appear(hand);
    for (const place of places) place.onTouch('end', this.onTouchHandler, this);
  }

  /** The battle has just been won: a tick lands on it. */
  showWon(seconds: number): void {
    const { passNode } = this;
    passNode.opacity = 0;
    const land = tween(passNode).wait(seconds).set({ opacity: 255, scale: 1.8 });
    land.to(0.14, { scale: 1 }, 'sineIn').start();
  }

  /** The path to this battle has just opened. */
  showOpened(seconds: number): void {
    const { stop } = this;
    stop.scale = 0.7;
    tween(stop).wait(seconds).to(0.12, { scale: 1.2 }).to(0.12, { scale: 1 }).start();
  }

  private onTouchHandler(event: TouchEvent): void {
    event.stop();
    if (this.dung) doBattle(this.dung.type, this.dung.id);
  }
}

register({ GuideMainItem });
