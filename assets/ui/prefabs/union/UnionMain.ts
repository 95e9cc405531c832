/*
 * Builds the union screen as two full-size panels, one with unions to join and one with the
 * player's own union and its chat. Buttons in the first name their methods directly, while those
 * in the garden go through `atHome`, which aims at `UnionHome` by its node path. `shade`, `tool`,
 * `spot` and `sign` build the repeated pieces from a place and a few details. The constants are
 * evaluated from top to bottom as the module loads, so each must stand above the constants that
 * use it.
 */
import { Alignment, call, use } from '../../../../engine';
import { UnionTargetType } from '../../../../src/features/people/union/UnionEnum';
import { UnionHome } from '../../../../src/features/people/union/UnionHome';
import { UnionMainCP } from '../../../../src/features/people/union/UnionMainCP';
import { UnionSign } from '../../../../src/features/people/union/UnionSign';
import { foundingPrice } from '../../foundingPrice';
import {
  button,
  fill,
  i18n,
  label,
  light,
  node,
  panel,
  parts,
  plate,
  press,
  sprite,
  stretched,
  title,
} from '../../kit';
import { peopleList } from '../../peopleList';
import { theme } from '../../theme';
import { unionChat } from '../../unionChat';
import { unionGoal } from '../../unionGoal';

/**
 * Taken from `i18n` itself, so a caption that it doesn't accept fails at compile time.
 */
type Name = Parameters<typeof i18n>[0];
/**
 * A fixed pair, so `spot` can unpack it and a place with one or three numbers is rejected.
 */
type Place = readonly [x: number, y: number];

/**
 * A flat shadow with a height of 0.24 of its width, so the hut's 190 gives 45.6. `y` is measured
 * from the middle of the object. `spot` passes 0.42 of its size downwards: a building of 236 has
 * its shadow at -99.12, just above its lower edge at -118.
 */
const shade = (width: number, y: number) =>
  sprite('ui/frame/light', {
    size: [width, width * 0.24],
    at: [0, y],
    color: '#1f4d16',
    opacity: 130,
  });

/** Calls a method of the player's own union. */
const atHome = (method: string) => call(method, { on: 'panel2/home', component: 'UnionHome' });

/** A small square button with a picture. */
const tool = (picture: string, x: number, click: Parameters<typeof press>[0]) =>
  plate(
    'cell',
    { size: [66, 71], at: [x, 0], with: press(click) },
    { icon: sprite(picture, { size: [42, 42] }) },
  );

/** As high as the panel allows. */
const rows = peopleList('union/UnionItem', [640, 540], 0);
/**
 * The spread copies the list, and `with` is then replaced, so `rows.with` has to be passed on or
 * the list would lose its own components. The alignment keeps 98 free at the top, where the head
 * ends at 20 + 70 = 90, and 24 at the bottom. In the panel's 668 that leaves 546 for the list, and
 * the height follows the panel when its edges move.
 */
const offered = { ...rows, with: parts(use(Alignment, { _top: 98, _bottom: 24 }), rows.with) };

/** Unions to join, with the plot for a new one below. */
const offers = node(
  { size: [720, 1280], edges: fill },
  {
    panel: panel(
      { size: [680, 668], edges: { top: 108, bottom: 504 } },
      {
        head: node(
          { size: [628, 70], edges: { top: 20 } },
          {
            heading: label(30, {
              text: i18n('UI_UNION_JOIN'),
              align: 'left',
              at: [-306, 0],
              width: 420,
            }),
            searchNode: tool('ui/atlas/union/search', 198, 'search'),
            applySelfNode: tool('ui/atlas/union/asked', 278, 'applySelf'),
          },
        ),
        listView: offered,
      },
    ),
    plot: node(
      { size: [672, 304], edges: { bottom: 176 } },
      {
        ground: sprite('ui/atlas/union/plot', { size: [672, 304] }),
        glow: sprite('ui/frame/light', { size: [270, 270], at: [-190, 0], color: '#fff6b8' }),
        shade: shade(190, -70),
        hut: sprite('ui/atlas/union/house1', { size: [200, 200], at: [-190, 14] }),
        heading: title(34, { text: i18n('UI_UNION_FOUND_OWN'), width: 350, at: [128, 78] }),
        note: light(22, { text: i18n('UI_UNION_ROOM'), width: 340, at: [128, 36] }),
        createNode: button('gold', {
          size: [350, 107],
          at: [128, -52],
          text: i18n('UI_CREATE'),
          price: foundingPrice,
          click: 'create',
        }),
      },
    ),
  },
);

/** Something in the garden that opens a window. */
const spot = (
  [x, y]: Place,
  size: number,
  picture: string,
  text: Name,
  click: string,
  more: Parameters<typeof node>[1] = {},
) =>
  node(
    { size: [size, size], at: [x, y], with: press(atHome(click)) },
    {
      shade: shade(size, -size * 0.42),
      icon: sprite(picture, { size: [size, size] }),
      label: title(24, { text: i18n(text), width: size + 70, at: [0, -size / 2 - 8] }),
      /** Red points are at its corner. */
      badge: node({ size: [size * 0.7, size * 0.6] }),
      ...more,
    },
  );

/**
 * A small round mark for a member's state. `sign` spreads the result and sets `at` afterwards, so
 * both marks end up in the same place, at [32, 52].
 */
const dot = (picture: string) => sprite(picture, { size: [24, 24], at: [32, 34], z: 1 });

/**
 * A member's sign in the garden, inactive at the start. The head of 72 is scaled by 0.75 to 54, so
 * at height 20 its lower edge is at -7, exactly where the stake of 50 centred at -32 ends. Signs
 * of a pair stand 126 apart, for example at -260 and -134, and the name is 124 wide, so
 * neighbouring names just don't touch.
 */
const sign = (x: number, y: number) =>
  node(
    { size: [72, 112], at: [x, y], active: false, with: UnionSign },
    {
      shade: shade(84, -52),
      stake: sprite('ui/atlas/union/stake', { size: [16, 50], at: [0, -32] }),
      head: node({ size: [72, 72], at: [0, 20], scale: 0.75 }),
      here: { ...dot('ui/atlas/friend/here'), at: [32, 52] },
      away: { ...dot('ui/atlas/union/away'), at: [32, 52] },
      nameLab: title(22, { size: [124, 42], at: [0, -22] }),
    },
  );

/**
 * The house with everything that belongs to the union. Positions are relative to the middle of the
 * upper edge.
 */
const home = node(
  { size: [720, 860], anchor: [0.5, 1], edges: { top: 0 }, with: UnionHome },
  {
    ways: sprite('ui/atlas/union/ways', { size: [720, 230], at: [0, -502] }),
    glow: sprite('ui/frame/light', { size: [400, 400], at: [0, -326], color: '#fff6b8' }),
    topNode: node(
      { size: [640, 112], at: [0, -156] },
      {
        board: stretched('ui/atlas/union/board', { size: [640, 112] }),
        logo: sprite('', { size: [96, 96], at: [-256, 2] }),
        unionName: title(32, { align: 'left', width: 410, at: [-194, 30] }),
        intro: light(21, {
          ...{ align: 'left', width: 410, height: 46 },
          at: [-194, -17],
          color: '#ffe9c4',
        }),
        editNode: tool('ui/atlas/profile/pencil', 264, atHome('edit')),
      },
    ),
    buildNode: spot([0, -328], 236, 'ui/atlas/union/house1', 'UI_UNION_BUILD_BTN_NAME', 'build', {
      level: plate('level', { size: [42, 42], at: [-74, -124] }, { lev: title(24, { width: 34 }) }),
    }),
    shopNode: spot([-248, -366], 144, 'ui/atlas/union/shop', 'UI_SHOP', 'shop'),
    applyNode: spot([254, -372], 126, 'ui/atlas/union/requests', 'UI_UNION_APPLY', 'apply'),
    sign1: sign(-260, -548),
    sign2: sign(-134, -568),
    sign3: sign(150, -568),
    sign4: sign(276, -548),
    infoNode: plate(
      'row',
      { size: [150, 78], at: [8, -580], with: press(atHome('info')) },
      {
        icon: sprite('ui/atlas/union/members', { size: [40, 40], at: [0, 14] }),
        onlineNum: label(18, { width: 136, at: [0, -20] }),
      },
    ),
    goals: panel(
      { size: [680, 240], at: [0, -752] },
      {
        heading: label(24, {
          text: i18n('UI_UNION_TARGET'),
          align: 'left',
          at: [-312, 84],
          width: 300,
        }),
        targetReset: label(20, {
          text: i18n('UI_UNION_TARGET_RESET_DESC'),
          align: 'right',
          at: [312, 84],
          width: 280,
          color: theme.secondText,
        }),
        wins: unionGoal(UnionTargetType.Arena_Win, 'ui/atlas/union/wins', -164),
        rounds: unionGoal(UnionTargetType.Team_Bout, 'ui/atlas/union/rounds', 164),
      },
    ),
  },
);

/**
 * `atHome` finds its target by the path `panel2/home`, so these two keys are part of every garden
 * button's click: with either renamed, the path would no longer lead to `UnionHome`. The second
 * panel is inactive at the start, which leaves the offers as the first view.
 */
export default node(
  { size: [720, 1280], edges: fill, with: UnionMainCP },
  {
    panel1: offers,
    panel2: node({ size: [720, 1280], edges: fill, active: false }, { home, chat: unionChat }),
  },
);
