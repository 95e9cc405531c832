import { MonsterCountFlag } from '../../../src/fight/ui/MonsterCountFlag';
import { sprite } from '../../ui/kit';

/** Represents a monster at the edge of its side. */
export default sprite('ui/atlas/fight/flagTarget', { size: [22, 26], with: MonsterCountFlag });
