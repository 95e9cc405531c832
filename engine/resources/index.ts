export type { AssetEntry, AssetKind, AssetTypes } from './AssetEntry';
export type { AssetSource } from './AssetSource';
export type { Progress } from './Load';
export { NodePool } from './NodePool';
export type * from './PictureIndex';
export { installPictures } from './pictures';
export { type Done, type FolderDone, resources } from './Resources';
export { installSounds, type SoundIndex } from './sounds';
export { underWay } from './underWay';
