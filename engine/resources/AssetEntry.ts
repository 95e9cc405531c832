import type { AudioClip } from '../platform/AudioClip';
import type { Prefab } from '../prefab/Prefab';
import type { Atlas } from '../visual/Atlas';
import type { Clip } from '../visual/Clip';
import type { Frame, Texture } from '../visual/Frame';
import type { Material } from '../visual/Material';
import type { SkeletonData } from '../visual/Skeleton';
import type { PictureFont } from './PictureIndex';

/** What a load of each kind gives. JSON is the same parsed object each time. */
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

/** An asset that can be had. Paths have no extension, and one path may hold several kinds. */
export interface AssetEntry {
  readonly kind: AssetKind;
  readonly path: string;
  /** The content or a promise of it: a prefab's tree of nodes, a clip's data, JSON as text or value. */
  load(): unknown;
  /** Needs no loading: answered from the cache from the start. `load` must then give the asset itself. */
  readonly instant?: boolean;
}
