import { type NodeSpec, use } from '../../engine';
import { PlayerCP } from '../../src/features/common/components/PlayerCP';
import { label, line, node, type Props, sprite } from './kit';
import { theme } from './theme';

/**
 * Another player in a row: `at` is the position of the head. `high` is how far the name is above
 * its middle, with the trophies below.
 */
export function playerCard(props: Props = {}, width = 230, high = 22): NodeSpec {
  const second = { color: theme.secondText };
  return node(
    { size: [84, 84], ...props, with: use(PlayerCP, { headScale: 0.84 }) },
    {
      headContent: node({ size: [84, 84] }),
      sexSprite: sprite('', { size: [28, 28], at: [-32, -32] }),
      lvSp: sprite('', { size: [36, 36], at: [74, high] }),
      nameLab: label(26, { align: 'left', at: [98, high], size: [width - 40, 56] }),
      score: line(
        { height: 30, gap: 6, anchor: [0, 0.5], at: [58, -20] },
        {
          cup: sprite('ui/icons/item/4', { size: [28, 28] }),
          scoreLab: label(22, second),
        },
      ),
    },
  );
}
