import type { NodeSpec } from '../../engine';
import { type Props, sprite } from './kit';

/** The cup of the player's tier, whose picture `badge` shows. */
export const trophy = (props: Props = {}): NodeSpec =>
  sprite(
    'ui/atlas/fightMain/trophy',
    { size: [180, 180], ...props },
    { badge: sprite('', { size: [64, 64], at: [0, 22] }) },
  );
