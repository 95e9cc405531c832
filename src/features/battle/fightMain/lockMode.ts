import type { Node } from '../../../../engine';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { ModLockCP } from '../../common/components/ModLockCP';

/** Keeps the button of a battle mode locked while the mode is closed. */
export function lockMode(button: Node, mod: CliModIndex): void {
  ModLockCP.create(button, mod, 'ui/prefabs/fightMain/ModeLock');
}
