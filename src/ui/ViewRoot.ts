import {
  Alignment,
  Component,
  EditBox,
  Label,
  type Node,
  register,
  type TouchEvent,
} from '../../engine';
import type { BaseView } from './BaseView';

const MEMBERS = ['win', 'title', 'closeNode', 'content', 'lightBG'] as const;
type Member = (typeof MEMBERS)[number];

/** The window around a view: title, close button, and a box that adapts to the view's size. */
export class ViewRoot extends Component {
  readonly win = this.bind('win');
  readonly title = this.bind('title', Label);
  readonly closeNode = this.bind('closeNode');
  readonly content = this.bind('content');
  readonly lightBG = this.bind('lightBG');
  private readonly mask = this.bind('mask');
  private readonly margins = this.bind('content', Alignment);
  private view: BaseView | null = null;
  private closeNodeCallback: (() => void) | null = null;

  override start(): void {
    this.closeNode.onTouch('end', this.close, this);
    this.mask.onTouch('end', this.onMask, this);
  }

  bindView(view: BaseView): void {
    this.view = view;
    this.content.addChild(view.node);
    this.node.name = view.node.name;
    this.resize();
  }

  /** Call when the view inside has changed size. */
  resize(): void {
    if (!this.view) return;
    const { width, height } = this.view.node;
    const { left, right, top, bottom } = this.margins;
    this.win.setSize(width + (left ?? 0) + (right ?? 0), height + (top ?? 0) + (bottom ?? 0));
    for (const child of this.win.children) child.getComponent(Alignment)?.alignNow();
  }

  setTitle(text: string): void {
    this.title.text = text;
  }

  /** Called when the player taps the close button. */
  close(): void {
    const { closeNodeCallback } = this;
    this.view?.close();
    closeNodeCallback?.();
  }

  /**
   * A tap outside the window closes it too, as that is easier to reach with the thumb, unless
   * something has been typed in the window.
   */
  private onMask({ touch }: TouchEvent): void {
    const box = this.win.worldBox();
    const isBeside = !box.contains(touch.start) && !box.contains(touch.location);
    const isWritten = this.content.getComponentsInChildren(EditBox).some(({ text }) => text);
    if (isBeside && !isWritten && this.closeNode.active) this.close();
  }

  /** Only called after the close button, not when the view closes in another way. */
  setCloseNodeCallback(callback: (() => void) | null): void {
    this.closeNodeCallback = callback;
  }

  hideClose(): void {
    this.closeNode.active = false;
  }

  showLightBG(shown: boolean): void {
    this.lightBG.opacity = shown ? 255 : 0;
  }

  /** For positioning things relative to a part of the frame. */
  getNode(name: string): Node | null {
    if (!MEMBERS.includes(name as Member)) return null;
    const member = this[name as Member];
    return member instanceof Component ? member.node : member;
  }
}

register({ ViewRoot });
