export const OS = {
  ANDROID: 'Android',
  IOS: 'iOS',
  WINDOWS: 'Windows',
  MAC: 'OS X',
  LINUX: 'Linux',
  UNKNOWN: 'Unknown',
} as const;

/** What the program is running on. */
export interface PlatformFacts {
  /** One of `OS`. */
  os: string;
  osVersion: string;
  /** Name of the runtime. */
  name: string;
  /** Built as an app, with native code around it. */
  native: boolean;
  desktopBrowser: boolean;
  /** The mini-game runtime's name, empty elsewhere. */
  miniGame: string;
  /** 0 = offline or unknown. */
  networkType: number;
  /** Such as 'zh'. */
  language: string;
  /** Such as 'zh-cn'; not every device reports it. */
  languageCode: string | undefined;
  windowSize: { width: number; height: number };
  /** The player has asked the device to reduce motion. */
  lessMotion: boolean;
}

const systems: [pattern: RegExp, name: string][] = [
  [/Android ?([\d.]*)/, OS.ANDROID],
  [/(?:iPhone|iPad|iPod).*? OS ([\d_]+)/, OS.IOS],
  [/Windows NT ([\d.]+)/, OS.WINDOWS],
  [/Mac OS X ([\d_.]+)/, OS.MAC],
  [/Linux()/, OS.LINUX],
];

function system(): { os: string; version: string } {
  if (typeof navigator === 'undefined') return { os: OS.UNKNOWN, version: '' };
  const { maxTouchPoints, userAgent: agent = '' } = navigator;
  // An iPad identifies as a Mac, but Macs have no touch screen.
  const tablet = maxTouchPoints > 1 && /Macintosh.* Version\/([\d.]+)/.exec(agent);
  if (tablet) return { os: OS.IOS, version: tablet[1] ?? '' };
  for (const [pattern, os] of systems) {
    const match = pattern.exec(agent);
    if (match) return { os, version: (match[1] ?? '').replaceAll('_', '.') };
  }
  return { os: OS.UNKNOWN, version: '' };
}

const inBrowser = () => typeof window !== 'undefined';

function languageCode(): string | undefined {
  return inBrowser() ? navigator.language?.toLowerCase() : undefined;
}

const detect: { [K in keyof PlatformFacts]: () => PlatformFacts[K] } = {
  os: () => system().os,
  osVersion: () => system().version,
  name: () => (inBrowser() ? 'browser' : 'headless'),
  native: () => false,
  desktopBrowser: () => inBrowser() && ![OS.ANDROID, OS.IOS].some((os) => os === platform.os),
  miniGame: () => '',
  networkType: () => 0,
  language: () => platform.languageCode?.split('-')[0] ?? 'zh',
  languageCode,
  lessMotion: () =>
    inBrowser() && !!window.matchMedia?.('(prefers-reduced-motion: reduce)').matches,
  windowSize: () =>
    inBrowser()
      ? { width: window.innerWidth, height: window.innerHeight }
      : { width: 720, height: 1280 },
};

/** Evaluated on each access. An app's shell and tests assign more accurate values. */
export const platform = {} as PlatformFacts;

for (const [name, read] of Object.entries(detect)) {
  Object.defineProperty(platform, name, {
    configurable: true,
    enumerable: true,
    get: read,
    set(value: unknown) {
      Object.defineProperty(platform, name, { value, writable: true });
    },
  });
}
