/*
 * Builds the battle maps that have one side and no fixed path. `riskMap` gives the map's component
 * the prefabs in `pieces` and leaves the nodes for edges, paths and arrows empty, with the edges
 * listed before the paths they belong below. The panel, deck and lives sit under
 * `MapRiskTypeNode`, while the top bar and the pause button go to `battleMap` as a separate group.
 * Callers can replace the content of the level pill with `played` and add rows with `more`, which
 * is spread last, so a repeated key there would win.
 */
import { type ComponentClass, type NodeSpec, Prefab, use } from '../../engine';
import type { MapRiskNode } from '../../src/fight/map/MapRiskNode';
import { MapRiskTypeNode } from '../../src/fight/map/MapRiskTypeNode';
import { BelowNotch } from '../../src/ui/BelowNotch';
import { fill, light, line, node, pill, press, sprite, stretched, title } from '../ui/kit';
import { theme } from '../ui/theme';
import { battleMap, weakLine } from './map';
import { corner } from './parts';
import { deck } from './sides';

/**
 * The prefabs in `risk/edge.ts` and `risk/path.ts` make the same call, so a new picture for the
 * way has to be set there too.
 */
const way = (color: string) => stretched('ui/atlas/fight/way', { color });

/** Loaded with the map: without cells, nobody could fight there. */
const pieces = {
  edgePrefab: new Prefab('edge', way(theme.garden.pathEdge)),
  pathPrefab: new Prefab('path', way(theme.garden.path)),
  arrowPrefab: new Prefab('arrow', sprite('ui/atlas/fight/arrow')),
  gridPrefab: new Prefab('cell', sprite('ui/atlas/fight/slot')),
};

/**
 * Fits the 330 wide level pill: the name covers -147 to -17 and the round -5 to 145, both measured
 * from the middle. `MapGuild` passes its own content, because its round has a pill of its own.
 */
const round = {
  levNameLable: title(22, { at: [-82, 0], width: 130 }),
  roundLabel: light(20, { at: [70, 0], width: 150 }),
};

/** Between the top bar and the highest path. */
const ABOVE_FIELD = 512;

/** The name of what is being played, the time left and the boss, with further information below. */
const topBar = (
  played: Readonly<Record<string, NodeSpec>>,
  more: Readonly<Record<string, NodeSpec>>,
) => ({
  topTipsNode: node(
    { size: [720, 130], edges: { left: 0, right: 0, top: 0 }, with: BelowNotch },
    {
      level: pill('', { size: [330, 48], edges: { left: 14, top: 12 } }, played),
      time: pill(
        'ui/atlas/fight/time',
        { size: [240, 48], edges: { right: 14, top: 12 } },
        {
          delTimeLabel: title(22, { at: [-8, 0], width: 130 }),
          bossFlagSprite: sprite('', { size: [56, 56], at: [92, 0] }),
        },
      ),
      ...weakLine(240),
      ...more,
    },
  ),
});

/** A map whose path and cells come with the level. */
export const riskMap = (
  type: ComponentClass<MapRiskNode>,
  played: Readonly<Record<string, NodeSpec>> = round,
  more: Readonly<Record<string, NodeSpec>> = {},
): NodeSpec =>
  battleMap(
    use(type, pieces),
    {
      edgeNode: node(),
      pathNode: node(),
      arrowNode: node(),
      startRootNode: node({}, { startNode: node({}, [sprite('ui/atlas/fight/burrow')]) }),
      endNode: node({}, [sprite('ui/atlas/fight/house')]),
      riskNode: node(
        { size: [720, 1280], edges: fill, with: MapRiskTypeNode },
        {
          panel: node({ size: [720, 1280], edges: fill }),
          twinNode: sprite('ui/atlas/fight/twin', { active: false }),
          aimNode: sprite('ui/atlas/fight/slotOn', { active: false }),
          roleNodes: deck(true),
          tropySprite: sprite('', { size: [38, 38], at: [-234, 0], edges: { bottom: 140 } }),
          lives: pill(
            '',
            { size: [124, 42], at: [-187, 0], edges: { bottom: 182 } },
            {
              hpBgLayout: line({ gap: 2 }),
            },
          ),
        },
      ),
    },
    {
      ...topBar(played, more),
      riskPause: corner('ui/atlas/fight/pause', { left: 12 }, press('pauseOrReuseHandler')),
    },
    true,
    ABOVE_FIELD,
  );
