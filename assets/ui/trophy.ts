import type { NodeSpec } from '../../engine';
import { type Props, sprite } from './kit';

/** The cup of the player's tier. `badge` shows its picture. */
export const trophy = (props: Props = {}): NodeSpec =>
  sprite(
    'ui/atlas/fightMain/trophy',
    { size: [229, 229], ...props },
    { badge: sprite('', { size: [78, 78], at: [0, 34] }) },
  );
