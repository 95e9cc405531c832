import { Component, NodeEvent, register } from '../../../../engine';
import { LineUpController } from './LineUpController';

/** The panel of suggested line-ups. */
export class PlantCombMainCP extends Component {
  private readonly librayNode = this.bind('libray');

  override start(): void {
    this.librayNode.on(NodeEvent.SIZE_CHANGED, this.resize, this);
    this.resize();
  }

  override onEnable(): void {
    LineUpController.send12900();
  }

  /** The panel ends where the list does. */
  resize(): void {
    this.node.height = this.librayNode.height - this.librayNode.y;
  }
}

register({ PlantCombMainCP });
