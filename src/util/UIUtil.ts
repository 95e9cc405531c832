import { canvas, type Node } from '../../engine';
import { appearance } from './layout/appearance';
import { place } from './layout/place';

const path = (start: string) => (folder: string, name: string) => `${start}/${folder}/${name}`;

/** Helpers for views: resource paths, positions of nodes, and changes to how they look. */
export const UIUtil = {
  ...place,
  ...appearance,

  /** The root of the scene. */
  get canvas(): Node | null {
    return canvas;
  },

  /** How far the top bar moves down below a notch. */
  FringeNum: 50,

  getPrefabPath: path('ui/prefabs'),
  getAtlasImagePath: path('ui/atlas'),
  getIconsImagePath: path('ui/icons'),
  getImagePath: (name: string) => `ui/images/${name}`,

  /** If a scroll target is close to an edge, snaps it to that edge. Modifies the given anchor. */
  fixScrollAnchor<T extends { x: number; y: number }>(anchor: T, horizontal = true): T {
    const axis = horizontal ? 'x' : 'y';
    if (anchor[axis] < 0.1) anchor[axis] = 0;
    else if (anchor[axis] > 0.9) anchor[axis] = 1;
    return anchor;
  },
};
