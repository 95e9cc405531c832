import { clock } from '../core/clock';
import { EngineEvent, engineEvents } from '../core/Emitter';
import { OWN_ENTRY } from '../platform/host';

/**
 * On a phone, the back key or a swipe from the edge removes an entry from the page's history. So
 * the game adds an entry of its own on top and treats its removal as the back key. Going back twice
 * without a touch in between leaves the game.
 */
export function followBackKey(): void {
  const lay = () => {
    if (history.state !== OWN_ENTRY) history.pushState(OWN_ENTRY, '');
  };
  // Browsers skip entries that were added without a touch.
  window.addEventListener('pointerup', lay, true);
  window.addEventListener('popstate', ({ state }) => {
    if (state === OWN_ENTRY) return;
    clock.between(() => engineEvents.emit(EngineEvent.KEY_DOWN, 'Escape'));
  });
}
