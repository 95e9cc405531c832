import { manualTime } from '../../engine/testing';
import { NotifyView } from '../../src/ui/NotifyView';
import { UIID } from '../../src/ui/UIID';
import { uiManager } from '../../src/ui/uiManager';

/** Something that a player wants. */
export interface Step {
  readonly name: string;
  /** Whether the client shows that it is so. */
  done(): boolean;
  /** Done again when nothing comes of it, since a broken line may have swallowed it. */
  act(): void;
}

const PATIENCE_MS = 8000;
const MOST_ACTS = 40;

/**
 * Plays as a person does: sees to the first step that isn't done, confirms the dialogs that come up,
 * and begins again after a restart, until all is done.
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
