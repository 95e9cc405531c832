import type { NodeSpec } from '../../engine';
import { GameLogo } from '../../src/features/start/launcher/GameLogo';
import { Scenery } from '../../src/ui/Scenery';
import { node, sprite } from './kit';

type Place = readonly [x: number, y: number];

const above = { size: [720, 1280], anchor: [0.5, 0] } as const;

const cloud = (at: Place, scale: number, opacity: number) =>
  sprite('ui/images/cloud', { at, scale, opacity });
const mound = (at: Place, scale: number) => sprite('ui/title/mound', { at, scale });
const plant = (name: string, at: Place, size: number) =>
  sprite(`ui/title/${name}`, { at, size: [size, size], anchor: [0.5, 0.04] });

/**
 * The garden at the start of the game. Positions are relative to the middle of its lower edge: on
 * tall screens the sky grows.
 */
export const titleGarden = (): NodeSpec =>
  node(
    { ...above, edges: { left: 0, right: 0, bottom: 0 }, with: Scenery },
    {
      ground: sprite('ui/title/garden', { ...above, size: [960, 1600] }),
      // A mirrored copy continues the lawn behind a home bar.
      below: sprite('ui/title/garden', { ...above, size: [960, 1600], scale: [1, -1] }),
      clouds: node(above, {
        left: cloud([-330, 850], 1.1, 240),
        right: cloud([300, 810], 1, 240),
        high: cloud([170, 1170], 0.7, 150),
        higher: cloud([-260, 1340], 0.6, 140),
      }),
      mounds: node(above, {
        left: mound([-274, 446], 1),
        right: mound([274, 446], 1),
        nearLeft: mound([-174, 356], 1.1),
        nearRight: mound([174, 356], 1.1),
      }),
      plants: node(above, {
        cactus: plant('cactus', [-274, 458], 150),
        tulip: plant('tulip', [274, 458], 150),
        daisy: plant('daisy', [-174, 368], 168),
        pepper: plant('pepper', [178, 366], 164),
        sunny: sprite('fight/model/sunny', { size: [286, 370], at: [0, 317], anchor: [0.5, 0] }),
      }),
      earth: mound([0, 342], 1.34),
    },
  );

/** The game's name, in the middle of the sky. */
export const titleLogo = (): NodeSpec =>
  node(
    { size: [660, 400], edges: { top: 20, bottom: 850 } },
    {
      logo: node(
        { with: GameLogo },
        { en: sprite('ui/title/en'), ch: sprite('ui/title/ch', { active: false }) },
      ),
    },
  );
