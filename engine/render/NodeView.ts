import {
  type Container,
  type InstructionSet,
  type Renderer,
  type RenderLayer,
  Texture,
  ViewContainer,
} from 'pixi.js';
import type { Node } from '../scene/Node';
import { Part } from './Part';
import type { PaintedText } from './TextStore';

const RADIANS = Math.PI / 180;
/** The pixi.js flags for visible, renderable and not culled, ancestors included. */
const SHOWN = 7;

/** What pixi.js draws for a node: its own pictures first, then its children. */
export class NodeView extends ViewContainer {
  override readonly renderPipeId = 'node';
  override allowChildren = true;
  override batched = true;
  readonly parts: Part[] = [];
  readonly texts: PaintedText[] = [];
  /** pixi.js objects between the parts and the child views. */
  readonly extras = new Map<string, Container>();
  /** Clipped by a mask component. */
  masked = false;
  /** The node has changed since it was last drawn. */
  outdated = false;
  private stale = true;

  constructor(readonly node: Node) {
    super({});
  }

  /** The node was moved, rotated or scaled. */
  moved(): void {
    this.stale = true;
    // A transparent view is updated when it becomes visible again.
    if (this.renderable) this._onUpdate();
  }

  /** The n-th part, to be redrawn. */
  part(index: number): Part {
    let part = this.parts[index];
    if (!part) {
      part = new Part(this, Texture.EMPTY);
      this.parts.push(part);
    }
    return part;
  }

  /** All parts have been drawn; removes those from `count` on. */
  finishParts(count: number): void {
    const { parts } = this;
    const fewer = parts.length > count;
    parts.length = count;
    if (fewer || !parts.every((part) => part.fitsBatch())) this.restructure();
    this._onUpdate();
  }

  restructure(): void {
    if (this.parentRenderGroup) this.parentRenderGroup.structureDidChange = true;
  }

  extra(name: string): Container | null {
    return this.extras.get(name) ?? null;
  }

  setExtra(name: string, object: Container | null): void {
    const old = this.extra(name);
    if (old === object) return;
    old?.destroy();
    if (!object) {
      this.extras.delete(name);
      return;
    }
    this.extras.set(name, object);
    this.addChildAt(object, this.extras.size - 1);
  }

  /** Taken straight from the node, whose y axis points up. */
  override updateLocalTransform(): void {
    if (!this.stale) return;
    this.stale = false;
    const { node, localTransform } = this;
    const { angle, scaleX, scaleY } = node;
    localTransform.tx = node.x;
    localTransform.ty = -node.y;
    if (angle === 0) {
      localTransform.a = scaleX;
      localTransform.b = 0;
      localTransform.c = 0;
      localTransform.d = scaleY;
      return;
    }
    const cos = Math.cos(angle * RADIANS);
    const sin = Math.sin(angle * RADIANS);
    localTransform.a = cos * scaleX;
    localTransform.b = -sin * scaleX;
    localTransform.c = sin * scaleY;
    localTransform.d = cos * scaleY;
  }

  /** As in pixi.js, but without blend modes, which nodes don't have. */
  override collectRenderablesSimple(
    instructions: InstructionSet,
    renderer: Renderer,
    layer: RenderLayer,
  ): void {
    const { parts, children } = this;
    const { batch } = renderer.renderPipes;
    for (let i = 0; i < parts.length; i++) {
      const part = parts[i] as Part;
      part.noteBatch();
      batch.addToBatch(part, instructions);
    }
    this.didViewUpdate = false;
    for (let i = 0; i < children.length; i++) {
      const child = children[i] as Container;
      if (child.globalDisplayStatus === SHOWN) {
        child.collectRenderables(instructions, renderer, layer);
      }
    }
  }

  protected override updateBounds(): void {}
}
