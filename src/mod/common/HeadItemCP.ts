/*
 * Makes a player's head from a cached prefab and dresses it by what the player wears. `create`
 * returns the attached item at once; `infoData` then chooses the picture and scale, and hands the
 * setting of both sprites to `addLaterCallback`.
 */
import {
  Component,
  instantiate,
  log,
  type Node,
  register,
  resources,
  Sprite,
} from '../../../engine';
import { EDataUtil } from '../../util/EDataUtil';
import { gameUtil } from '../../util/gameUtil';
import { HeadAdornType } from '../headAdorn/HeadAdornEnum';

const PREFAB = 'ui/prefabs/common/HeadItem';

/** A player's head: a face, or the picture that is worn in its place, in its frame. */
export class HeadItemCP extends Component {
  private readonly bgSprite = this.bind('bg', Sprite);
  private readonly iconSprite = this.bind('icon', Sprite);
  private readonly sexSprite = this.bind('sex', Sprite);

  /** The prefab must be loaded. */
  static create(parent?: Node | null, z = 0): HeadItemCP {
    const prefab = resources.cached(PREFAB, 'prefab');
    const item = prefab && instantiate(prefab).getComponent(HeadItemCP);
    if (!item) throw new Error(`${PREFAB} is not loaded`);
    item.node.z = z;
    parent?.addChild(item.node);
    return item;
  }

  /** `adorn` holds what is worn by `HeadAdornType`. */
  infoData(adorn: ReadonlyMap<number, number> | null, sex: number, showSex = true): void {
    const head = adorn?.get(HeadAdornType.head);
    const row = head === undefined ? undefined : EDataUtil.getAdornEData(head);
    // Without a known head nothing is touched: picture, frame and sex sign stay as they were.
    if (!row) {
      log.warn('There is no such head adornment', head);
      return;
    }
    const { bgSprite: frame, iconSprite: icon } = this;
    // A `con` of 0 stands for the ordinary face, chosen by sex: sex 1 gives `ui/icons/face/1` at
    // scale 0.9. Other rows bring their own icon, drawn at 0.75.
    const plain = row.con === 0;
    icon.node.scale = plain ? 0.9 : 0.75;
    const path = plain ? `ui/icons/face/${sex}` : `ui/icons/head/${row.icon}`;
    gameUtil.addLaterCallback(() => EDataUtil.setSpriteFrame(icon, path), icon);
    // The frame is looked up under `chatBox`; with none worn, `undefined` is passed on.
    const worn = adorn?.get(HeadAdornType.chatBox);
    gameUtil.addLaterCallback(() => EDataUtil.setHeadAdornSprite(frame, worn), frame);
    this.node.setSize(frame.node.width, frame.node.height);
    this.sexSprite.node.active = showSex;
  }
}

register({ HeadItemCP });
