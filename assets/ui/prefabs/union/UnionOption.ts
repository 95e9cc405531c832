/*
 * Lays out a small window with four buttons in one column, each naming its own handler; the one
 * that kicks is red, the others are blue.
 */
import { use } from '../../../../engine';
import { UnionOptionView } from '../../../../src/features/people/union/UnionOptionView';
import { button, column, i18n, panel, screen } from '../../kit';

type Name = Parameters<typeof i18n>[0];

const entry = (colour: 'blue' | 'red', name: Name, click: string) =>
  button(colour, { size: [300, 73], text: i18n(name), click });

/**
 * Four buttons of 73 with three gaps of 6 take 310 of the panel's 362, so a fifth (389) needs a
 * taller panel.
 */
export default screen(
  { with: use(UnionOptionView, { quickClose: true }) },
  {
    win: panel(
      { size: [344, 362] },
      {
        entries: column(
          { width: 300, gap: 6 },
          {
            deputy: entry('blue', 'UI_UNION_OPTION_VICE_CHAIRMAN', 'deputy'),
            plain: entry('blue', 'UI_UNION_OPTION_NORMAL', 'plain'),
            chairman: entry('blue', 'UI_UNION_OPTION_CHAIRMAN', 'chairman'),
            kick: entry('red', 'UI_UNION_OPTION_KICK', 'kick'),
          },
        ),
      },
    ),
  },
);
