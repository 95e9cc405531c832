import type { UILayer } from './UILayer';

/** Entry of the view table. Paths are resource paths. */
export interface ViewEntry {
  readonly prefab: string;
  /** Defaults to `Window`. */
  readonly uiLayer?: UILayer;
  /** Prefab of the window frame around the view. */
  readonly parent?: string;
  /** Blocks touches on the views below. Frames always do. */
  readonly preventTouch?: boolean;
  /** Loaded before the view's `init`; a path that ends in "/" is a folder. */
  readonly preloadRes?: readonly string[];
}
