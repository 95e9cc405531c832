import { Component, log, type Node, register, Sprite } from '../../../../engine';
import { AdornCondition, HeadAdornType } from '../../../dataEnum/HeadAdornType';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';

const PREFAB = 'ui/prefabs/common/HeadItem';

/** A player's head in its frame: a face, or the picture worn instead. */
export class HeadItemCP extends Component {
  private readonly bgSprite = this.bind('bg', Sprite);
  private readonly iconSprite = this.bind('icon', Sprite);
  private readonly sexSprite = this.bind('sex', Sprite);
  private showPictures = (): void => {};
  private isUsed = false;

  static create(parent?: Node | null, z = 0): HeadItemCP {
    return makeCell(HeadItemCP, PREFAB, parent, z);
  }

  /** `adorn` holds the pieces worn, by `HeadAdornType`. */
  infoData(adorn: ReadonlyMap<number, number> | null, sex: number, showSex = true): void {
    const head = adorn?.get(HeadAdornType.head);
    const row = head === undefined ? undefined : EDataUtil.getAdornEData(head);
    if (!row) {
      log.warn('headData: there is no such head adornment', head);
      return;
    }
    const { bgSprite: frame, iconSprite: icon } = this;
    const plain = row.con === AdornCondition.AT_ONCE;
    icon.node.scale = plain ? 0.9 : 0.75;
    this.showPictures = () => {
      this.isUsed = true;
      if (plain) EDataUtil.setChatSpriteFrame(icon, sex, false);
      else EDataUtil.setHeadAdornSprite(icon, head);
      EDataUtil.setHeadAdornSprite(frame, adorn?.get(HeadAdornType.chatBox));
    };
    if (this.isUsed) {
      // Somebody else's face must not stay until this one has loaded.
      icon.frame = null;
      this.showPictures();
    }
    // Lists are often filled twice in a row: a call that is already queued shows the latest pictures.
    else if (!gameUtil.awaitsFor(this)) gameUtil.addLaterCallback(() => this.showPictures(), this);
    this.node.setSize(frame.node.width, frame.node.height);
    this.sexSprite.node.active = showSex;
  }
}

register({ HeadItemCP });
