/*
 * Leafs through five pictures with explanations below, using arrows that call previous and next.
 */
import { below, Mask, PageView, use } from '../../../../engine';
import { PlantGuideView } from '../../../../src/features/garden/lineUp/PlantGuideView';
import { label, node, plate, signButton, sprite, title } from '../../kit';

/**
 * The window and each page must be equally large, so that one page fills the view.
 */
const size = [580, 300] as const;
const page = node({ size }, { guidePic: sprite('', { size: [240, 240] }) });
/**
 * Anchored at the top, so longer texts grow downwards; the first has 164 before the second begins.
 */
const text = { wrap: true, width: 540, anchor: [0.5, 1] } as const;

/**
 * The right arrow is the left one mirrored by a scale of -1.
 */
export default node(
  { size: [588, 700], with: PlantGuideView },
  {
    ground: plate('cell', { size: [580, 305], at: [0, 190] }),
    pageView: node(
      { size, at: [0, 190], with: [Mask, use(PageView, { _content: below('content') })] },
      {
        content: node(
          { size },
          { page1: page, page2: page, page3: page, page4: page, page5: page },
        ),
      },
    ),
    leftBtn: signButton('back', { at: [-240, 190], click: 'previous' }),
    rightBtn: signButton('back', { at: [240, 190], scale: [-1, 1], click: 'next' }),
    desc: label(28, { ...text, at: [0, 16] }),
    desc1: label(26, { ...text, at: [0, -148] }),
    leaf: title(26, { at: [0, -322] }),
  },
);
