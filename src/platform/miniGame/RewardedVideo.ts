import { clock, log } from '../../../engine';
import { RewardedVideoState as State } from '../PlatformEnum';
import { ADEvent } from '../sdk/SDKEvent';
import { fromOutside, type VideoAd } from './runtime';

interface Platform {
  /** Whether the platform loads the first video by itself. */
  readonly videoAutoLoad: boolean;
  createRewardedVideo(adUnitId: string): VideoAd | undefined;
  /** Whether a video closed with this result has earned its reward. */
  earnsReward(result: { isEnded?: boolean } | undefined): boolean;
  report(action: string, data: object): void;
}

type Closed = { isEnded?: boolean } | undefined;

/**
 * If the player can ask for another video this long after the last one was started, that one never
 * appeared.
 */
const OPENING_MS = 5000;
/** No video is longer than this. */
const LONGEST_MS = 120_000;

/**
 * The rewarded video of a mini-game platform: a single object for all ad units. Some platforms
 * report through promises, others through events, some through both; the first report counts.
 */
export class RewardedVideo {
  state: State = State.NONE;
  private video: VideoAd | null = null;
  /** Ad units waiting for the video to load. */
  private readonly waiting = new Set<string>();
  /** The ad unit being shown. */
  private shown = '';
  private opened = false;
  private shownAt = 0;

  constructor(private readonly platform: Platform) {}

  load(id: string): void {
    if (!id) return;
    if (this.state === State.LOADED) {
      this.platform.report(ADEvent.ON_LOADED, { id });
      return;
    }
    this.waiting.add(id);
    if (this.isShownSince(LONGEST_MS)) this.state = State.CLOSED;
    // After the current video, the next one is loaded for everyone waiting.
    if (this.state === State.LOADING || this.state === State.SHOWING) return;
    const isNew = !this.video;
    this.state = State.LOADING;
    try {
      this.video ??= this.create(id);
      if (isNew && this.platform.videoAutoLoad) return;
      this.video.load()?.then(this.onLoaded, this.onLoadFailed);
    } catch (error) {
      this.loadFailed(error);
    }
  }

  /** Does nothing unless a video has loaded. Some platforms never report the outcome of the last one. */
  show(id: string): void {
    if (this.isShownSince(OPENING_MS)) this.showFailed('It never came');
    if (!id || !this.video || this.state !== State.LOADED) return;
    this.state = State.SHOWING;
    this.shown = id;
    this.opened = false;
    this.shownAt = clock.now;
    try {
      this.video.show()?.then(this.onOpened, this.onShowFailed);
    } catch (error) {
      this.showFailed(error);
    }
  }

  /** Some platforms never report that a video has ended. */
  private isShownSince(ms: number): boolean {
    return this.state === State.SHOWING && clock.now - this.shownAt >= ms;
  }

  destroy(): void {
    const { video } = this;
    this.video = null;
    this.state = State.NONE;
    this.waiting.clear();
    if (!video) return;
    try {
      video.offLoad?.(this.onEventLoad);
      video.offError?.(this.onEventError);
      video.offClose?.(this.onClosed);
    } finally {
      video.destroy?.();
    }
  }

  private create(id: string): VideoAd {
    const video = this.platform.createRewardedVideo(id);
    if (!video) throw new Error('createRewardedVideo error video is null');
    video.onLoad?.(this.onEventLoad);
    video.onError?.(this.onEventError);
    video.onClose?.(this.onClosed);
    return video;
  }

  private readonly onLoaded = fromOutside(() => this.loaded());
  private readonly onLoadFailed = fromOutside((error: unknown) => this.loadFailed(error));
  private readonly onOpened = fromOutside(() => this.open());
  private readonly onShowFailed = fromOutside((error: unknown) => this.showFailed(error));
  private readonly onClosed = fromOutside((result: Closed) => this.close(result));

  /** Some platforms send the same event when a video appears on the screen. */
  private readonly onEventLoad = fromOutside(() => {
    if (this.state === State.SHOWING) this.open();
    else this.loaded();
  });

  private readonly onEventError = fromOutside((error: unknown) => {
    if (this.state === State.SHOWING) this.showFailed(error);
    else this.loadFailed(error);
  });

  private loaded(): void {
    if (this.state !== State.LOADING) return;
    this.state = State.LOADED;
    this.tellWaiting(ADEvent.ON_LOADED);
  }

  private loadFailed(error: unknown): void {
    if (this.state !== State.LOADING) return;
    log.warn('No rewarded video', error);
    this.state = State.LOAD_FAILED;
    this.tellWaiting(ADEvent.ON_FAILED_TO_LOAD, { error });
  }

  private open(): void {
    if (this.state !== State.SHOWING || this.opened) return;
    this.opened = true;
    this.platform.report(ADEvent.ON_OPENED, { id: this.shown });
  }

  private showFailed(error: unknown): void {
    if (this.state !== State.SHOWING) return;
    this.state = State.SHOW_FAILED;
    this.platform.report(ADEvent.ON_FAILED_TO_SHOW, { id: this.shown, error });
  }

  /** Reports the reward before the close, after which nobody waits for it any more. */
  private close(result: Closed): void {
    // A late event from a video whose successor is already loading.
    if (this.state === State.LOADING) return;
    this.state = State.CLOSED;
    const data = { id: this.shown };
    if (this.platform.earnsReward(result)) this.platform.report(ADEvent.ON_EARNED_REWARD, data);
    this.platform.report(ADEvent.ON_CLOSED, data);
  }

  /** Clears the list first: a listener may request the next video right away. */
  private tellWaiting(action: string, data: object = {}): void {
    const ids = [...this.waiting];
    this.waiting.clear();
    for (const id of ids) this.platform.report(action, { id, ...data });
  }
}
