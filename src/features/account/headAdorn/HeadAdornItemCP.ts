/*
 * Draws one cell in the list of wearable pieces and reports taps on it. The owner of the list
 * fills it with `initData`, again whenever the cell is reused for another piece. A tap emits
 * `CLICK_HEADADORNITEM`, and since the cells listen to that event themselves, the tapped one
 * lights up and the others go dark without knowing of one another.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { AdornCondition, AdornState, HeadAdornType } from '../../../dataEnum/HeadAdornType';
import { makeCell } from '../../../ui/makeCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { UIUtil } from '../../../util/UIUtil';
import { RoleModel } from '../role/RoleModel';
import { HeadAdornController } from './HeadAdornController';
import { HeadAdornEvent } from './HeadAdornEvent';

export interface Piece {
  readonly id: number;
  readonly type: number;
  /** `AdornState` */
  readonly state: number;
}

const { LOCKED, WORN } = AdornState;

/** A face, a frame or a bubble to choose from. */
export class HeadAdornItemCP extends Component {
  private readonly headSprite = this.bind('headSprite', Sprite);
  private readonly bubbleLabel = this.bind('bubbleLabel', Label);
  private readonly base = this.bind('base');
  private readonly redPoint = this.bind('redPoint');
  private readonly higHlight = this.bind('higHlight');
  private piece: Piece | null = null;
  /**
   * Kept beside the piece because `Piece` has no such field and a tap needs it later.
   */
  private isNew = false;

  static create(parent?: Node | null): HeadAdornItemCP {
    return makeCell(HeadAdornItemCP, 'ui/prefabs/headInfo/HeadAdornItem', parent);
  }

  override onLoad(): void {
    EventMgr.on(HeadAdornEvent.CLICK_HEADADORNITEM, this.highlight, this);
    UITouchListener.get(this.node).on('end', this.clickHeadAdornItem, this);
  }

  initData(piece: Piece, isNew: boolean, chosen: boolean): void {
    this.piece = piece;
    this.isNew = isNew;
    const { id, type, state } = piece;
    const row = EDataUtil.getAdornEData(id);
    this.redPoint.active = isNew;
    this.higHlight.active = chosen;
    this.base.active = state === WORN;
    this.bubbleLabel.node.active = type === HeadAdornType.chatBubble;
    // The data holds the colour without its leading `#`.
    if (row?.labelcolor) this.bubbleLabel.node.color = `#${row.labelcolor}`;
    // The face that is available at once is drawn from the player's sex, not from its id.
    if (type === HeadAdornType.head && row?.con === AdornCondition.AT_ONCE) {
      EDataUtil.setChatSpriteFrame(this.headSprite, RoleModel.sex, false);
    } else EDataUtil.setHeadAdornSprite(this.headSprite, id);
    // Called for unlocked pieces too, so that a reused cell can lose its grey.
    UIUtil.setGreys(this.node, state === LOCKED);
  }

  clickHeadAdornItem(): void {
    const { piece } = this;
    if (!piece) return;
    // A piece without the mark sends nothing. The red point stays until the cell is filled again.
    if (this.isNew) HeadAdornController.send12602(piece.id, piece.type);
    EventMgr.emit(HeadAdornEvent.CLICK_HEADADORNITEM, piece);
  }

  private highlight({ id }: Piece): void {
    // A cell that hasn't been filled has no id to match and stays dark.
    this.higHlight.active = id === this.piece?.id;
  }
}

register({ HeadAdornItemCP });
