import { Component, EngineEvent, engineEvents, register, screen } from '../../../engine';

/** Scales up a picture of the design size until it covers the screen. */
export class ScreenCover extends Component {
  override onLoad(): void {
    this.cover();
    engineEvents.on(EngineEvent.RESIZED, this.cover, this);
  }

  private cover(): void {
    const { visibleSize, designSize } = screen;
    this.node.scale = Math.max(
      visibleSize.width / designSize.width,
      visibleSize.height / designSize.height,
    );
  }
}

register({ ScreenCover });
