/*
 * Shows the wait for an opponent in a window over a dimmed screen, with tips to read and a button
 * to cancel. The box with the tips and the arrow on it call the same method, so a tap on either
 * has the same result.
 */
import { MatchView } from '../../../../src/features/events/arena/MatchView';
import {
  button,
  dim,
  i18n,
  label,
  node,
  panel,
  plate,
  press,
  screen,
  sprite,
  title,
} from '../../kit';

/** A tap shows the next tip. */
const tips = plate(
  'row',
  { size: [560, 210], at: [0, -60], with: press('randomTips') },
  {
    tips: title(28, { text: i18n('UI_UIID_FIGHTMAIN_TIPS'), at: [0, 66], width: 400 }),
    tipContentLabel: label(26, { at: [0, -16], size: [500, 110] }),
    nextBtn: sprite('ui/frame/arrowRight', {
      size: [66, 66],
      at: [236, 62],
      with: press('randomTips'),
    }),
  },
);

/**
 * The parts are stacked closely around the centre: the wait icon ends at 71, the tips reach from
 * 45 to -165, and the button starts at -178.
 */
export default screen(
  { with: MatchView },
  {
    dim: dim(),
    window: panel(
      { size: [640, 600] },
      {
        title: title(40, { text: i18n('UI_ARENA_MATCHING'), at: [0, 240], width: 560 }),
        waitIcon: node(
          { size: [130, 130], at: [0, 136] },
          { spinner: sprite('ui/images/wait', { size: [120, 120] }) },
        ),
        tipBox: tips,
        cancelBtn: button('red', {
          size: [260, 96],
          at: [0, -226],
          text: i18n('UI_NOTIFY_CANCEL'),
          weighty: true,
          click: 'onCancelBtn',
        }),
      },
    ),
  },
);
