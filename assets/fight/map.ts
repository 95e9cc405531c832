import { type ComponentSpec, InputBlocker, Mask, type NodeSpec, use } from '../../engine';
import '../../src/fight/battle';
import { LastSight } from '../../src/fight/looks/LastSight';
import { HelpNote } from '../../src/fight/ui/HelpNote';
import { BelowNotch } from '../../src/ui/BelowNotch';
import {
  button,
  dim,
  fill,
  i18n,
  line,
  node,
  type Props,
  pill,
  plate,
  screen,
  sprite,
  stretched,
  title,
  wood,
} from '../ui/kit';
import { emojiTalk } from './emojiTalk';
import { digits } from './parts';
import { side } from './sides';

/** The layers for units and effects, which share the map's centre. */
const layers = {
  callNode: node(),
  // Bullets circling plants mustn't hide them or the cards.
  bulletNode: node(),
  fighterNode: node(),
  effectNode: node(),
};

/** The controls, above the deck. */
const controls = node(
  { size: [720, 120], edges: { bottom: 126 } },
  {
    selfNameLabel: title(20, { at: [-170, -27], size: [96, 36] }),
    callButton: button(
      'gold',
      { size: [236, 92], at: [0, 2], click: 'onRollPlantHandler' },
      {
        // Gold is invisible on gold.
        shade: pill('', { size: [52, 52], at: [-82, 3] }),
        star: sprite('ui/atlas/fight/energy', { size: [42, 42], at: [-82, 3] }),
        // Something free has no price, so the text can use the whole width.
        words: line(
          { gap: 10, height: 44, at: [28, 3] },
          {
            word: title(32, { text: i18n('UI_FIGHT_CALL'), width: 84 }),
            spCostLabel: digits('NORMAL', 36),
          },
        ),
      },
    ),
    energy: pill(
      'ui/atlas/fight/energy',
      { size: [124, 42], at: [187, 17] },
      { spLabel: digits('NORMAL', 24, { at: [18, 0] }) },
    ),
  },
);

/** Announces rounds and bosses. It is as wide as the widest screen. */
const bannerAt = (y: number) => ({
  tipBgNode: stretched('ui/atlas/fight/banner', { size: [960, 130], at: [0, y], scale: [1, 0] }),
  tipMaskNode: node(
    { size: [720, 0], at: [0, y], with: Mask },
    { tipLabel: title(38, { size: [660, 120] }) },
  ),
});

/**
 * Appears when the server stops answering. `width`: the width of what is in the upper right corner,
 * to the right of it.
 */
export const weakLine = (width: number) => ({
  disconnectNode: sprite('ui/atlas/fight/weakLine', {
    size: [52, 46],
    edges: { right: width + 22, top: 12 },
    active: false,
  }),
});

/** The round's boss, with notes about it. */
export const bossBar = (
  width: number,
  text: Readonly<Record<string, NodeSpec>>,
  props: Props = {},
) => ({
  bossBar: node(
    { size: [720, 66], edges: { left: 0, right: 0, top: 0 }, with: BelowNotch },
    {
      // A finger needs more room than the text.
      bossFlag: node(
        { size: [width, 66], edges: { right: 14, top: 0 }, ...props },
        {
          back: pill('', { size: [width, 42] }),
          ...text,
          bossFlagSprite: sprite('', { size: [56, 56], at: [width / 2 - 27, 0] }),
        },
      ),
      ...weakLine(width),
    },
  ),
});

/** Large enough for the darkness to cover the screen wherever the light is. */
const night = [3600, 3600] as const;
const hole = use(Mask, { _type: 'path', _inverted: true });

/** In the coordinates of the units. */
const lastSight = node(
  { with: LastSight },
  {
    mask: node(
      { size: night, active: false, with: hole },
      { shade: plate('plain', { size: night, color: '#07200d', opacity: 0 }) },
    ),
    guest: sprite('', { opacity: 0 }),
  },
);

/** Shows both players that they have the same deck. The cards are added in the battle. */
const mirror = {
  mirrorNode: node(
    { size: [720, 1280], edges: fill, active: false, with: InputBlocker },
    { dark: dim({ with: [] }) },
  ),
};

/** Covers everything when the connection is lost. */
const outage = {
  disconnectRootNode: {
    ...dim({ active: false }),
    children: {
      disconnectCircleNode: sprite('ui/atlas/fight/spinner'),
      disconnectTipLabel: title(30, { at: [0, -110], text: i18n('UI_BATTLE_DISCONNECT') }),
    },
  },
};

/**
 * What every map has around its sides. `hasEntrances`: bosses appear in front of the banner. The
 * banner is on the line between the sides, unless `bannerY` gives another place without plants.
 */
export function battleMap(
  type: ComponentSpec,
  sides: Readonly<Record<string, NodeSpec>>,
  more: Readonly<Record<string, NodeSpec>>,
  hasEntrances = true,
  bannerY = 48,
): NodeSpec {
  const banner = bannerAt(bannerY);
  return screen(
    { with: [InputBlocker, type] },
    {
      ...sides,
      deckBar: wood({ size: [720, 126] }),
      ...layers,
      ...(hasEntrances && banner),
      topNode: node(),
      controls,
      ...more,
      lastSight,
      shadeNode: dim({ with: [], opacity: 0 }),
      hitFlagNode: node(
        { size: [720, 1280], edges: fill, opacity: 0, active: false },
        { alarm: stretched('ui/atlas/fight/alarm', { size: [720, 1280], edges: fill }) },
      ),
      ...(!hasEntrances && banner),
      ...mirror,
      ...outage,
    },
  );
}

/** Two sides, each with its own lives if they are opponents. */
export const duoMap = (
  type: ComponentSpec,
  opponents: boolean,
  more: Readonly<Record<string, NodeSpec>>,
): NodeSpec =>
  battleMap(
    type,
    {
      targetPanel: side(false, opponents),
      selfPanel: side(true, opponents),
      mapExtSprite: sprite(),
    },
    {
      ...more,
      // Between the paths, or between the shared path and the plants.
      helpNote: pill('ui/atlas/fight/help', {
        ...{ size: [320, 44], at: [0, opponents ? 48 : -50], scale: 0, with: HelpNote },
        text: i18n('UI_FIGHT_HELP'),
      }),
      emojiTalk: emojiTalk(opponents ? 302 : 184),
    },
    opponents,
  );
