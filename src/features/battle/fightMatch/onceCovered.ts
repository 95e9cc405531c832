import { type Component, resources } from '../../../../engine';
import { resLoader } from '../../../core/resLoader';
import { tellLost } from '../../../ui/tellLost';

const OVERLAY = 'ui/prefabs/fightMain/FightMatchNode';

/**
 * Begins a search, for which the page hides, as soon as the overlay can cover it. No search begins if
 * the page closes before that, or if the overlay's file is lost, which the player is told. Several
 * taps may each call `begin`.
 */
export function onceCovered(page: Component, begin: () => void): void {
  if (resources.cached(OVERLAY, 'prefab')) {
    begin();
    return;
  }
  resLoader.loadRes(OVERLAY, 'prefab', (error) => {
    if (error) tellLost(error);
    else if (page.running) begin();
  });
}
