import type { Node } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { UIUtil } from '../../../util/UIUtil';
import { ModLockCP } from '../../common/components/ModLockCP';
import { ModEvent } from '../../common/unlocks/ModEvent';
import { ModModel } from '../../common/unlocks/ModModel';

/**
 * Keeps a place on the events' page grey and locked while its feature is closed. On its sign, the
 * trophies that open it replace `words`.
 */
export function lockPlace(place: Node, mod: CliModIndex, words: readonly Node[]): void {
  const parts = [...place.children];
  const show = () => {
    const isOpen = ModModel.isOpen(mod);
    for (const part of parts) UIUtil.setGreys(part, !isOpen);
    for (const node of words) node.opacity = isOpen ? 255 : 0;
  };
  show();
  EventMgr.on(ModEvent.UPDATE_(mod), show, place);
  ModLockCP.create(place, mod, 'ui/prefabs/activity/PlaceLock', ({ node }) => {
    const need = node.child('need');
    if (need) need.y = words[0]?.y ?? 0;
  });
}
