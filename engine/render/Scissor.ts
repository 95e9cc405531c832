/*
 * Clips drawing to rectangles with the WebGL scissor test. While pixi.js collects its
 * instructions, push and pop add one before and one after the contents of a view; execute() runs
 * these later, in the same order, and keeps a stack of the open clips. Importing this module
 * registers the pipe under the name that the effect refers to.
 */
import {
  type Container,
  type Effect,
  ExtensionType,
  extensions,
  type Instruction,
  type InstructionPipe,
  type InstructionSet,
  type WebGLRenderer,
} from 'pixi.js';
import type { NodeView } from './NodeView';

/** Clips a view to its node's axis-aligned rectangle: much cheaper than a stencil. */
export class Scissor implements Effect {
  readonly pipe = 'scissor';
  readonly priority = 0;

  destroy(): void {}
}

interface ScissorInstruction extends Instruction {
  /** Null ends the last clip. */
  view: NodeView | null;
}

type Cut = readonly [left: number, bottom: number, right: number, top: number];

class ScissorPipe implements InstructionPipe<ScissorInstruction> {
  static readonly extension = { type: [ExtensionType.WebGLPipes], name: 'scissor' } as const;
  private readonly cuts: Cut[] = [];

  constructor(private readonly renderer: WebGLRenderer) {}

  push(_effect: Effect, view: Container, instructions: InstructionSet): void {
    this.add(view as NodeView, instructions);
  }

  pop(_effect: Effect, _view: Container, instructions: InstructionSet): void {
    this.add(null, instructions);
  }

  private add(view: NodeView | null, instructions: InstructionSet): void {
    // Parts batched so far need a draw call of their own, because the clip can only change between
    // draw calls.
    this.renderer.renderPipes.batch.break(instructions);
    const instruction = { renderPipeId: 'scissor', action: 'cut', canBundle: false, view };
    instructions.add(instruction);
  }

  execute({ view }: ScissorInstruction): void {
    const { gl } = this.renderer;
    if (view) this.cuts.push(this.cutOf(view));
    else this.cuts.pop();
    const cut = this.cuts.at(-1);
    if (!cut) {
      gl.disable(gl.SCISSOR_TEST);
      return;
    }
    const [left, bottom, right, top] = cut;
    gl.enable(gl.SCISSOR_TEST);
    // Clips that don't overlap give a negative size, such as 200 - 300, which WebGL rejects while
    // keeping the previous rectangle.
    gl.scissor(left, bottom, Math.max(0, right - left), Math.max(0, top - bottom));
  }

  /** In screen pixels from the lower left corner, intersected with the surrounding clip. */
  private cutOf(view: NodeView): Cut {
    const { node } = view;
    const { a, d, tx, ty } = view.worldTransform;
    const height = this.renderer.canvas.height;
    const x0 = tx - a * node.anchorX * node.width;
    const x1 = x0 + a * node.width;
    // Flips y down to y up: with a canvas height of 1000, ty 300, d 1, anchorY 0 and a node height
    // of 200, the clip spans 700 to 900.
    const y0 = height - (ty + d * node.anchorY * node.height);
    const y1 = y0 + d * node.height;
    const outer = this.cuts.at(-1) ?? [0, 0, this.renderer.canvas.width, height];
    return [
      Math.max(outer[0], Math.round(Math.min(x0, x1))),
      Math.max(outer[1], Math.round(Math.min(y0, y1))),
      Math.min(outer[2], Math.round(Math.max(x0, x1))),
      Math.min(outer[3], Math.round(Math.max(y0, y1))),
    ];
  }

  destroy(): void {}
}

extensions.add(ScissorPipe);
