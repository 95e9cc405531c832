import type { NodeSpec } from './spec';

/** A tree of nodes to instantiate. */
export class Prefab {
  constructor(
    readonly path: string,
    readonly spec: NodeSpec,
  ) {}

  get name(): string {
    return this.path.slice(this.path.lastIndexOf('/') + 1);
  }
}
