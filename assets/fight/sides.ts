import { type NodeSpec, use } from '../../engine';
import { MapType } from '../../src/fight/enums';
import { MapGridTypeNode } from '../../src/fight/map/MapGridTypeNode';
import { MapPVPTypeNode } from '../../src/fight/map/MapPVPTypeNode';
import { BelowNotch } from '../../src/ui/BelowNotch';
import { fill, line, node, type Props, pill, plate, sprite, title } from '../ui/kit';

type Places = readonly (readonly [x: number, y: number])[];

/** Nodes that only mark positions. */
export const marks = (places: Places) => places.map((at) => node({ at }));

/** From the burrow to the house, as shown in the pictures of the battlefields. */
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
  // The two meet after 500 units and continue together.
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

/** The line between the two sides. Backgrounds extend from it to the edges of the screen. */
const middle = 48;

/**
 * The battlefield's pictures come with the battle. The player's own ground ends in tufts that
 * overlap the other one.
 */
function ground(isOwn: boolean): Readonly<Record<string, NodeSpec>> {
  const anchor = [0.5, isOwn ? 1 : 0] as const;
  return {
    bgSprite: sprite('', { at: [0, isOwn ? middle + 2 : middle - 20], anchor }),
    lineSprite: sprite('', { at: [0, middle], anchor }),
  };
}

/** The cards of a deck, as close to the edge of the screen as its side. */
export const deck = (isOwn: boolean) => {
  const size = isOwn ? ([88, 98] as const) : ([66, 74] as const);
  // The tutorial finds the player's cards by these names.
  const cards = Array.from({ length: 5 }, (_, i) =>
    node({ size, ...(isOwn && { name: `card${i}` }) }),
  );
  const edges = isOwn ? { bottom: 18 } : { top: 62 };
  return line({ gap: isOwn ? 16 : 10, size: [504, size[1]], edges }, cards);
};

/** A player's level, in front of the name. */
const level = (place: Props) =>
  plate('level', { size: [34, 34], ...place }, { levelLabel: title(18, { width: 26 }) });

const hearts = (x = 0) => ({ hpBgNode: line({ gap: 2, at: [x, 0] }) });

/** The player's own information, around the call button. */
const ownBar = {
  lives: pill('', { size: [124, 42], at: [-187, 0], edges: { bottom: 182 } }, hearts()),
  level: level({ at: [-234, 0], edges: { bottom: 142 } }),
};

/** The other player's cards, name and lives. */
const otherBar = (opponents: boolean) => ({
  targetCtrNode: node(
    { size: [720, 140], edges: { left: 0, right: 0, top: 0 }, with: BelowNotch },
    {
      roleNodes: deck(false),
      other: pill(
        '',
        { size: [opponents ? 294 : 176, 42], edges: { left: 14, top: 12 } },
        {
          level: level({ at: [opponents ? -124 : -65, 0] }),
          targetNameLabel: title(22, {
            at: [opponents ? -38 : 18, 0],
            size: [opponents ? 132 : 108, 40],
          }),
          ...(opponents && hearts(90)),
        },
      ),
    },
  ),
});

/** A side with 5 x 3 cells. Its node is as large as the map, to use the same coordinates. */
export function side(isOwn: boolean, opponents: boolean): NodeSpec {
  const mapType = isOwn ? MapType.MAP_SELF : MapType.MAP_TARGET;
  const grid = { mapType, spaceX: -2, spaceY: -5, offsetX: 4, offsetY: 0 };
  const own = opponents ? 'own' : 'ownShared';
  const other = opponents ? 'other' : 'otherShared';
  return node(
    {
      size: [720, 1280],
      edges: fill,
      // Partners share the same lives, which only one side shows.
      with: use(isOwn || opponents ? MapPVPTypeNode : MapGridTypeNode, grid),
    },
    {
      ...ground(isOwn),
      panel: node({ size: [500, 310], at: [0, isOwn ? -252.5 : 349.5] }),
      twinNode: sprite('ui/atlas/fight/twin', { active: false }),
      aimNode: sprite('ui/atlas/fight/slotOn', { active: false }),
      pathNodes: node({}, marks(ways[isOwn ? own : other])),
      ...(isOwn ? { roleNodes: deck(true), ...ownBar } : otherBar(opponents)),
      // Opponents have a flag for each monster on their path.
      extRootNode: node({ size: [opponents ? 500 : 0, 30], at: [0, isOwn ? 20 : 58] }),
    },
  );
}
