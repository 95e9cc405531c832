import type { Node } from '../scene/Node';
import { easings } from '../scene/Tween';
import { type Clip, type ClipTrack, WrapMode } from './Clip';
import { Sprite } from './Sprite';

/** Frame times are fractions that may add up to slightly less than whole frames. */
const ROUNDING = 1e-6;

/** The playback state of a clip on one node. */
export class ClipState {
  speed = 1;
  wrapMode: number = WrapMode.DEFAULT;
  playing = false;
  /** Seconds since the start of the clip; when looping, since the start of the current round. */
  time = 0;
  /** Calls before this time have been made. */
  private calledUntil = 0;
  private shown = -1;
  private targets: (Node | null)[] | null = null;

  constructor(
    readonly clip: Clip,
    private readonly node: Node,
  ) {}

  get looping(): boolean {
    return (this.wrapMode || this.clip.wrapMode) === WrapMode.LOOP;
  }

  /** Shows the clip at this time. Calls before it are skipped. */
  moveTo(time: number): void {
    this.time = time;
    this.calledUntil = time - ROUNDING;
    this.shown = -1;
    this.targets = null;
    this.show();
  }

  /** Returns true when the clip has ended. */
  advance(dt: number): boolean {
    const { duration } = this.clip;
    this.time += dt * this.speed;
    const atEnd = this.time + ROUNDING >= duration;
    if (atEnd && this.looping && duration > 0) {
      this.call(duration - ROUNDING);
      if (!this.playing) return false;
      this.time %= duration;
      if (duration - this.time < ROUNDING) this.time = 0;
      this.calledUntil = -ROUNDING;
    } else if (atEnd) this.time = duration;
    this.show();
    this.call(this.time + ROUNDING);
    return atEnd && !this.looping && this.playing;
  }

  private show(): void {
    const { clip, node } = this;
    if (clip.frames.length > 0) {
      const index = Math.floor(this.time * clip.rate + ROUNDING);
      const frame = Math.min(clip.frames.length - 1, Math.max(0, index));
      if (frame !== this.shown) {
        this.shown = frame;
        const sprite = node.getComponent(Sprite);
        if (sprite) sprite.frame = clip.frames[frame] ?? null;
      }
    }
    if (clip.tracks.length === 0) return;
    this.targets ??= clip.tracks.map(({ path }) => (path ? node.child(path) : node));
    for (let i = 0; i < clip.tracks.length; i++) {
      const track = clip.tracks[i] as ClipTrack;
      const target = this.targets[i];
      if (target && track.keys.length > 0) target[track.property] = valueAt(track, this.time);
    }
  }

  /** Makes the calls due up to `until`; one of them may stop the clip. */
  private call(until: number): void {
    const from = this.calledUntil;
    this.calledUntil = until;
    for (const { frame, method, args } of this.clip.calls) {
      const due = frame / this.clip.rate;
      if (due < from || due >= until) continue;
      for (const component of this.node.components) {
        const found = (component as unknown as Record<string, unknown>)[method];
        if (typeof found === 'function') found.apply(component, args ?? []);
      }
      if (!this.playing) return;
    }
  }
}

function valueAt({ keys }: ClipTrack, time: number): number {
  let [lastTime, lastValue, easing] = keys[0] as ClipTrack['keys'][number];
  for (const key of keys) {
    if (key[0] > time) {
      if (time <= lastTime) return lastValue;
      const ratio = easings[easing ?? 'linear']((time - lastTime) / (key[0] - lastTime));
      return lastValue + (key[1] - lastValue) * ratio;
    }
    [lastTime, lastValue, easing] = key;
  }
  return lastValue;
}
