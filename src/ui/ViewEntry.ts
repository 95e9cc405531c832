import type { UILayer } from './UILayer';

/** What the view table says about a view. Paths are those of resources. */
export interface ViewEntry {
  readonly prefab: string;
  /** `Window` when absent. */
  readonly uiLayer?: UILayer;
  /** The prefab of the window frame around the view. */
  readonly parent?: string;
  /** Keeps touches from the views below. Frames do so anyway. */
  readonly preventTouch?: boolean;
  /** Loaded before the view's `init`; a path that ends in "/" is a folder. */
  readonly preloadRes?: readonly string[];
}
