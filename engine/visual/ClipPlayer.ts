import { clock } from '../core/clock';
import { raise } from '../core/errors';
import { register } from '../core/registry';
import { Component } from '../scene/Component';
import { frameHooks } from '../scene/frame';
import { Clip } from './Clip';
import { ClipState } from './ClipState';

/** Emitted on the player's node with (player, state) when a clip that doesn't loop ends by itself. */
export const ClipEvent = { FINISHED: 'finished' } as const;

const playing = new Set<ClipPlayer>();

frameHooks.clips = (dt) => {
  for (const player of playing) player.advance(dt);
};

/** Plays clips on its node, one at a time. */
export class ClipPlayer extends Component {
  static override readonly stored = ['_clips', '_defaultClip', '_playOnLoad'] as const;

  protected _clips: readonly Clip[] = [];
  protected _defaultClip: Clip | null = null;
  protected _playOnLoad = false;
  private readonly states = new Map<string, ClipState>();
  private current: ClipState | null = null;
  /** The frame in which playback began: time starts to pass in the next one. */
  private begun = 0;

  override onLoad(): void {
    if (this._playOnLoad) this.play();
  }

  override onEnable(): void {
    if (this.current) playing.add(this);
  }

  override onDisable(): void {
    playing.delete(this);
  }

  /** In the order they were added. */
  get clips(): readonly Clip[] {
    return this._clips;
  }

  get defaultClip(): Clip | null {
    return this._defaultClip;
  }

  set defaultClip(clip: Clip | null) {
    this._defaultClip = clip;
    if (clip && !this._clips.includes(clip)) this.add(clip);
  }

  /** Replaces a clip of the same name. */
  add(clip: Clip, name = clip.name): void {
    this.remove(name);
    this._clips = [...this._clips, name === clip.name ? clip : new Clip({ ...clip, name })];
  }

  /** Stops it first if it is playing. */
  remove(clip: Clip | string): void {
    const name = typeof clip === 'string' ? clip : clip.name;
    const known = this._clips.find((other) => other.name === name);
    if (!known) return;
    if (this.current?.clip === known) this.stop();
    this.states.delete(name);
    this._clips = this._clips.filter((other) => other !== known);
  }

  /** Without a name, plays the default clip or else the first one. Null if there is no such clip. */
  play(name?: string, time = 0): ClipState | null {
    const state = this.state(name ?? (this._defaultClip ?? this._clips[0])?.name ?? '');
    if (!state) return null;
    this.stop();
    this.current = state;
    this.begun = clock.frame;
    state.playing = true;
    state.moveTo(time);
    if (this.running) playing.add(this);
    return state;
  }

  /** The state of a clip by name, without playing it. */
  state(name: string): ClipState | null {
    const known = this.states.get(name);
    if (known) return known;
    const clip =
      this._clips.find((other) => other.name === name) ??
      (this._defaultClip?.name === name ? this._defaultClip : null);
    if (!clip) return null;
    const state = new ClipState(clip, this.node);
    this.states.set(name, state);
    return state;
  }

  /** The node keeps its current look. */
  stop(): void {
    if (this.current) this.current.playing = false;
    this.current = null;
    playing.delete(this);
  }

  /** Shows a clip at this time, whether it is playing or not. At its end it stops without an event. */
  setTime(time: number, name = this.current?.clip.name ?? ''): void {
    const state = this.state(name);
    if (!state) return;
    state.moveTo(Math.max(0, time));
    if (state === this.current && !state.looping && time >= state.clip.duration) this.stop();
  }

  /** Called every frame while a clip is playing. */
  advance(dt: number): void {
    const state = this.current;
    if (!state || this.begun === clock.frame) return;
    try {
      const ended = state.advance(dt);
      // One of the clip's calls may have started something new, even the same clip.
      if (!ended || this.current !== state || this.begun === clock.frame) return;
      this.stop();
      this.node.emit(ClipEvent.FINISHED, this, state);
    } catch (error) {
      raise(error);
    }
  }
}

register({ ClipPlayer });
