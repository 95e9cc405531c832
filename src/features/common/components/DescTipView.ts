import { Alignment, Label, type Node, register, screen } from '../../../../engine';
import { BaseView } from '../../../ui/BaseView';
import { pointAt } from '../../../ui/pointAt';
import { UIUtil } from '../../../util/UIUtil';

interface DescTipArgs {
  /** What the bubble points at. */
  readonly node: Node;
  readonly desc: string;
  /** Stands above the node instead of below it. */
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

/** A speech bubble beside something on the screen. A tap closes it. */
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

  /** Before the bubble begins to grow. */
  override onOpen(): void {
    this.getComponent(Alignment)?.alignNow();
    this.measure();
    pointAt(this._target, this.win, this.arrow, this.isUp);
  }

  override getAnimaionNode(): Node {
    return this.win;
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
