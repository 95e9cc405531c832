import type { ClipState, Component, Node } from '../../engine';

type Target = Node | Component;
type Callback = (target: never, isError: boolean, state?: ClipState | null) => void;

const keyOf = (dir: string, anim: string) => `${dir}\n${anim}`;

/** Callbacks waiting for animations, by target. */
export class AnimationListeners {
  private readonly lists = new Map<number, Map<string, Callback[]>>();

  add(target: Target, dir: string, anim: string, callback: Callback): void {
    const key = keyOf(dir, anim);
    const waiting = this.lists.get(target.id) ?? new Map<string, Callback[]>();
    this.lists.set(target.id, waiting.set(key, [...(waiting.get(key) ?? []), callback]));
  }

  /** The first answer serves every callback waiting for this target and animation. */
  answer(
    target: Target,
    dir: string,
    anim: string,
    isError: boolean,
    state?: ClipState | null,
  ): void {
    const callbacks = this.lists.get(target.id)?.get(keyOf(dir, anim)) ?? [];
    this.forget(target.id, dir, anim);
    for (const callback of callbacks) callback(target as never, isError, state);
  }

  /** Without an animation, forgets the whole folder; without a folder, everything for the target. */
  forget(targetId: number, dir?: string, anim?: string): void {
    const waiting = this.lists.get(targetId);
    if (!waiting) return;
    for (const key of waiting.keys()) {
      const [folder, name] = key.split('\n');
      if ((dir ?? folder) === folder && (anim ?? name) === name) waiting.delete(key);
    }
    if (waiting.size === 0) this.lists.delete(targetId);
  }

  clear(): void {
    this.lists.clear();
  }
}
