import { below, Mask, use } from '../../../../engine';
import { PlantMainEntryCP } from '../../../../src/features/garden/plant/PlantMainEntryCP';
import { BelowNotch } from '../../../../src/ui/BelowNotch';
import { BesideMenu } from '../../../../src/ui/BesideMenu';
import { NestedScrollView } from '../../../../src/ui/NestedScrollView';
import { line, node, screen } from '../../kit';
import { pageTab } from '../../plantPage';

export default screen(
  { with: PlantMainEntryCP },
  {
    scrollView: node(
      {
        size: [720, 940],
        edges: { top: 212, bottom: 124 },
        with: [Mask, use(NestedScrollView, { _content: below('content') }), BelowNotch],
      },
      { content: node({ size: [720, 940], anchor: [0.5, 1], at: [0, 470] }) },
    ),
    topNode: line(
      { gap: 8, height: 66, edges: { top: 138 }, with: [BelowNotch, BesideMenu] },
      { toggleNode: pageTab(194) },
    ),
  },
);
