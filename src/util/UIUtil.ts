import { canvas, type Node } from '../../engine';
import { appearance } from './layout/appearance';
import { place } from './layout/place';

const path = (start: string) => (folder: string, name: string) => `${start}/${folder}/${name}`;

/** Help for views: paths of their resources, the places of nodes, looks that change at once. */
export const UIUtil = {
  ...place,
  ...appearance,

  /** The root of the scene. */
  get canvas(): Node | null {
    return canvas;
  },

  /** By so much the top bar moves down below a notch. */
  FringeNum: 50,

  getPrefabPath: path('ui/prefabs'),
  getAtlasImagePath: path('ui/atlas'),
  getIconsImagePath: path('ui/icons'),
  getImagePath: (name: string) => `ui/images/${name}`,

  /** Ends a scroll at the edge that it nearly reached. Changes the given anchor. */
  fixScrollAnchor<T extends { x: number; y: number }>(anchor: T, horizontal = true): T {
    const axis = horizontal ? 'x' : 'y';
    if (anchor[axis] < 0.1) anchor[axis] = 0;
    else if (anchor[axis] > 0.9) anchor[axis] = 1;
    return anchor;
  },
};
