/*
 * Stacks an explanation, the player's score and a scrolling table of tiers. The table names its
 * row prefab and its render method by string, so both must be kept in step. Its height of 560
 * holds exactly five rows of 104 with gaps of 10.
 */
import { IntegralHelpView } from '../../../../src/features/events/integral/IntegralHelpView';
import { column, i18n, label, line, list, sprite, title } from '../../kit';

export default column(
  { width: 580, gap: 18, with: IntegralHelpView },
  {
    desc: label(24, {
      text: i18n('UI_INTE_HELP_DESC'),
      align: 'left',
      width: 560,
      wrap: true,
      anchor: [0.5, 0.5],
    }),
    kept: line(
      { gap: 12, height: 52 },
      {
        scoreDesc: label(26, { text: i18n('UI_INTE_HELP_SCORE_DESC') }),
        trophy: sprite('ui/icons/item/4', { size: [44, 44] }),
        score: title(34),
      },
    ),
    listView: list({
      item: 'ui/prefabs/integral/IntegralHelpItem',
      render: 'renderHandler',
      gap: 10,
      size: [580, 560],
    }),
  },
);
