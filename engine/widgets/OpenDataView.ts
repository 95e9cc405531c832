import { register } from '../core/registry';
import { Component } from '../scene/Component';
import { Frame, Texture } from '../visual/Frame';
import { Sprite } from '../visual/Sprite';

/** The canvas on which a mini-game platform draws data that the game itself can't read. */
export interface SharedCanvas {
  readonly width: number;
  readonly height: number;
}

/** Only mini-game platforms have such a canvas; their host replaces these functions. */
export const openData = {
  canvas: (): SharedCanvas | null => null,
  /** Called when the canvas has changed and its texture must be updated. */
  refresh: (_texture: Texture): void => {},
};

const TIMES_A_SECOND = 45;

/** Shows the shared canvas on its node; nothing on other platforms. */
export class OpenDataView extends Component {
  private texture: Texture | null = null;

  override onEnable(): void {
    const canvas = openData.canvas();
    if (!canvas) return;
    const { node } = this;
    this.texture = new Texture('open data', canvas.width, canvas.height, 1, canvas);
    const sprite = node.getComponent(Sprite) ?? node.addComponent(Sprite);
    sprite.sizeMode = 'custom';
    sprite.frame = Frame.of(this.texture);
    this.schedule(this.refresh, 1 / TIMES_A_SECOND);
  }

  override onDisable(): void {
    this.unschedule(this.refresh);
    if (!this.texture) return;
    this.texture = null;
    const sprite = this.getComponent(Sprite);
    if (sprite) sprite.frame = null;
  }

  private refresh(): void {
    if (this.texture) openData.refresh(this.texture);
  }
}

register({ OpenDataView });
