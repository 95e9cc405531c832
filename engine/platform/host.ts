import { raise } from '../core/errors';

/** Marks the entry that the game adds to the page's history, on top of the page's own. */
export const OWN_ENTRY = 'game';

/** What the surrounding system does for the game. An app's shell and tests replace individual entries. */
export const host = {
  async copyText(text: string): Promise<void> {
    await navigator.clipboard.writeText(text);
  },
  /** Until there is something to see, the page itself shows the game's name. */
  uncover(): void {
    document.getElementById('cover')?.remove();
  },
  /** Tells the page the game's language, such as 'zh', and its title in that language. */
  speak(language: string, title: string): void {
    if (typeof document === 'undefined') return;
    document.documentElement.lang = language;
    document.title = title;
  },
  openAddress(address: string): void {
    window.open(address, '_blank', 'noopener');
  },
  /** Reloads everything. */
  restart(): void {
    if (typeof location !== 'undefined') location.reload();
  },
  endGame(): void {
    if (typeof window === 'undefined') return;
    window.close();
    // The browser won't close a page that the player opened themselves: leave it by going back, if
    // possible.
    const steps = history.state === OWN_ENTRY ? 2 : 1;
    if (history.length > steps) history.go(-steps);
    else location.replace('about:blank');
  },
};

export const clipboard = {
  /** `done` is only called on success. */
  write(text: string, done?: () => void): void {
    Promise.resolve()
      .then(() => host.copyText(text))
      .then(done)
      .catch(raise);
  },
};

/** These would run as code in the game's own page. */
const CODE = /^(javascript|data|vbscript|blob):$/;

/** Opens a page or an app store outside the game. */
export function openAddress(address: string): void {
  const scheme = schemeOf(address);
  if (scheme && !CODE.test(scheme)) host.openAddress(address);
  else raise(new Error(`'${address}' is not an address that can be opened`));
}

/** Null if the text isn't an address. */
function schemeOf(address: string): string | null {
  try {
    return new URL(address).protocol;
  } catch {
    return null;
  }
}

export function restart(): void {
  host.restart();
}

export function endGame(): void {
  host.endGame();
}
