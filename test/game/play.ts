import { manualTime } from '../../engine/testing';
import { NotifyView } from '../../src/ui/NotifyView';
import { UIID } from '../../src/ui/UIID';
import { uiManager } from '../../src/ui/uiManager';

/** Something that a player wants. */
export interface Step {
  readonly name: string;
  /** Whether the client shows that it has been achieved. */
  done(): boolean;
  /** Repeated if nothing happens, since a broken connection may have swallowed it. */
  act(): void;
}

const PATIENCE_MS = 8000;
const MOST_ACTS = 40;

/**
 * Plays like a person: does the first unfinished step, confirms any dialogs, and starts over after
 * a restart, until everything is done.
 */
export function play(steps: readonly Step[]): void {
  const time = manualTime();
  for (let acts = 0; ; acts++) {
    const next = steps.find((step) => !step.done());
    if (!next) return;
    if (acts === MOST_ACTS) throw new Error(`The player can't get '${next.name}' done`);
    next.act();
    for (let waited = 0; waited < PATIENCE_MS && !next.done(); waited += 50) {
      time.step(50);
      for (const id of [UIID.UINotify, UIID.UITopNotify]) {
        const dialog = uiManager.getUI(id);
        if (dialog instanceof NotifyView) dialog.confirm();
      }
    }
  }
}
