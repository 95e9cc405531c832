import type { Node } from '../../../../engine';
import { ListLayout } from '../../../ui/ListLayout';

const { CHANGE_OPACITY, REMOVE_FROM_PARENT } = ListLayout.EventType;

/**
 * The parts of a list's cell. Each stands in one of the layers beside the list's content, so that the
 * parts of a kind are drawn together. They go with the cell: its place, its opacity, its way into the
 * list's pool and back.
 */
export class CellLayers {
  private readonly parts = new Map<string, Node>();

  constructor(private readonly cell: Node) {
    cell.on(CHANGE_OPACITY, this.setOpacity, this);
    cell.on(REMOVE_FROM_PARENT, this.detach, this);
  }

  /** Puts a part where the cell is now, or by `up` units higher. */
  put(layer: string, part: Node, up = 0): void {
    this.parts.set(layer, part);
    const holder = this.cell.parent?.parent?.child(layer);
    if (holder && part.parent !== holder) holder.addChild(part);
    part.setPosition(this.cell.x, this.cell.y + up);
    part.opacity = this.cell.opacity;
  }

  /** Takes a part away; it can be put there again. */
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
