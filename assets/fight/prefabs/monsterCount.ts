import { MonsterCountFlag } from '../../../src/fight/ui/MonsterCountFlag';
import { sprite } from '../../ui/kit';

/** Stands for a monster beside its side. */
export default sprite('ui/atlas/fight/flagTarget', { size: [22, 26], with: MonsterCountFlag });
