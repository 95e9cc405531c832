import type { Sprite } from '../../../../engine';
import { assetsMgr } from '../../../fight';
import { EDataUtil } from '../../../util/EDataUtil';

/** A picture of the battle's models, in its own size. Only the last request counts. */
export const showModel = (
  sprite: Sprite,
  id: number | string | undefined,
  done?: () => void,
): void => EDataUtil.setSpriteFrame(sprite, id ? assetsMgr.getModelFrameURL(id) : '', done);
