/*
 * Builds the season screen: a scrolling track between a fixed header and a wooden footer. The
 * header names the free and VIP lanes, shows the remaining time and opens the help, while the
 * footer holds the back and VIP buttons. The rows are IntegralAwardView prefabs filled through
 * `renderHandler`.
 */
import { InputBlocker } from '../../../../engine';
import { IntegralView } from '../../../../src/features/events/integral/IntegralView';
import { BelowNotch } from '../../../../src/ui/BelowNotch';
import { CountdownCP } from '../../../../src/ui/components/CountdownCP';
import { button, i18n, list, node, screen, signButton, title, wood } from '../../kit';
import { seasonGround, seasonHead, seasonLane, seasonTime } from '../../seasonHead';

/**
 * Sets both the header's height and the list's top inset, so the two meet without overlap.
 */
const HEAD = 204;
const FOOT = 128;

/**
 * With 204 above and 128 below, the list is 948 high on a 1280 screen, and its edges let it follow
 * other heights. The gap must stay 0, or the path pieces of neighbouring rows would come apart.
 * The lane positions must match the reward nodes in the rows.
 */
export default screen(
  { with: [IntegralView, InputBlocker] },
  {
    ground: seasonGround,
    listView: list({
      item: 'ui/prefabs/integral/IntegralAwardView',
      render: 'renderHandler',
      gap: 0,
      size: [720, 1280 - HEAD - FOOT],
      edges: { left: 0, right: 0, top: HEAD, bottom: FOOT },
      with: BelowNotch,
    }),
    head: seasonHead(HEAD, {
      title: title(44, { text: i18n('UI_INTEGRAL_VIP1'), at: [0, 160], width: 460 }),
      time: seasonTime({ at: [0, 106] }, CountdownCP),
      helpBtn: signButton('help', { at: [308, 146], click: 'onHelp' }),
      free: seasonLane(-212, 'ui/atlas/season/markDone', 'UI_BOSS_BOX_FREE'),
      vip: seasonLane(226, 'ui/atlas/season/markGold', 'UI_VIP'),
    }),
    foot: wood(
      { size: [720, FOOT] },
      {
        back: signButton('back', { size: [80, 88], at: [-300, 0], click: 'onCloseBtn' }),
        vipNode: node(
          { at: [46, 0] },
          {
            vipBtn: button('gold', {
              size: [560, 96],
              text: i18n('UI_OPEN_VIP'),
              icon: 'ui/atlas/season/vip',
              click: 'onVIPBtn',
            }),
          },
        ),
      },
    ),
  },
);
