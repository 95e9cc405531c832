/*
 * Builds the view for `UnionBuildView`: a head with the house, its level, progress and effects,
 * and below it the list of things to build. The list makes its rows from the `UnionBuildItem`
 * prefab and calls `renderHandler`.
 */
import { UnionBuildView } from '../../../../src/features/people/union/UnionBuildView';
import { label, list, node, plate, progress, signButton, sprite, title } from '../../kit';

/**
 * The head spans 180 to 400 and the list ends at 172, so 8 separate them; a change to one height
 * needs a shift of the other.
 */
export default node(
  { size: [628, 800], with: UnionBuildView },
  {
    head: plate(
      'cell',
      { size: [628, 220], at: [0, 290] },
      {
        glow: sprite('ui/frame/light', { size: [210, 210], at: [-206, 0], color: '#fff6b8' }),
        house: sprite('', { size: [170, 170], at: [-206, 4] }),
        unionLev: title(32, { align: 'left', width: 310, at: [-84, 66] }),
        proBar: progress({ size: [300, 36], at: [71, 16], text: '' }),
        attrDesc: label(23, { align: 'left', width: 370, height: 58, at: [-80, -34] }),
        increase: label(23, { align: 'left', width: 370, at: [-80, -79], color: '#3fa52a' }),
        query: signButton('help', { at: [264, 56], click: 'help' }),
      },
    ),
    listView: list({
      size: [636, 568],
      at: [0, -112],
      item: 'ui/prefabs/union/UnionBuildItem',
      render: 'renderHandler',
      gap: 14,
    }),
  },
);
