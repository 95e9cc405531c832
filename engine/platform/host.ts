import { raise } from '../core/errors';

/** Marks the game's own entry in the page's history, on top of that of the page. */
export const OWN_ENTRY = 'game';

/** What the system around the game does for it. An app's shell and tests replace single entries. */
export const host = {
  async copyText(text: string): Promise<void> {
    await navigator.clipboard.writeText(text);
  },
  /** Until something can be seen, the page itself shows the game's name. */
  uncover(): void {
    document.getElementById('cover')?.remove();
  },
  /** In which language the game speaks, as 'zh', and what it calls itself there. */
  speak(language: string, title: string): void {
    if (typeof document === 'undefined') return;
    document.documentElement.lang = language;
    document.title = title;
  },
  openAddress(address: string): void {
    window.open(address, '_blank', 'noopener');
  },
  /** Loads everything anew. */
  restart(): void {
    if (typeof location !== 'undefined') location.reload();
  },
  endGame(): void {
    if (typeof window === 'undefined') return;
    window.close();
    // A page that the player has opened himself stays: there the way back leads out, if there is one.
    const steps = history.state === OWN_ENTRY ? 2 : 1;
    if (history.length > steps) history.go(-steps);
    else location.replace('about:blank');
  },
};

export const clipboard = {
  /** `done` only if it has worked. */
  write(text: string, done?: () => void): void {
    Promise.resolve()
      .then(() => host.copyText(text))
      .then(done)
      .catch(raise);
  },
};

/** These would run as code in the game's own page. */
const CODE = /^(javascript|data|vbscript|blob):$/;

/** Opens a page, or an app store, outside of the game. */
export function openAddress(address: string): void {
  const scheme = schemeOf(address);
  if (scheme && !CODE.test(scheme)) host.openAddress(address);
  else raise(new Error(`'${address}' is no address to open`));
}

/** Null when the text is no address. */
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
