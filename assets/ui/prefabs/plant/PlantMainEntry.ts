/*
 * Lays out a screen with a scrolling area below a beam and one sign above the beam's offset.
 * NestedScrollView is handed the empty content node, which hangs from the view's top edge (952 / 2
 * = 476), and Mask cuts off whatever leaves the view.
 */
import { below, Mask, use } from '../../../../engine';
import { PlantMainEntryCP } from '../../../../src/features/garden/plant/PlantMainEntryCP';
import { BelowNotch } from '../../../../src/ui/BelowNotch';
import { BesideMenu } from '../../../../src/ui/BesideMenu';
import { NestedScrollView } from '../../../../src/ui/lists/NestedScrollView';
import { beam } from '../../beam';
import { line, node, plate, screen, title } from '../../kit';

const TABS = 118;
/**
 * The sign begins at 118 and is 76 high, so it ends at 194; change TABS and BEAM together.
 */
const BEAM = 194;

/** A sign on the beam. */
const size = [200, 76] as const;
/**
 * Both plates stand on the sign's lower edge, -38, but the marked one is 8 taller.
 */
const ground = { size: [200, 68], anchor: [0.5, 0], at: [0, -38] } as const;
const tab = node(
  { size },
  {
    ground: plate('tabOff', ground),
    mark: plate('tabOn', { ...ground, size, active: false }),
    label: title(29, { width: 176 }),
  },
);

export default screen(
  { with: PlantMainEntryCP },
  {
    scrollView: node(
      {
        size: [720, 952],
        edges: { top: BEAM + 10, bottom: 124 },
        with: [Mask, use(NestedScrollView, { _content: below('content') }), BelowNotch],
      },
      { content: node({ size: [720, 952], anchor: [0.5, 1], at: [0, 476] }) },
    ),
    ...beam(BEAM, 'ui/atlas/plant/vine'),
    topNode: line(
      { gap: 8, height: 76, edges: { top: TABS }, with: [BelowNotch, BesideMenu] },
      { toggleNode: tab },
    ),
  },
);
