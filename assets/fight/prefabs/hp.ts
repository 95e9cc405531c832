import { FightHpItem } from '../../../src/fight/ui/FightHpItem';
import { node, sprite } from '../../ui/kit';

/** A life. */
export default node(
  { size: [34, 34], with: FightHpItem },
  { hp_bg: sprite('ui/atlas/fight/heart', { size: [32, 32] }) },
);
