/*
 * Lays out the events' page: two places side by side near the top and a node for further content
 * below them. Both places come from one helper, which puts the caller's extra nodes after the
 * picture and before the sign, so that the ring and the eyes lie on the picture but behind the
 * sign. The component that drives a place comes in through its props.
 */
import { ActivityMain } from '../../../../src/features/events/activity/ActivityMain';
import { RiskPlace } from '../../../../src/features/events/activity/RiskPlace';
import { DungeonPlace } from '../../../../src/features/events/unionDungeon/DungeonPlace';
import {
  i18n,
  light,
  node,
  type Props,
  screen,
  sprite,
  stretched,
  type Text,
  title,
} from '../../kit';

/** A picture with a sign in front of it, and the prize on a disc. */
const place = (picture: string, name: Text, prize: string, props: Props, more = {}) =>
  node(
    { size: [300, 350], ...props },
    {
      picture: sprite(`ui/atlas/activity/${picture}`, { size: [320, 250], at: [0, 40] }),
      ...more,
      board: stretched('ui/atlas/activity/sign', { size: [256, 112], at: [0, -118] }),
      name: title(32, { text: name, width: 210, at: [0, -92] }),
      status: light(21, { width: 220, at: [0, -130], color: '#fff3d0' }),
      shine: sprite('ui/frame/rays', { size: [190, 190], at: [120, -64], active: false }),
      disc: sprite('ui/atlas/activity/disc', { size: [64, 67], at: [120, -66] }),
      prize: sprite(prize, { size: [42, 42], at: [120, -64] }),
    },
  );

/**
 * The places are 300 wide at x -190 and 190, which leaves 80 between them. They end at y 290 - 175
 * = 115, and the content, 470 high around -150, starts at 85. Its size is the same as that of
 * ActivitysItem.
 */
export default screen(
  { with: ActivityMain },
  {
    ground: sprite('ui/images/events/ground', { size: [960, 1600] }),
    activityScrollView: screen(
      {},
      {
        risk: place(
          'mountain',
          i18n('UI_RISK_TITLE'),
          'ui/icons/item/chest4',
          { at: [-190, 290], with: RiskPlace },
          {
            ring: sprite('ui/atlas/season/markGold', { size: [58, 54], at: [-10, 4] }),
            level: title(28, { at: [-10, 4], width: 44 }),
          },
        ),
        dungeon: place(
          'cave',
          i18n('UI_UNION_DUNGEON_NAME'),
          'ui/icons/item/25',
          { at: [190, 290], with: DungeonPlace },
          { eyes: sprite('ui/atlas/activity/eyes', { size: [60, 26], at: [1, -24] }) },
        ),
        content: node({ size: [460, 470], at: [0, -150] }),
      },
    ),
    titel: title(44, { text: i18n('UI_ACTIVITY'), at: [0, 488] }),
  },
);
