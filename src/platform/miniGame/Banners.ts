/*
 * Creates, shows, hides and reloads the banner ads of a mini-game platform, keeping one entry per
 * ad unit. Showing and hiding are wishes stored in the entry: they reach the banner at once if it
 * has loaded, otherwise when its load event arrives. A failed banner is replaced through the
 * RELOAD_BANNER event, which leads back into reloadBannerAd, while the entry and its failure count
 * live on.
 */
import { engineEvents, log, Node, screen } from '../../../engine';
import { XYXBannerState, XYXEvent } from '../PlatformEnum';
import { type BannerAd, fromOutside } from './runtime';

export interface BannerEntry {
  banner: BannerAd | undefined;
  readonly adUnitId: string;
  /** Number of failures so far. */
  loadCount: number;
  readonly style: unknown;
  /** Whether to keep it hidden once it has loaded. */
  hide: boolean;
  /**
   * LOADED from the load event until the next reload. Only in this state do showBannerAd and
   * hideBannerAd touch the banner itself.
   */
  state: XYXBannerState;
}

interface Platform {
  isBannerSupported(): boolean;
  _createBannerAd(adUnitId: string, style: unknown): BannerAd | undefined;
}

const MOST_RELOADS = 5;

/**
 * Converts a node into its position from the top left corner, as platforms expect it. Other styles
 * are returned unchanged.
 */
export function calcShowWorldStyle(style: unknown): unknown {
  if (!(style instanceof Node)) return style;
  const { x, y, width, height } = style.worldBox();
  return { left: x, top: screen.visibleSize.height - y, width, height };
}

/** The banners of a mini-game platform, by ad unit. */
export class Banners {
  private readonly entries = new Map<string, BannerEntry>();

  constructor(private readonly platform: Platform) {
    engineEvents.on(XYXEvent.RELOAD_BANNER, this.reloadBannerAd, this);
  }

  createBannerAd(adUnitId: string, style?: unknown, hide = false): BannerEntry | undefined {
    if (!this.platform.isBannerSupported()) {
      log.info('>>> can not create banner!!');
      return undefined;
    }
    // An ad unit that already has an entry keeps its banner and its first style, and the style
    // passed now is ignored. Only the hide flag changes.
    const entry = this.getBannerAd(adUnitId) ?? this.makeEntry(adUnitId, style);
    if (entry) entry.hide = hide;
    return entry;
  }

  getBannerAd(adUnitId: string): BannerEntry | undefined {
    return this.entries.get(adUnitId);
  }

  setBannerAd(adUnitId: string, entry: BannerEntry): void {
    this.entries.set(adUnitId, entry);
  }

  showBannerAd(adUnitId: string, style?: unknown): void {
    // Passes no hide flag, so the default of false undoes an earlier hideBannerAd. A banner that
    // is still loading is shown by loaded() instead.
    const entry = this.createBannerAd(adUnitId, style);
    if (entry?.state === XYXBannerState.LOADED) entry.banner?.show();
  }

  hideBannerAd(adUnitId: string): void {
    const entry = this.entries.get(adUnitId);
    if (!entry) {
      log.info(' hide >>> banner is not exist:', adUnitId);
      return;
    }
    entry.hide = true;
    if (entry.state === XYXBannerState.LOADED) entry.banner?.hide();
  }

  destroyBannerAd(adUnitId: string): void {
    const entry = this.entries.get(adUnitId);
    if (!entry) {
      log.info(' destroy >>> banner is not exist :', adUnitId);
      return;
    }
    const { banner } = entry;
    this.entries.delete(adUnitId);
    // It may still be loading and would otherwise appear later.
    entry.banner = undefined;
    banner?.destroy();
  }

  reloadBannerAd(adUnitId: string): void {
    const entry = this.entries.get(adUnitId);
    if (!entry) {
      this.createBannerAd(adUnitId);
      return;
    }
    entry.banner?.destroy();
    entry.state = XYXBannerState.UNLOADED;
    this.fill(entry);
  }

  private makeEntry(adUnitId: string, style: unknown): BannerEntry | undefined {
    const state = XYXBannerState.UNLOADED;
    const entry = { banner: undefined, adUnitId, loadCount: 0, style, hide: false, state };
    // Stored only once a banner exists, so a refused attempt leaves no entry behind and the next
    // call tries again.
    if (!this.fill(entry)) return undefined;
    this.setBannerAd(adUnitId, entry);
    return entry;
  }

  private fill(entry: BannerEntry): boolean {
    const banner = this.platform._createBannerAd(entry.adUnitId, entry.style);
    // Set before the listeners are attached, because hear() lets a report through only while this
    // banner is the entry's current one.
    entry.banner = banner;
    // Ignores everything from earlier banners.
    const hear = (handle: () => void) => fromOutside(() => entry.banner === banner && handle());
    banner?.onLoad(hear(() => this.loaded(entry)));
    banner?.onError(hear(() => this.failed(entry)));
    return !!banner;
  }

  private loaded(entry: BannerEntry): void {
    entry.state = XYXBannerState.LOADED;
    if (entry.hide) entry.banner?.hide();
    else entry.banner?.show();
  }

  private failed(entry: BannerEntry): void {
    entry.loadCount++;
    // A successful load doesn't reset the count: failures 1 to 5 each ask for a new banner, the
    // sixth doesn't.
    if (entry.loadCount <= MOST_RELOADS) {
      engineEvents.emit(XYXEvent.RELOAD_BANNER, entry.adUnitId);
    }
  }
}
