/*
 * Shows a union's logo by its icon id, while whoever holds the cell switches the background
 * through `showBG` and the mark of the chosen logo directly through the public `mark` node.
 */
import { Component, type Node, register, Sprite } from '../../../../engine';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';

/** The logo of a union. `mark` shows on the chosen one. */
export class UnionLogoItemCP extends Component {
  readonly mark = this.bind('mark');
  private readonly icon = this.bind('icon', Sprite);
  private readonly bg = this.bind('bg');

  static create(parent?: Node | null): UnionLogoItemCP {
    return makeCell(UnionLogoItemCP, 'ui/prefabs/union/UnionLogoItem', parent);
  }

  setIcon(id: number): void {
    EDataUtil.setUnionIconSprite(this.icon, id);
  }

  showBG(isShown: boolean): void {
    this.bg.active = isShown;
  }
}

register({ UnionLogoItemCP });
