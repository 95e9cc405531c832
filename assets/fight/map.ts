import { type ComponentSpec, type NodeSpec, use } from '../../engine';
import '../../src/fight/battle';
import { MapType } from '../../src/fight/enums';
import { MapGridTypeNode } from '../../src/fight/map/MapGridTypeNode';
import { MapPVPTypeNode } from '../../src/fight/map/MapPVPTypeNode';
import { button, type Children, dim, line, node, pill, screen, sprite, title } from '../ui/kit';
import { digits } from './parts';

type Places = readonly (readonly [x: number, y: number])[];

/** Nodes that only mark places. */
export const marks = (places: Places) => places.map((at) => node({ at }));

/** Units and effects stand in these layers, which have the map's middle in common. */
const layers = {
  callNode: node(),
  fighterNode: node(),
  bulletNode: node(),
  effectNode: node(),
  topNode: node(),
};

const outage = {
  disconnectNode: sprite('ui/atlas/fight/time', { at: [320, 0], active: false }),
  disconnectRootNode: dim({ active: false }),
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
      ...layers,
      selfNameLabel: title(22, { at: [-186, -408] }),
      energy: pill(
        'ui/atlas/fight/energy',
        { at: [188, -443], width: 124 },
        { spLabel: digits('NORMAL', 24) },
      ),
      call: button(
        'gold',
        { size: [244, 92], at: [0, -455], click: 'onRollPlantHandler' },
        { spCostLabel: digits('NORMAL', 34) },
      ),
      bossFlagSprite: sprite('', { at: [310, 590], size: [60, 60] }),
      hitFlagNode: dim({ color: '#ff0000', opacity: 0, active: false }),
      tipMaskNode: node({ active: false }, { tipBgNode: node(), tipLabel: title(34) }),
      disconnectNode: outage.disconnectNode,
      disconnectRootNode: {
        ...outage.disconnectRootNode,
        children: {
          disconnectCircleNode: sprite('ui/frame/rays', { size: [120, 120] }),
          disconnectTipLabel: title(30, { at: [0, -110] }),
        },
      },
    },
  );
}

/** From the burrow to the house, as the pictures of the battlefields show them. */
const ways: Record<'own' | 'other' | 'ownShared' | 'otherShared', Places> = {
  own: [
    [-300, -450],
    [-300, -40],
    [300, -40],
    [300, -450],
  ],
  other: [
    [300, 530],
    [300, 120],
    [-300, 120],
    [-300, 530],
  ],
  // Both meet after 500 units, and go on together.
  ownShared: [
    [-300, -452],
    [-300, 48],
    [300, 48],
  ],
  otherShared: [
    [-300, 548],
    [-300, 48],
    [300, 48],
  ],
};

/** The line between both sides. Grounds reach from it to the edges of the screen. */
const middle = 48;

function ground(isOwn: boolean, shared: boolean): Readonly<Record<string, NodeSpec>> {
  const place = { at: [0, middle], anchor: [0.5, isOwn ? 1 : 0] } as const;
  const half = isOwn ? 'down' : 'up';
  const field = 'fight/maps/101/';
  return {
    bgSprite: sprite(`${field}${half}_bg`, place),
    lineSprite: sprite(`${field}${shared ? 'share_' : ''}${half}_line`, place),
  };
}

/** A side with 5 x 3 cells. Its own node stands in the map's middle, so that all places are the map's. */
function side(
  type: typeof MapGridTypeNode,
  isOwn: boolean,
  shared: boolean,
  more: Children = {},
): NodeSpec {
  const { MAP_SELF, MAP_TARGET } = MapType;
  const mapType = isOwn ? MAP_SELF : MAP_TARGET;
  const grid = { mapType, spaceX: -2, spaceY: -5, offsetX: 4, offsetY: 0 };
  const cards = Array.from({ length: 5 }, () => node({ size: [88, 98] }));
  const way = isOwn ? (shared ? 'ownShared' : 'own') : shared ? 'otherShared' : 'other';
  return node(
    { with: use(type, grid) },
    {
      ...ground(isOwn, shared),
      panel: node({ size: [500, 310], at: [0, isOwn ? -252.5 : 349.5] }),
      pathNodes: node({}, marks(ways[way])),
      roleNodes: line({ gap: 16, at: [0, isOwn ? -574 : 600] }, cards),
      ...(more as Readonly<Record<string, NodeSpec>>),
    },
  );
}

const hearts = (isOwn: boolean) => ({
  extRootNode: node({ at: [0, isOwn ? 10 : 70] }),
  hpBgNode: line({ gap: 4, at: isOwn ? [-186, -443] : [-274, 603] }),
});

const name = { targetNameLabel: title(22, { at: [-280, 560] }) };

/** Two sides, with lives of their own when they are opponents. */
export function duoMap(type: ComponentSpec, opponents: boolean): NodeSpec {
  const kind = opponents ? MapPVPTypeNode : MapGridTypeNode;
  return battleMap(type, {
    targetPanel: side(kind, false, !opponents, opponents ? hearts(false) : {}),
    selfPanel: side(kind, true, !opponents, opponents ? hearts(true) : {}),
    ...name,
  });
}
