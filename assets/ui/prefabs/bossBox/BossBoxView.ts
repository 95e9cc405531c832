/*
 * Shows the levels of the boss box as a list between a fixed head and foot. The list fills its
 * rows from the BossBoxItem prefab through the view's renderItem, while the head carries the time,
 * the current level and the titles of the two lanes, and the foot the buttons.
 */
import { InputBlocker } from '../../../../engine';
import { BossBoxView } from '../../../../src/features/events/bossBox/BossBoxView';
import { BelowNotch } from '../../../../src/ui/BelowNotch';
import { CountdownCP } from '../../../../src/ui/components/CountdownCP';
import {
  button,
  i18n,
  light,
  list,
  node,
  plate,
  press,
  progress,
  screen,
  signButton,
  sprite,
  stretched,
  title,
  wood,
} from '../../kit';
import { seasonGround, seasonHead, seasonLane, seasonTime } from '../../seasonHead';

/**
 * Used for the head's height and for the list's upper edge, so that the two meet.
 */
const HEAD = 262;
/**
 * Likewise for the foot. At a screen height of 1280 the list gets 1280 - 262 - 128 = 890.
 */
const FOOT = 128;

/**
 * The lanes' x of -212 and 226 repeat those of the prizes in BossBoxItem and have to change with
 * them. The space of 290 after the last row has room for BossCnaf, which takes 250 and a margin of
 * 20. The tip in the foot reaches from -243 to 7, between the back button, which ends at -260, and
 * the buy button, which starts at 16.
 */
export default screen(
  { with: [BossBoxView, InputBlocker] },
  {
    ground: seasonGround,
    listView: list({
      item: 'ui/prefabs/bossBox/BossBoxItem',
      render: 'renderItem',
      gap: 0,
      after: 290,
      size: [720, 1280 - HEAD - FOOT],
      edges: { left: 0, right: 0, top: HEAD, bottom: FOOT },
      with: BelowNotch,
    }),
    head: seasonHead(HEAD, {
      topDesc: title(44, { text: i18n('UI_BOSS_BOX_DESC'), at: [0, 218], width: 460 }),
      time: seasonTime({ at: [0, 164] }, CountdownCP),
      levelSpNode: signButton('help', { at: [308, 206], click: 'showLevelTips' }),
      medal: sprite('ui/atlas/season/medal', { size: [92, 96], at: [-288, 112] }),
      levelLab: title(38, { at: [-288, 115], width: 76 }),
      bar: progress({ size: [570, 40], at: [56, 110], text: '' }),
      genTitle: seasonLane(-212, 'ui/atlas/season/markDone', 'UI_BOSS_BOX_FREE'),
      vipTitle: seasonLane(226, 'ui/atlas/season/markGold', 'UI_BOSS_BOX_VIP'),
    }),
    foot: wood(
      { size: [720, FOOT] },
      {
        closeBtn: signButton('back', { size: [80, 88], at: [-300, 0], click: 'close' }),
        tipNode: plate(
          'pill',
          { size: [250, 92], at: [-118, 0], with: press('scrollTo') },
          {
            icon: node({ at: [-82, 0], scale: 0.62 }),
            desc: light(20, { size: [154, 76], at: [40, 0] }),
          },
        ),
        buyBtn: button('violet', {
          size: [336, 96],
          at: [184, 0],
          text: '',
          icon: 'ui/atlas/season/vip',
          click: 'buyPrivilege',
        }),
        topTips: node(
          { at: [252, 50] },
          {
            bg: stretched('ui/atlas/season/markDone', { size: [188, 46] }),
            label: title(22, { text: i18n('UI_BOSS_BOX_VIP'), width: 166 }),
          },
        ),
      },
    ),
  },
);
