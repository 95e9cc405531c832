import { Component, register, type TouchEvent } from '../../engine';
import { BaseView } from './BaseView';

/**
 * Belongs on the shade behind a window with a frame of its own: a tap outside the window closes it,
 * as its close button does.
 */
export class CloseBeside extends Component {
  override start(): void {
    this.node.onTouch('end', this.onTap, this);
  }

  private onTap({ touch }: TouchEvent): void {
    const { node } = this;
    const { parent } = node;
    const isBeside = !parent?.children.some((other) => {
      const box = other !== node && other.live ? other.worldBox() : null;
      return box?.contains(touch.start) || box?.contains(touch.location);
    });
    if (isBeside) parent?.getComponent(BaseView)?.close();
  }
}

register({ CloseBeside });
