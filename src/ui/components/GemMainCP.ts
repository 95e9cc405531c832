import { Component, type Node, NodeEvent, register } from '../../../engine';

/** A panel that extends to the end of the library on it, whatever the library's size. */
export class GemMainCP extends Component {
  static override readonly stored: readonly string[] = ['librayNode'];

  librayNode: Node | null = null;

  override start(): void {
    this.librayNode?.on(NodeEvent.SIZE_CHANGED, this.resize, this);
    this.resize();
  }

  resize(): void {
    if (this.librayNode) this.node.height = this.librayNode.height - this.librayNode.y;
  }
}

register({ GemMainCP });
