/*
 * Draws a face with its background, frame and sex sign from separate pictures, and asks the server
 * for the profile on a tap. The owner creates the cell, fills it with `initItem` and names the
 * account with `setRoleID`. The two calls don't depend on each other, as the id is read at the
 * moment of the tap.
 */
import { Component, type Node, register, Sprite } from '../../../../engine';
import { HeadAdornType } from '../../../dataEnum/HeadAdornType';
import { makeCell } from '../../../ui/makeCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { HeadAdornModel } from '../../account/headAdorn/HeadAdornModel';
import { ChatController } from '../../people/chat/ChatController';

const PREFAB = 'ui/prefabs/common/FaceItem';

type Worn = readonly { readonly type1: number; readonly adorn_id: number }[];

/** Another player's face. A tap requests the profile. */
export class FaceItemCP extends Component {
  private readonly bg = this.bind('bg', Sprite);
  private readonly face = this.bind('face', Sprite);
  private readonly frame = this.bind('frame', Sprite);
  private readonly sex = this.bind('sex', Sprite);
  /** The account shown, as decimal text. */
  private m_id = '';

  static create(parent?: Node | null): FaceItemCP {
    return makeCell(FaceItemCP, PREFAB, parent);
  }

  override start(): void {
    EDataUtil.setHeadAdornSprite(this.bg, 'icon_bg', false);
    UITouchListener.get(this.node).on('end', this.look, this);
  }

  /** Takes the pieces worn, or a face and a frame. */
  initItem(worn: Worn | number, sex: number, frame?: number): void {
    // A bare number becomes a map with a head and no frame, so the lookup of the frame below
    // misses and falls back to `frame`.
    const adorn =
      typeof worn === 'number'
        ? new Map([[HeadAdornType.head as number, worn]])
        : HeadAdornModel.getChatHeadAdornData(worn);
    EDataUtil.setHeadAdornSprite(this.face, adorn.get(HeadAdornType.head));
    // A frame among the pieces worn wins over the parameter. If there is neither, `undefined` is
    // passed on.
    EDataUtil.setHeadAdornSprite(this.frame, adorn.get(HeadAdornType.chatBox) ?? frame);
    // The number becomes part of the picture's name: 1 gives `sex1`.
    EDataUtil.setHeadAdornSprite(this.sex, `sex${sex}`, false);
  }

  setRoleID(id: string): void {
    this.m_id = id;
  }

  private look(): void {
    // An empty id sends nothing, so a cell without an account ignores taps.
    if (this.m_id) ChatController.send12010(this.m_id);
  }
}

register({ FaceItemCP });
