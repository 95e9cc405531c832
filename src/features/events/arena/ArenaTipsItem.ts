/*
 * Fills one cell with a picture, a title and a text; the last two arrive as config keys that are
 * turned into strings of the player's language here, and a key without a string leaves its label
 * empty.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';

/** A picture with a text that explains an activity. */
export class ArenaTipsItem extends Component {
  private readonly icon = this.bind('icon', Sprite);
  private readonly title = this.bind('title', Label);
  private readonly textContent = this.bind('textContent', Label);

  static create(parent: Node): ArenaTipsItem {
    return makeCell(ArenaTipsItem, 'ui/prefabs/arena/ArenaTipsItem', parent);
  }

  updateView(picture: string, title: string, text: string): void {
    this.title.text = gameUtil.getI18nConfigString(title) ?? '';
    this.textContent.text = gameUtil.getI18nConfigString(text) ?? '';
    EDataUtil.setActivityTipsSprite(this.icon, picture);
  }
}

register({ ArenaTipsItem });
