/*
 * Builds the main task's sign for `TaskMainEntryCP`, a board on a post with reward, text and
 * progress stacked in a column. The board's anchor is its lower edge at 57, so a longer text moves
 * only its top. The post reaches up to 70 and so overlaps the board by 13, which leaves no gap
 * between them. Both button plates, the rays and the tick start inactive.
 */
import { Layout, Sprite, use } from '../../../../engine';
import { TaskMainEntryCP } from '../../../../src/features/events/task/TaskMainEntryCP';
import { i18n, label, line, node, picture, plate, sprite, title } from '../../kit';
import { theme } from '../../theme';

/**
 * Shared by the green button and the quiet plate, so both forms of the claim carry the same words.
 */
const claim = i18n('UI_GET_BTN');

/** The board grows upwards with its text. */
const ground = [
  use(Sprite, {
    _frame: picture('ui/atlas/fightMain/sign'),
    _sizeMode: 'custom',
    _type: 'sliced',
  }),
  use(Layout, {
    _type: 'column',
    _resize: 'container',
    _spacingY: 2,
    _paddingTop: 9,
    _paddingBottom: 17,
  }),
];

/** A sign in the grass. Once the task is done, its button replaces the text. */
export default node(
  { with: TaskMainEntryCP },
  {
    anim: sprite('ui/frame/rays', { size: [320, 320], at: [0, 118], active: false }),
    shadow: sprite('ui/frame/light', {
      size: [90, 20],
      color: '#1f4d16',
      opacity: 150,
    }),
    post: plate('plain', { size: [22, 70], at: [0, 35], color: theme.panel.border }),
    btnNode: node(
      { size: [148, 105], anchor: [0.5, 0], at: [0, 57], with: ground },
      {
        award: line(
          { gap: 5, height: 42 },
          {
            awardIcon: sprite('', { size: [40, 40] }),
            awardLB: title(24),
          },
        ),
        desc: label(19, { width: 132, wrap: true, color: theme.panel.face }),
        progress: label(18, { width: 132, color: '#ffdca6' }),
        confirm: plate(
          'button/green',
          { size: [116, 56], active: false },
          { label: title(26, { text: claim, width: 100, at: [0, 2] }) },
        ),
        quiet: plate(
          'chip',
          { size: [116, 42], active: false },
          { label: label(22, { text: claim, width: 100, color: '#3f7a22' }) },
        ),
      },
    ),
    tick: sprite('ui/atlas/season/tick', { size: [64, 64], active: false }),
  },
);
