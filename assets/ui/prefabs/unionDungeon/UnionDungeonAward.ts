/*
 * Shows the dungeon's rewards in one list, with a tab for unions and one for persons. Both tabs
 * call `updateView`, so the handler has to tell by itself which one is checked; at first it is the
 * unions' tab.
 */
import { UnionDungeonAwardView } from '../../../../src/features/events/unionDungeon/UnionDungeonAwardView';
import { column, i18n, label, list, tab, tabs } from '../../kit';

/**
 * Four rows of 126 with gaps of 12 take 540 of the list's 546.
 */
export default column(
  { width: 588, gap: 16, with: UnionDungeonAwardView },
  {
    toggles: tabs(
      { gap: 14, height: 66 },
      {
        unions: tab({
          size: [270, 66],
          text: i18n('UI_UNION_DUNGEON_DESC2'),
          checked: true,
          click: 'updateView',
        }),
        persons: tab({
          size: [270, 66],
          text: i18n('UI_UNION_DUNGEON_DESC3'),
          click: 'updateView',
        }),
      },
    ),
    listView: list({
      item: 'ui/prefabs/unionDungeon/UnionDungeonAwardItem',
      render: 'renderHandler',
      gap: 12,
      size: [588, 546],
    }),
    rankDesc: label(26, { width: 560 }),
    desc: label(22, { text: i18n('UI_UNION_DUNGEON_TIPS'), width: 560, color: '#8a6334' }),
  },
);
