/*
 * Draws one step of the daily gold as a cell whose size and look follow from how many were
 * claimed. DailyWelfare creates the cells with `create` and calls `init` on them again at every
 * update, so a cell can go from waiting to next to done without being replaced. Its width feeds
 * the parent's layout, which has to run afterwards.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import type { Row } from '../../../dataEnum/tables';
import { copyCell } from '../../../ui/copyCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';

type Step = Row<'AdEData', 'AdWelfareEData'>;

/** The next one is the largest, and the last one is larger than the others. */
const WIDTH = 88;
const NEXT = 120;
/**
 * Also the width at which the content has its natural scale: 120 enlarges it to about 1.15, and 88
 * shrinks it to about 0.85.
 */
const LAST = 104;
const LAST_ID = 5;

/** A day's gold, step by step. */
export class WelFareItem extends Component {
  private readonly bg = this.bind('bg', Sprite);
  private readonly content = this.bind('content');
  private readonly icon = this.bind('content/icon', Sprite);
  private readonly num = this.bind('content/num', Label);
  private readonly mask = this.bind('mask');
  private readonly dot = this.bind('dot/bg', Sprite);
  private readonly place = this.bind('dot/id', Label);
  private m_id = 0;

  static create(pattern: Node): WelFareItem {
    const node = copyCell(pattern);
    return node.getComponent(WelFareItem) ?? node.addComponent(WelFareItem);
  }

  override start(): void {
    // The item is read at the time of the tap, so the tip follows the latest `init`.
    UITouchListener.get(this.node).on('end', () => EDataUtil.openTip({ bid: this.m_id }), this);
  }

  /** `times`: how many were claimed today. */
  init({ id, gold }: Step, times: number): void {
    const [item, count] = gold[0] ?? [0, 0];
    const isDone = times >= id;
    const isNext = times + 1 === id;
    // With 2 claimed, step 3 is 120 wide, step 4 is 88 and step 5 is 104. Being next is tested
    // first, so after 4 claims step 5 gets 120.
    const width = isNext ? NEXT : id === LAST_ID ? LAST : WIDTH;
    this.m_id = item;
    this.node.width = width;
    this.bg.node.setSize(width, width * 1.3);
    this.content.scale = width / LAST;
    // Needs the new height, so the background has to be resized first.
    this.content.y = this.bg.node.height / 2;
    this.content.opacity = isDone ? 128 : 255;
    this.mask.active = isDone;
    // Keeps the mark 12 units inside the top right corner whatever the size: a cell 88 wide is
    // 114.4 high, which puts it at 32 and 102.4.
    this.mask.setPosition(width / 2 - 12, this.bg.node.height - 12);
    const look = isDone ? 'cellDone' : isNext ? 'cellNow' : 'cell';
    EDataUtil.setSpriteFrame(this.bg, `ui/atlas/season/${look}`);
    // The dots run one step ahead of the claims: after 2, those of steps 1 to 3 are marked, which
    // includes the next one.
    EDataUtil.setSpriteFrame(this.dot, `ui/atlas/season/mark${times + 1 >= id ? 'Done' : ''}`);
    EDataUtil.setItemSpriteFrame(this.icon, item);
    this.num.text = String(count);
    this.place.text = String(id);
  }
}

register({ WelFareItem });
