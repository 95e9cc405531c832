import { type Node, register, stopTweens, tween } from '../../../../engine';
import { PromoWidget } from './PromoWidget';

/** The side from which the drawer opens, and where it rests while closed. */
export const DrawerOpenType = {
  LEFT_TO_RIGHT: 0,
  RIGHT_TO_LEFT: 1,
  TOP_TO_BOTTOM: 2,
  BOTTOM_TO_TOP: 3,
} as const;
export type DrawerOpenType = (typeof DrawerOpenType)[keyof typeof DrawerOpenType];

/** Advertised games in a drawer at the edge of the screen. Its node clips what is outside. */
export class XYXDrawer extends PromoWidget {
  static override readonly stored: readonly string[] = [
    ...PromoWidget.stored,
    ...['openStateNode', 'closeStateNode', 'moveNode', '_isClose', 'moveSec'],
    ...['offsetX', 'offsetY', '_openType'],
  ];

  /** Shown while the drawer is open or closed, respectively; a touch on either toggles it. */
  openStateNode: Node | null = null;
  closeStateNode: Node | null = null;
  moveNode: Node | null = null;
  /** Seconds for the drawer to slide; 0 for no animation. */
  moveSec = 0.5;
  /** Where the drawer is while open. */
  offsetX = 0;
  offsetY = 0;
  protected _isClose = false;
  protected _openType: DrawerOpenType = DrawerOpenType.LEFT_TO_RIGHT;

  get isClose(): boolean {
    return this._isClose;
  }

  set isClose(value: boolean) {
    if (value === this._isClose) return;
    this._isClose = value;
    this.switchOpenState();
  }

  get openType(): DrawerOpenType {
    return this._openType;
  }

  set openType(value: DrawerOpenType) {
    if (value === this._openType) return;
    this._openType = value;
    this.calcStartPos();
  }

  override start(): void {
    this.calcStartPos();
    for (const node of [this.openStateNode, this.closeStateNode]) {
      node?.onTouch('start', this.toggle, this);
    }
    super.start();
  }

  private toggle(): void {
    this.isClose = !this.isClose;
  }

  /** Changes only the axis along which the drawer slides. */
  private calcStartPos(): void {
    if (this.moveNode) Object.assign(this.moveNode, this.place());
  }

  private switchOpenState(): void {
    const { moveNode, moveSec } = this;
    if (!moveNode || moveSec <= 0) return;
    stopTweens(moveNode);
    tween(moveNode)
      .to(moveSec, this.place())
      .call(() => this.switchOpenNode())
      .start();
  }

  private switchOpenNode(): void {
    const { openStateNode, closeStateNode, isClose } = this;
    if (!openStateNode || !closeStateNode) return;
    openStateNode.active = !isClose;
    closeStateNode.active = isClose;
  }

  private place(): { x: number } | { y: number } {
    const { width, height } = this.moveNode ?? { width: 0, height: 0 };
    const away = this.isClose ? 1 : 0;
    switch (this._openType) {
      case DrawerOpenType.LEFT_TO_RIGHT:
        return { x: this.offsetX - away * width };
      case DrawerOpenType.RIGHT_TO_LEFT:
        return { x: this.offsetX + away * width };
      case DrawerOpenType.TOP_TO_BOTTOM:
        return { y: this.offsetY + away * height };
      case DrawerOpenType.BOTTOM_TO_TOP:
        return { y: this.offsetY - away * height };
    }
  }
}

register({ XYXDrawer });
