import type { AudioClip } from '../platform/AudioClip';
import type { Prefab } from '../prefab/Prefab';
import type { Atlas } from '../visual/Atlas';
import type { Clip } from '../visual/Clip';
import type { Frame, Texture } from '../visual/Frame';
import type { Material } from '../visual/Material';
import type { SkeletonData } from '../visual/Skeleton';
import type { PictureFont } from './PictureIndex';

/** The result type for each kind of asset. JSON is the same parsed object each time. */
export interface AssetTypes {
  prefab: Prefab;
  frame: Frame;
  texture: Texture;
  atlas: Atlas;
  json: unknown;
  text: string;
  audio: AudioClip;
  clip: Clip;
  font: PictureFont;
  material: Material;
  skeleton: SkeletonData;
}

export type AssetKind = keyof AssetTypes;

/** An available asset. Paths have no extension, and one path may have several kinds. */
export interface AssetEntry {
  readonly kind: AssetKind;
  readonly path: string;
  /** The content or a promise of it: a prefab's tree of nodes, a clip's data, JSON as text or as a value. */
  load(): unknown;
  /** Needs no loading and counts as cached from the start. `load` must then return the asset itself. */
  readonly instant?: boolean;
}
