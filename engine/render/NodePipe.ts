/*
 * Connects node views to the batching of pixi.js. When instructions are built, each part is added
 * to a batch in drawing order; later changes only rewrite a part's data in the batcher that holds
 * it.
 */
import {
  ExtensionType,
  extensions,
  type InstructionSet,
  type Renderer,
  type RenderPipe,
} from 'pixi.js';
import type { NodeView } from './NodeView';

/** Passes the parts of a node to the batches of pixi.js. */
class NodePipe implements RenderPipe<NodeView> {
  static readonly extension = { type: [ExtensionType.WebGLPipes], name: 'node' } as const;

  constructor(private readonly renderer: Renderer) {}

  addRenderable(view: NodeView, instructions: InstructionSet): void {
    const { batch } = this.renderer.renderPipes;
    for (const part of view.parts) {
      part.noteBatch();
      batch.addToBatch(part, instructions);
    }
  }

  updateRenderable(view: NodeView): void {
    const { parts } = view;
    for (let i = 0; i < parts.length; i++) {
      const part = parts[i];
      // Relies on an earlier `addToBatch`, which gave the part its batcher.
      part?._batcher.updateElement(part);
    }
  }

  /** Views report changes to their structure themselves. */
  validateRenderable(): boolean {
    return false;
  }

  destroy(): void {}
}

extensions.add(NodePipe);
