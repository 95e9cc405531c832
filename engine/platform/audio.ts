import { clock, type Timer } from '../core/clock';
import { EngineEvent, engineEvents } from '../core/Emitter';
import type { AudioClip } from './AudioClip';
import { webAudio } from './webAudio';

/** A sound that is playing. */
export interface Voice {
  setVolume(volume: number): void;
  stop(): void;
}

/**
 * Makes clips audible. Timing and end events are handled elsewhere, so they are the same without an
 * output.
 */
export interface AudioOutput {
  prepare(clip: AudioClip): Promise<AudioClip>;
  start(clip: AudioClip, loop: boolean, volume: number, from: number): Voice;
  /** Calls back once sound is allowed: browsers wait for the first touch. */
  whenAllowed(run: () => void): void;
}

interface Playing {
  readonly id: number;
  readonly clip: AudioClip;
  readonly loop: boolean;
  readonly music: boolean;
  voice: Voice | null;
  timer: Timer | null;
  /** Ms played before the last start. */
  played: number;
  /** Null while it is inaudible. */
  startedAt: number | null;
  running: boolean;
  onEnd: (() => void) | null;
}

/** One music track and any number of effects. Every start returns an id above 0. */
class Audio {
  private output: AudioOutput | null = null;
  private allowed = true;
  /** Players who have left the game don't want to hear it. */
  private hidden = false;
  private lastId = 0;
  private music: Playing | null = null;
  private readonly playing = new Map<number, Playing>();
  private volumes = { music: 1, effects: 1 };

  constructor() {
    engineEvents.on(EngineEvent.HIDDEN, this.onHidden, this);
    engineEvents.on(EngineEvent.SHOWN, this.onShown, this);
  }

  /** Null when headless; everything else works as usual. */
  use(output: AudioOutput | null): void {
    this.output = output;
    if (!output) return;
    this.allowed = false;
    output.whenAllowed(() => {
      this.allowed = true;
      this.beginAll();
    });
  }

  /** Prepares a clip so that it can start without delay. */
  prepare(clip: AudioClip): AudioClip | Promise<AudioClip> {
    return this.output?.prepare(clip) ?? clip;
  }

  /** Replaces the current music. */
  playMusic(clip: AudioClip, loop = true): number {
    this.stopMusic();
    this.music = this.start(clip, loop, true);
    return this.music.id;
  }

  playEffect(clip: AudioClip, loop = false): number {
    return this.start(clip, loop, false).id;
  }

  stop(id: number): void {
    const sound = this.playing.get(id);
    if (!sound) return;
    this.halt(sound);
    this.playing.delete(id);
    if (sound === this.music) this.music = null;
  }

  stopMusic(): void {
    if (this.music) this.stop(this.music.id);
  }

  stopEffects(): void {
    for (const { id, music } of [...this.playing.values()]) if (!music) this.stop(id);
  }

  stopAll(): void {
    for (const id of [...this.playing.keys()]) this.stop(id);
  }

  pauseMusic(): void {
    if (this.music) this.halt(this.music);
  }

  /** Continues where it was paused. */
  resumeMusic(): void {
    if (!this.music || this.music.running) return;
    this.music.running = true;
    this.begin(this.music);
  }

  isPlaying(id: number): boolean {
    return this.playing.get(id)?.running ?? false;
  }

  /** In seconds; 0 if nothing is playing under this id. */
  duration(id: number): number {
    return this.playing.get(id)?.clip.duration ?? 0;
  }

  /** Called when the sound ends by itself, not when it is stopped. */
  onEnd(id: number, callback: (() => void) | null): void {
    const sound = this.playing.get(id);
    if (sound) sound.onEnd = callback;
  }

  get musicVolume(): number {
    return this.volumes.music;
  }

  set musicVolume(value: number) {
    this.volumes.music = value;
    this.music?.voice?.setVolume(value);
  }

  get effectsVolume(): number {
    return this.volumes.effects;
  }

  set effectsVolume(value: number) {
    this.volumes.effects = value;
    for (const { music, voice } of this.playing.values()) if (!music) voice?.setVolume(value);
  }

  private onHidden(): void {
    this.hidden = true;
    for (const sound of this.playing.values()) this.silence(sound);
  }

  private onShown(): void {
    this.hidden = false;
    this.beginAll();
  }

  private beginAll(): void {
    for (const sound of this.playing.values()) if (sound.running) this.begin(sound);
  }

  private start(clip: AudioClip, loop: boolean, music: boolean): Playing {
    const id = ++this.lastId;
    const sound: Playing = {
      ...{ id, clip, loop, music, voice: null, timer: null },
      ...{ played: 0, startedAt: null, running: true, onEnd: null },
    };
    this.playing.set(id, sound);
    this.begin(sound);
    return sound;
  }

  private begin(sound: Playing): void {
    if (!this.allowed || this.hidden) return;
    const { clip, loop, music, played } = sound;
    const volume = music ? this.volumes.music : this.volumes.effects;
    sound.startedAt = clock.precise();
    sound.voice = this.output?.start(clip, loop, volume, played / 1000) ?? null;
    if (!loop) sound.timer = clock.after(clip.duration * 1000 - played, () => this.end(sound));
  }

  private halt(sound: Playing): void {
    sound.running = false;
    this.silence(sound);
  }

  /** Stops the output but keeps the position, so that the sound can continue from there. */
  private silence(sound: Playing): void {
    if (sound.startedAt === null) return;
    sound.played += clock.precise() - sound.startedAt;
    sound.startedAt = null;
    const whole = sound.clip.duration * 1000;
    // The timer for its end may be late, but browsers refuse to start a sound beyond its end.
    sound.played = sound.loop ? sound.played % (whole || 1) : Math.min(sound.played, whole);
    sound.timer?.cancel();
    sound.voice?.stop();
    sound.voice = null;
  }

  private end(sound: Playing): void {
    this.stop(sound.id);
    sound.onEnd?.();
  }
}

export const audio = new Audio();
audio.use(webAudio());
