import type { ComponentSpec, NodeSpec } from '../../engine';
import '../../src/fight/battle';
import { button, dim, fill, node, pill, screen, sprite, stretched, title, wood } from '../ui/kit';
import { digits } from './parts';
import { side } from './sides';

/** Units and effects stand in these layers, which have the map's middle in common. */
const layers = {
  callNode: node(),
  fighterNode: node(),
  bulletNode: node(),
  effectNode: node(),
  topNode: node(),
};

/** What the player touches, above the deck. */
const controls = node(
  { size: [720, 120], edges: { bottom: 126 } },
  {
    selfNameLabel: title(20, { at: [-187, 46], width: 130 }),
    call: button(
      'gold',
      { size: [236, 92], at: [0, 2], click: 'onRollPlantHandler' },
      {
        star: sprite('ui/atlas/fight/energy', { size: [56, 56], at: [-58, 2] }),
        spCostLabel: digits('NORMAL', 38, { at: [30, 2] }),
      },
    ),
    energy: pill(
      'ui/atlas/fight/energy',
      { size: [124, 42], at: [187, 11] },
      { spLabel: digits('NORMAL', 24, { at: [18, 0] }) },
    ),
  },
);

/** Comes over everything when the line is cut. */
const outage = {
  disconnectNode: sprite('ui/atlas/fight/weakLine', {
    edges: { right: 16, top: 70 },
    active: false,
  }),
  disconnectRootNode: {
    ...dim({ active: false }),
    children: {
      disconnectCircleNode: sprite('ui/atlas/fight/spinner'),
      disconnectTipLabel: title(30, { at: [0, -110] }),
    },
  },
};

/** What every map has around its sides. */
export function battleMap(
  type: ComponentSpec,
  sides: Readonly<Record<string, NodeSpec>>,
): NodeSpec {
  return screen(
    { with: type },
    {
      ...sides,
      deckBar: wood({ size: [720, 126] }),
      ...layers,
      controls,
      bossFlagSprite: sprite('', { size: [64, 64], edges: { right: 18, top: 8 } }),
      hitFlagNode: node(
        { size: [720, 1280], edges: fill, opacity: 0, active: false },
        { alarm: stretched('ui/atlas/fight/alarm', { size: [720, 1280], edges: fill }) },
      ),
      tipMaskNode: node(
        { size: [720, 110], at: [0, 48], active: false },
        {
          tipBgNode: stretched('ui/atlas/fight/banner', { size: [720, 110] }),
          tipLabel: title(38, { width: 660 }),
        },
      ),
      ...outage,
    },
  );
}

/** Two sides, with lives of their own when they are opponents. */
export const duoMap = (type: ComponentSpec, opponents: boolean): NodeSpec =>
  battleMap(type, { targetPanel: side(false, opponents), selfPanel: side(true, opponents) });
