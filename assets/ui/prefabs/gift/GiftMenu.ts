/*
 * Lays out a tab with a title and optional signs: the lit mark, a total with its icon, a tick and
 * a red badge. These start inactive, so the tab is plain until code switches them on.
 */
import { GiftMenu } from '../../../../src/features/market/gift/GiftMenu';
import { label, light, line, node, plate, sprite, title } from '../../kit';

/**
 * The badge spans 12 to 48 in height and the tick -41 to -11, so both can show at the right side
 * at once.
 */
export default plate(
  'chip',
  { size: [140, 72], with: GiftMenu },
  {
    // Extends down to the contents it belongs to.
    mark: plate('tabLit', { size: [140, 84], at: [0, -6], active: false }),
    desc: title(28, { width: 122 }),
    total: line(
      { gap: 4, height: 28, at: [0, -18], active: false },
      { totalIcon: sprite('', { size: [28, 28] }), totalNum: label(22, { width: 40 }) },
    ),
    tick: sprite('ui/atlas/shop/done', { size: [30, 30], at: [60, -26], active: false }),
    red: node(
      { at: [60, 30], active: false },
      { disc: plate('badge', { size: [36, 36] }), redNum: light(20, { width: 28 }) },
    ),
  },
);
