/*
 * Builds the main screen as one tree of nodes driven by a handful of view components. The pages
 * fill the screen, and the chat line, role bar, menu bar and claim effects come after them as
 * further children of the same root. Each part is a constant of its own, joined in the default
 * export. Parts that start inactive, such as the chat line, the purse and the gain, stay out of
 * sight until something switches them on.
 */
import { below, Layout, Mask, use } from '../../../../engine';
import { ClaimPurse } from '../../../../src/features/main/main/ClaimPurse';
import { ClaimShow } from '../../../../src/features/main/main/ClaimShow';
import { MainBar } from '../../../../src/features/main/main/MainBar';
import { MainPages } from '../../../../src/features/main/main/MainPages';
import { MainRoleInfo } from '../../../../src/features/main/main/MainRoleInfo';
import { MainView } from '../../../../src/features/main/main/MainView';
import { ChatMain } from '../../../../src/features/people/chat/ChatMain';
import { UIShowTypes } from '../../../../src/ui/BaseView';
import { BelowNotch } from '../../../../src/ui/BelowNotch';
import { Sparks } from '../../../../src/ui/components/Sparks';
import { NestedPageView } from '../../../../src/ui/lists/NestedPageView';
import {
  count,
  fill,
  node,
  type Props,
  pill,
  plate,
  press,
  screen,
  sprite,
  title,
  wood,
} from '../../kit';
import { player } from '../../player';
import { scenery } from '../../scenery';
import { theme } from '../../theme';
import { currency } from '../../wallet';

/**
 * Shared by the strips and the menus of the bottom bar, so that both rows are laid out by one rule
 * and cells of equal width line up.
 */
const row = use(Layout, { _type: 'row' });

/** Opens the menu of further functions; the badge counts the mails. */
const more = (badgeName: string, edges: Props['edges']) => {
  // Strokes 6 high at 13, 0 and -13 leave gaps of 7 between them.
  const stroke = (y: number) =>
    plate('plain', { size: [34, 6], at: [0, y], color: theme.panel.border });
  // The caller names the badge's node, so the two buttons of the role bar can carry differently
  // named badges. The badge sits near the upper right corner and starts hidden.
  return plate(
    'box',
    { size: [70, 80], edges, with: press('onApplyBtn') },
    {
      upper: stroke(13),
      middle: stroke(0),
      lower: stroke(-13),
      [badgeName]: count('', { at: [31, 28], active: false }),
    },
  );
};

/**
 * The buttons and the currencies are separate halves, each with its own BelowNotch, while
 * MainRoleInfo sits on the node around both.
 */
const role = node(
  { size: [720, 230], edges: { left: 0, right: 0, top: 0 }, with: MainRoleInfo },
  {
    top: node(
      { size: [720, 230], edges: { left: 0, right: 0, top: 0 }, with: BelowNotch },
      {
        player,
        topMenu: more('RedPoint', { right: 14, top: 12 }),
        XYXTopMenu: more('XYXRedPoint', { left: 16, top: 136 }),
      },
    ),
    assets: node(
      { size: [720, 90], edges: { left: 0, right: 0, top: 0 }, with: BelowNotch },
      {
        diamond: currency(1, 98),
        gold: currency(2, 260),
        friendValue: currency(20, 98, { more: false, active: false }),
      },
    ),
  },
);

/**
 * The mark is 150 high and raised by 11, so it reaches from -64 to 86 around the middle. Against a
 * row 128 high its foot is level and its head stands out by 22.
 */
const bottom = wood(
  { with: MainBar },
  {
    strips: node(
      { size: [720, 128], edges: fill, with: row },
      {
        menuBG: node(
          { size: [132, 128], anchor: [0, 0.5], active: false },
          {
            edge: plate('plain', {
              size: [4, 118],
              at: [-2, -5],
              color: theme.wood.edge,
              opacity: 110,
            }),
          },
        ),
      },
    ),
    selectMark: plate('tabOn', { size: [198, 150], at: [0, 11] }),
    bottomMenus: node({ size: [720, 128], edges: fill, with: row }),
  },
);

/** The newest message, between the page and the menu. */
const chatLine = node(
  {
    size: [720, 36],
    // Above the chosen tab.
    edges: { left: 0, right: 0, bottom: 151 },
    with: ChatMain,
    active: false,
  },
  {
    ground: plate('pill', { size: [700, 34], opacity: 160, edges: { left: 10, right: 10 } }),
    mask: node({ size: [672, 34], edges: { left: 24, right: 24 }, with: [Mask] }),
    clickNode: node({ size: [700, 44], edges: { left: 10, right: 10 } }),
  },
);

/**
 * Keeps both pills of the purse the same size; as const preserves the pair of numbers as a tuple.
 */
const wallet = { size: [154, 44], more: true } as const;

/** The template for claimed gains, and the wallet over a window to which they fly. */
const claims = node(
  {},
  {
    purse: node(
      { active: false, with: ClaimPurse },
      {
        ground: plate('chip', { size: [470, 64], color: '#a9652c' }),
        diamond: pill('ui/icons/item/1', wallet),
        gold: pill('ui/icons/item/2', wallet),
      },
    ),
    burst: node(
      { active: false, with: Sparks },
      { spark: sprite('ui/frame/star', { size: [30, 30], active: false }) },
    ),
    gain: node(
      { active: false },
      {
        icon: sprite('', { size: [48, 48] }),
        num: title(18, { at: [0, -26], width: 90 }),
      },
    ),
  },
);

/**
 * MainView and ClaimShow share the root. The page view finds its content by the child's name, so
 * renaming that child means changing below('content') too.
 */
export default screen(
  { with: [use(MainView, { cache: true, showType: UIShowTypes.UIFullScreen }), ClaimShow] },
  {
    scenery: scenery(),
    pages: node(
      { size: [720, 1280], edges: fill, with: MainPages },
      {
        pageView: node(
          {
            size: [720, 1280],
            edges: fill,
            with: [Mask, use(NestedPageView, { _content: below('content') })],
          },
          { content: node({ size: [720, 1280] }) },
        ),
      },
    ),
    chat: chatLine,
    role,
    bottom,
    claims,
  },
);
