/*
 * Indexes the given frames by name once, at construction, so a lookup needs no search; of frames
 * sharing a name, the last one wins.
 */
import type { Frame } from './Frame';

/** Related pictures, by name. */
export class Atlas {
  private readonly byName: ReadonlyMap<string, Frame>;

  constructor(
    readonly path: string,
    readonly frames: readonly Frame[],
  ) {
    this.byName = new Map(frames.map((frame) => [frame.name, frame]));
  }

  get name(): string {
    return this.path.slice(this.path.lastIndexOf('/') + 1);
  }

  frame(name: string): Frame | null {
    return this.byName.get(name) ?? null;
  }
}
