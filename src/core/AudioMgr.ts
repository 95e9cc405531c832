import {
  type AudioClip,
  audio,
  Button,
  Component,
  EngineEvent,
  engineEvents,
  log,
  register,
  resources,
  storage,
  type TouchEvent,
} from '../../engine';
import { whenDrawn } from '../util/whenDrawn';
import { EventMgr } from './EventMgr';
import { PlatformEvent } from './PlatformEvent';
import { resLoader } from './resLoader';

export enum AudioType {
  Music = 0,
  Sound = 1,
}

const keyOf = (type: AudioType) => `Audio_${AudioType[type]}`;

const MAIN_MUSIC = 'main';
const CLICK = 'click';
const LONGEST_QUIET_MS = 10_000;

type Id = string | number;
type OnEnd = () => void;

/**
 * Plays music and sounds that are already loaded; others don't start and return no id. The player's
 * setting for each type is saved.
 */
export class AudioMgr extends Component {
  private static instance: AudioMgr | null = null;
  /** False while a video is playing over the game: nothing starts then. */
  private static enable = true;
  /** Of the most recently started music. */
  private static musicURL = '';
  /** The sound being loaded to be played next. Earlier requests no longer start. */
  private static awaited = '';

  private readonly enableds = [true, true];
  private BGMId: number | null = null;
  private mutexAid: number | null = null;

  static get Instance(): AudioMgr {
    if (!AudioMgr.instance) throw new Error('The audio component has not loaded yet');
    return AudioMgr.instance;
  }

  static isEnabled(type: AudioType): boolean {
    return AudioMgr.Instance.enableds[type] ?? true;
  }

  static setEnabled(type: AudioType, on: boolean): void {
    AudioMgr.Instance.enableds[type] = on;
    storage.set(keyOf(type), String(on));
    AudioMgr.Instance.updateSetting(type);
  }

  static playMusicByUrl(path: string, loop = true, onEnd?: OnEnd): number | null {
    const clip = AudioMgr.clip(path);
    if (!clip) return null;
    AudioMgr.awaited = '';
    const id = audio.playMusic(clip, loop);
    AudioMgr.setCallback(id, onEnd);
    AudioMgr.Instance.BGMId = id;
    AudioMgr.musicURL = path;
    return id;
  }

  static playMusic(id: Id, loop = true, onEnd?: OnEnd): number | null {
    return AudioMgr.playMusicByUrl(AudioMgr.getMusicUrl(id) ?? '', loop, onEnd);
  }

  /** Loads the music first. It doesn't start if something else has been requested in the meantime. */
  static loadMusic(id: Id): void {
    const path = AudioMgr.getMusicUrl(id) ?? '';
    AudioMgr.load(path, () => AudioMgr.playMusicByUrl(path));
  }

  /** The same for a sound that replaces the music. */
  static loadJingle(id: Id): void {
    const path = AudioMgr.getSoundUrl(id) ?? '';
    AudioMgr.load(path, () => {
      AudioMgr.stopMusic();
      AudioMgr.playSoundByUrl(path);
    });
  }

  /** Visible assets are loaded first, but one that hangs mustn't keep the game silent. */
  private static load(path: string, play: () => void): void {
    AudioMgr.awaited = path;
    const ifWanted = (run: () => void) => () => {
      if (AudioMgr.awaited === path) run();
    };
    const fetch = () => resLoader.loadRes(path, 'audio', ifWanted(play), 'AudioMgr');
    whenDrawn(ifWanted(fetch), LONGEST_QUIET_MS);
  }

  static playSoundByUrl(path: string, loop = false, onEnd?: OnEnd): number | null {
    const clip = AudioMgr.clip(path);
    if (!clip) return null;
    const id = audio.playEffect(clip, loop);
    AudioMgr.setCallback(id, onEnd);
    return id;
  }

  static playSound(id: Id, loop = false, onEnd?: OnEnd): number | null {
    return AudioMgr.playSoundByUrl(AudioMgr.getSoundUrl(id) ?? '', loop, onEnd);
  }

  /** Stops the previous sound of this kind once the new one has started. */
  static playMutexSoundByUrl(path: string, loop = false, onEnd?: OnEnd): number | null {
    const id = AudioMgr.playSoundByUrl(path, loop, onEnd);
    if (id === null) return null;
    AudioMgr.stopSound(AudioMgr.Instance.mutexAid);
    AudioMgr.Instance.mutexAid = id;
    return id;
  }

  static playMutexSound(id: Id, loop = false, onEnd?: OnEnd): number | null {
    return AudioMgr.playMutexSoundByUrl(AudioMgr.getSoundUrl(id) ?? '', loop, onEnd);
  }

  static playClick(id: Id = CLICK, onEnd?: OnEnd): number | null {
    return AudioMgr.playSound(id, false, onEnd);
  }

  static setCallback(id: number | null, onEnd?: OnEnd | null): void {
    if (id && onEnd) audio.onEnd(id, onEnd);
  }

  /** In seconds. */
  static getDuration(id: number | null): number {
    return id ? audio.duration(id) : 0;
  }

  static stopMusic(): void {
    AudioMgr.awaited = '';
    audio.stopMusic();
  }

  static stopSound(id: number | null): void {
    if (id) audio.stop(id);
  }

  static stopAllSound(): void {
    audio.stopEffects();
  }

  /** Stops everything; `resume` restarts the music from the beginning. */
  static pause(): void {
    AudioMgr.stopMusic();
    AudioMgr.stopAllSound();
  }

  static resume(): void {
    AudioMgr.resumeMusic();
  }

  static resumeMusic(): void {
    AudioMgr.playMusicByUrl(AudioMgr.musicURL);
  }

  static getMusicUrl(id: Id): string | null {
    return AudioMgr.pathOf('audios/music/', id);
  }

  static getSoundUrl(id: Id): string | null {
    return AudioMgr.pathOf('audios/sound/', id);
  }

  /** An id containing "/" is already a path. */
  private static pathOf(folder: string, id: Id | null | undefined): string | null {
    const name = String(id ?? '');
    if (!name) {
      log.warn(`No id for a sound in ${folder}`);
      return null;
    }
    return name.includes('/') ? name : folder + name;
  }

  private static clip(path: string): AudioClip | null {
    return AudioMgr.enable && path ? resources.cached(path, 'audio') : null;
  }

  override onLoad(): void {
    AudioMgr.instance = this;
    EventMgr.on(PlatformEvent.ON_HIDE, this.onPlatformHide, this);
    EventMgr.on(PlatformEvent.ON_SHOW, this.onPlatformShow, this);
    engineEvents.on(EngineEvent.HIDDEN, this.onHidden, this);
    engineEvents.on(EngineEvent.SHOWN, this.onShown, this);
    this.node.onTouch('end', this.onClick, this, { capture: true });
    for (const type of [AudioType.Music, AudioType.Sound]) {
      AudioMgr.setEnabled(type, storage.get(keyOf(type)) !== 'false');
    }
  }

  /** Disabled types keep playing at volume 0. */
  private updateSetting(type: AudioType): void {
    const on = AudioMgr.isEnabled(type);
    const volume = on ? 1 : 0;
    if (type === AudioType.Sound) {
      audio.effectsVolume = volume;
      return;
    }
    if (on) audio.resumeMusic();
    else audio.pauseMusic();
    audio.musicVolume = volume;
    if (on) this.checkBGM();
  }

  /** If music has been played before, switching it back on must start some again. */
  private checkBGM(): void {
    if (this.BGMId === null || audio.isPlaying(this.BGMId)) return;
    AudioMgr.loadMusic(MAIN_MUSIC);
  }

  /** Nodes with a touch listener of their own play their own sound. */
  private onClick({ target }: TouchEvent): void {
    if (target.getComponent(Button) && !target.getComponent('UITouchListener')) {
      AudioMgr.playClick();
    }
  }

  private onPlatformHide(): void {
    AudioMgr.enable = false;
    AudioMgr.pause();
  }

  private onPlatformShow(): void {
    AudioMgr.enable = true;
    AudioMgr.resume();
  }

  private onHidden(): void {
    log.debug('The game is hidden');
  }

  private onShown(): void {
    log.debug('The game is shown again');
  }
}

register({ AudioMgr });
