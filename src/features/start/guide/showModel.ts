import type { Sprite } from '../../../../engine';
import { assetsMgr } from '../../../fight';
import { EDataUtil } from '../../../util/EDataUtil';

/** Shows a picture of a battle model in its original size. Only the last request counts. */
export const showModel = (
  sprite: Sprite,
  id: number | string | undefined,
  done?: () => void,
): void => EDataUtil.setSpriteFrame(sprite, id ? assetsMgr.getModelFrameURL(id) : '', done);
