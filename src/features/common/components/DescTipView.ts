import { Alignment, Label, type Node, register, screen } from '../../../../engine';
import { BaseView } from '../../../ui/BaseView';
import { pointAt } from '../../../ui/pointAt';
import { UIUtil } from '../../../util/UIUtil';

interface DescTipArgs {
  /** What the bubble points at. */
  readonly node: Node;
  readonly desc: string;
  /** Places the bubble above the node instead of below it. */
  readonly isUp?: boolean;
}

/** Around the text. */
const PADDING = { x: 30, y: 20 };
const SCREEN_EDGES = 50;

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIDescTip]: DescTipArgs;
  }
}

/** A speech bubble next to something on the screen. A tap closes it. */
export class DescTipView extends BaseView {
  private readonly win = this.bind('win');
  private readonly desc = this.bind('desc', Label);
  private readonly arrow = this.bind('arrow');
  private _target: Node | null = null;
  private isUp = false;

  override init({ node, desc, isUp = false }: DescTipArgs): void {
    this._target = node;
    this.isUp = isUp;
    this.desc.text = desc;
  }

  override start(): void {
    this.node.onTouch('end', this.close, this);
    this.win.onTouch('end', this.close, this);
  }

  /** Measures the bubble before it begins to grow. */
  override onOpen(): void {
    this.getComponent(Alignment)?.alignNow();
    this.measure();
    pointAt(this._target, this.win, this.arrow, this.isUp);
  }

  override getAnimaionNode(): Node {
    return this.win;
  }

  /** Fits the bubble to its text, which wraps at the edge of the screen. */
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
