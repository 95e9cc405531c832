import { clock } from '../core/clock';
import { EngineEvent, engineEvents } from '../core/Emitter';
import { OWN_ENTRY } from '../platform/host';

/**
 * A phone's back key, or a swipe from the edge, takes back an entry of the page's history. So the game
 * lays one of its own on top, and its loss counts as the key. Who goes back twice without a touch leaves.
 */
export function followBackKey(): void {
  const lay = () => {
    if (history.state !== OWN_ENTRY) history.pushState(OWN_ENTRY, '');
  };
  // Browsers pass over entries that were made without a touch.
  window.addEventListener('pointerup', lay, true);
  window.addEventListener('popstate', ({ state }) => {
    if (state === OWN_ENTRY) return;
    clock.between(() => engineEvents.emit(EngineEvent.KEY_DOWN, 'Escape'));
  });
}
