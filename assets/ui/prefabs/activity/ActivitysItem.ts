/*
 * Shows the arena's entry as a picture with a sign, which carries the title and a line about the
 * run or its cost, and a prize on a disc beside it. The lines for playing and for the fee share
 * one position and both start active, so one has to be hidden while the other is on view. The text
 * for no activity overlaps them and starts inactive.
 */
import { ActivitysItem } from '../../../../src/features/events/activity/ActivitysItem';
import { badge, i18n, label, light, line, node, sprite, stretched, title } from '../../kit';

/**
 * The lost heart has the same size and place and comes later, so switching it on covers the full
 * one.
 */
const heart = node(
  { size: [34, 34] },
  {
    heart: sprite('ui/atlas/activity/heart', { size: [34, 34] }),
    lost: sprite('ui/atlas/activity/lostHeart', { size: [34, 34], active: false }),
  },
);

/** The ring of the arena, with a sign showing the state of the run. */
export default node(
  { size: [460, 470], with: ActivitysItem },
  {
    activityNode: node(
      { size: [430, 440] },
      {
        activitySp: sprite('', { size: [460, 370], at: [0, 50] }),
        board: stretched('ui/atlas/activity/sign', { size: [330, 130], at: [0, -130] }),
      },
    ),
    shine: sprite('ui/frame/rays', { size: [210, 210], at: [146, -60], active: false }),
    title: title(42, { width: 280, at: [0, -98] }),
    playing: line(
      { gap: 8, height: 40, at: [0, -146] },
      {
        titlelb: light(22, { color: '#fff3d0', width: 100 }),
        winIcon: sprite('ui/icons/item/4', { size: [30, 30] }),
        winNum: title(28),
        lossNode: line({ gap: 4, height: 34 }, [heart, heart, heart]),
      },
    ),
    fee: line(
      { gap: 8, height: 40, at: [0, -146] },
      {
        costName: light(24, { color: '#fff3d0', text: i18n('UI_PLAYING_COST') }),
        costSp: sprite('', { size: [38, 38] }),
        costNum: title(28),
      },
    ),
    disc: sprite('ui/atlas/activity/disc', { size: [70, 73], at: [146, -62] }),
    prize: sprite('', { size: [46, 46], at: [146, -60] }),
    red: badge('1', { at: [172, -34], active: false }),
    noActivityDesc: label(26, { width: 280, at: [0, -122], active: false }),
    tips: sprite('ui/frame/help', { size: [68, 75], at: [206, -130] }),
  },
);
