import { Alignment, Label, type Node, register, screen } from '../../../engine';
import { BaseView } from '../../ui/BaseView';
import { UIUtil } from '../../util/UIUtil';

interface DescTipArgs {
  /** What the bubble points at. */
  readonly node: Node;
  readonly desc: string;
  /** Stands above the node instead of below it. */
  readonly isUp?: boolean;
}

/** The arrow stands out of the bubble by so much. */
const ARROW = 24.15;
/** Around the text. */
const PADDING = { x: 30, y: 20 };
const SCREEN_EDGES = 50;
/** Between the bubble and an edge of the screen. */
const MARGIN = 12;

declare module '../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIDescTip]: DescTipArgs;
  }
}

/** A speech bubble beside something on the screen. A tap closes it. */
export class DescTipView extends BaseView {
  private readonly win = this.bind('win');
  private readonly desc = this.bind('desc', Label);
  private readonly arrow = this.bind('arrow');
  private readonly alignment = this.bind('arrow', Alignment);
  private _target: Node | null = null;
  private isUp = false;

  override init({ node, desc, isUp = false }: DescTipArgs): void {
    this._target = node;
    this.isUp = isUp;
    this.desc.text = desc;
    this.arrow.scaleY = isUp ? -1 : 1;
    this.alignment.top = isUp ? null : -ARROW;
    this.alignment.bottom = isUp ? -ARROW : null;
  }

  override start(): void {
    this.node.onTouch('end', this.close, this);
    this.win.onTouch('end', this.close, this);
  }

  /** Before the bubble begins to grow. */
  override onOpen(): void {
    this.getComponent(Alignment)?.alignNow();
    this.recalcPos();
  }

  override getAnimaionNode(): Node {
    return this.win;
  }

  private recalcPos(): void {
    const { win, arrow, isUp, _target: target } = this;
    this.measure();
    this.alignment.alignNow();
    // Both in the frame of their own node: the arrow is turned over when it points down.
    const tip = { x: 0.5, y: 1 };
    const point = { x: 0.5, y: isUp ? 1 : 0 };
    const offset = UIUtil.getAnchorOffset(arrow, tip);
    const anchor = UIUtil.wpToAnchor(arrow.toWorld(offset.x, offset.y), win);
    UIUtil.setPosRelativeBase(win, { x: 0.5, y: anchor.y }, target, point);
    const { x, y } = win;
    UIUtil.keepInCanvas(win);
    const room = Math.max(0, (screen.visibleSize.width - win.width) / 2 - MARGIN);
    win.x = Math.min(Math.max(win.x, -room), room);
    if (win.x === x && win.y === y) return;
    // The bubble has moved aside: the arrow goes on pointing at the target.
    this.alignment.enabled = false;
    UIUtil.setPosRelativeBase(arrow, tip, target, point);
  }

  /** The bubble takes the size of its text, which breaks where the screen ends. */
  private measure(): void {
    const { desc, win } = this;
    const most = screen.visibleSize.width - SCREEN_EDGES;
    UIUtil.updateLabel(desc);
    if (desc.node.width > most) {
      desc.sizing = 'width';
      desc.lineHeight = desc.fontSize + 5;
      desc.node.width = most;
      UIUtil.updateLabel(desc);
    }
    win.setSize(desc.node.width + PADDING.x, desc.node.height + PADDING.y);
  }
}

register({ DescTipView });
