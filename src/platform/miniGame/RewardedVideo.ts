import { clock, log } from '../../../engine';
import { RewardedVideoState as State } from '../PlatformEnum';
import { ADEvent } from '../sdk/SDKEvent';
import { fromOutside, type VideoAd } from './runtime';

interface Platform {
  /** Loads a new video by itself, which is then not asked for. */
  readonly videoAutoLoad: boolean;
  createRewardedVideo(adUnitId: string): VideoAd | undefined;
  /** Whether a video that was closed in this way has earned its reward. */
  earnsReward(result: { isEnded?: boolean } | undefined): boolean;
  report(action: string, data: object): void;
}

type Closed = { isEnded?: boolean } | undefined;

/** Who asks for a video so long after the last one has no video before his eyes. */
const OPENING_MS = 5000;
/** No video lasts longer. */
const LONGEST_MS = 120_000;

/**
 * The rewarded video of a mini-game platform: one object, whatever the ad unit. Some platforms answer by
 * promises, others by events, some by both: what comes first counts.
 */
export class RewardedVideo {
  state: State = State.NONE;
  private video: VideoAd | null = null;
  /** The ad units that wait for the video to load. */
  private readonly waiting = new Set<string>();
  /** The ad unit that is shown. */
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
    // After a video that is shown, the next one is loaded for all who wait.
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

  /** Does nothing while no video is loaded. Some platforms never tell what has become of the last one. */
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

  /** Some platforms never tell that a video has ended. */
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

  /** Some platforms tell with the same event that a video is on the screen. */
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

  /** The reward comes first: its place waits for it only until the close. */
  private close(result: Closed): void {
    // An echo of a video whose successor is already on its way.
    if (this.state === State.LOADING) return;
    this.state = State.CLOSED;
    const data = { id: this.shown };
    if (this.platform.earnsReward(result)) this.platform.report(ADEvent.ON_EARNED_REWARD, data);
    this.platform.report(ADEvent.ON_CLOSED, data);
  }

  /** Who is told may ask for the video at once, and be the last to get this one. */
  private tellWaiting(action: string, data: object = {}): void {
    const ids = [...this.waiting];
    this.waiting.clear();
    for (const id of ids) this.platform.report(action, { id, ...data });
  }
}
