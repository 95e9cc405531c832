import { register } from '../core/registry';
import { Component } from '../scene/Component';
import type { Node } from '../scene/Node';

/** Stretches and rotates its node to connect two others, each frame. */
export class Beam extends Component {
  private from: Node | null = null;
  private to: Node | null = null;

  /** Without both ends, the beam stays as it is. */
  connect(from: Node | null, to: Node | null): void {
    this.from = from;
    this.to = to;
    this.follow();
  }

  override lateUpdate(): void {
    this.follow();
  }

  private follow(): void {
    const { node, from, to } = this;
    if (!from || !to || from.destroyed || to.destroyed || !node.parent) return;
    const start = node.parent.fromWorld(from.toWorld());
    const way = node.parent.fromWorld(to.toWorld()).sub(start);
    node.position = start.add(way.mul(node.anchorX));
    node.angle = (Math.atan2(way.y, way.x) * 180) / Math.PI;
    if (node.width > 0) node.scaleX = way.length() / node.width;
  }
}

register({ Beam });
