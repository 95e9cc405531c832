import type { Node } from '../../../../engine';
import { ListLayout } from '../../../ui/lists/ListLayout';

const { CHANGE_OPACITY, REMOVE_FROM_PARENT } = ListLayout.EventType;

/**
 * The parts of a list's cell. Each goes into one of the layers next to the list's content, so that
 * parts of the same kind are drawn together. They follow the cell's position and opacity, and its
 * way into the list's pool and back.
 */
export class CellLayers {
  private readonly parts = new Map<string, Node>();

  constructor(private readonly cell: Node) {
    cell.on(CHANGE_OPACITY, this.setOpacity, this);
    cell.on(REMOVE_FROM_PARENT, this.detach, this);
  }

  /** Puts a part where the cell is now, raised by `up`. */
  put(layer: string, part: Node, up = 0): void {
    this.parts.set(layer, part);
    const holder = this.cell.parent?.parent?.child(layer);
    if (holder && part.parent !== holder) holder.addChild(part);
    part.setPosition(this.cell.x, this.cell.y + up);
    part.opacity = this.cell.opacity;
  }

  /** Removes a part; it can be put back later. */
  take(layer: string): void {
    this.parts.get(layer)?.detach();
  }

  destroy(): void {
    for (const part of this.parts.values()) part.destroy();
  }

  private setOpacity(opacity: number): void {
    for (const part of this.parts.values()) part.opacity = opacity;
  }

  private detach(): void {
    for (const part of this.parts.values()) part.detach();
  }
}
