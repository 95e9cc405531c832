/*
 * Shows a union for `UnionInfoView`: logo, name and figures at the top, the list of members in the
 * middle, and two buttons at the bottom for ranking and leaving.
 */
import { UnionInfoView } from '../../../../src/features/people/union/UnionInfoView';
import { button, i18n, label, line, node, sprite, title } from '../../kit';
import { peopleList } from '../../peopleList';
import { theme } from '../../theme';

/**
 * Spread into the options of the lesser texts, so their colour is set in one place.
 */
const second = { color: theme.secondText };

/**
 * Name, figures and founder all begin at -166, to the right of the logo, which ends at -184. The
 * buttons are 300 wide at -160 and 160, so they span -310 to -10 and 10 to 310, with a gap of 20.
 */
export default node(
  { size: [628, 980], with: UnionInfoView },
  {
    logo: sprite('', { size: [124, 124], at: [-246, 420] }),
    desc: title(36, { align: 'left', width: 460, at: [-166, 456] }),
    figures: line(
      { gap: 10, height: 34, anchor: [0, 0.5], at: [-166, 412] },
      {
        assetIcon: sprite('ui/icons/item/4', { size: [32, 32] }),
        assetNum: label(24, { width: 140 }),
        people: sprite('ui/atlas/union/members', { size: [34, 34] }),
        peopleNum: label(24, { width: 120 }),
      },
    ),
    founder: label(20, { align: 'left', size: [320, 44], at: [-166, 374], ...second }),
    time: label(20, { align: 'right', width: 140, at: [310, 376], ...second }),
    listView: peopleList('union/UnionInfoItem', [636, 712], -18),
    rankNode: button('blue', {
      size: [300, 90],
      at: [-160, -440],
      text: i18n('UI_UNION_RANK'),
      click: 'rank',
    }),
    exitNode: button('red', {
      size: [300, 90],
      at: [160, -440],
      text: i18n('UI_UNION_EXIT'),
      click: 'exit',
    }),
  },
);
