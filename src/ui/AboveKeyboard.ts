import { Component, EditBox, platform, register, stopTweens, tween } from '../../engine';

const SECONDS = 0.15;

/**
 * A phone's keyboard covers the lower half of the screen, so this raises its node while a text box
 * on it is being edited.
 */
export class AboveKeyboard extends Component {
  static override readonly stored = ['lift'] as const;

  /** How far to raise it. */
  lift = 0;
  private box: EditBox | null = null;
  private isUp = false;
  private home = 0;

  override onLoad(): void {
    this.box = this.node.getComponentInChildren(EditBox);
  }

  override update(): void {
    const isWriting = !platform.desktopBrowser && !!this.box?.editing;
    if (isWriting === this.isUp) return;
    this.isUp = isWriting;
    const { node } = this;
    if (isWriting) this.home = node.y;
    stopTweens(node);
    tween(node)
      .to(SECONDS, { y: isWriting ? this.home + this.lift : this.home }, 'sineOut')
      .start();
  }
}

register({ AboveKeyboard });
