import type { Node } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { UIUtil } from '../../../util/UIUtil';
import { ModLockCP } from '../../common/components/ModLockCP';
import { ModEvent } from '../../common/unlocks/ModEvent';
import { ModModel } from '../../common/unlocks/ModModel';

/** Keeps a place of the events' page grey and locked while its feature is closed. */
export function lockPlace(place: Node, mod: CliModIndex): void {
  const parts = [...place.children];
  const show = () => {
    for (const part of parts) UIUtil.setGreys(part, !ModModel.isOpen(mod));
  };
  show();
  EventMgr.on(ModEvent.UPDATE_(mod), show, place);
  ModLockCP.create(place, mod, 'ui/prefabs/activity/PlaceLock');
}
