/*
 * Shows one jump row as an icon and a text, with either a button or a note that the place is
 * closed. `bindArgs` stores the row and draws it, and the `Direct_Purchase` event draws the stored
 * row again, since it may change what is open. `jump` closes the plant's window and then goes to
 * the place.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { Row } from '../../../dataEnum/tables';
import { assetsMgr } from '../../../fight';
import { makeCell } from '../../../ui/makeCell';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { JumpModel } from '../../main/jump/JumpModel';
import { PlantEvent } from './PlantEvent';

type Jump = Row<'JumpEData', 'JumpEData'>;

const PREFAB = 'ui/prefabs/plant/PlantSourceItem';

/** A way to get a plant or a gem, with a button that leads there or says what opens that place. */
export class PlantSourceItem extends Component {
  private readonly jumpIcon = this.bind('jumpIcon', Sprite);
  private readonly desc = this.bind('desc', Label);
  private readonly jumpBtn = this.bind('jumpBtn');
  private readonly closed = this.bind('closed', Label);
  private args: Jump | null = null;

  /** The prefab must be loaded. */
  static create(parent?: Node | null): PlantSourceItem {
    return makeCell(PlantSourceItem, PREFAB, parent);
  }

  override onLoad(): void {
    EventMgr.on(PlantEvent.Direct_Purchase, this.updateView, this);
  }

  bindArgs(jump: Jump): void {
    this.args = jump;
    this.updateView();
  }

  jump(): void {
    if (!this.args) return;
    uiManager.close(UIID.UIPlantTip);
    JumpModel.jumpToBid(this.args.bid);
  }

  private updateView(): void {
    const { args } = this;
    // Also covers an event that arrives before `bindArgs`. A row without an icon isn't drawn.
    if (!args?.icon) return;
    EDataUtil.setJumpSpriteFrame(this.jumpIcon, args.icon);
    this.desc.text = gameUtil.getI18nConfigString(args.desc1 ?? '') ?? '';
    const isOpen = JumpModel.canJump(args.bid);
    // During a fight an open place shows neither the button nor the note, because the note depends
    // on `isOpen` alone.
    this.jumpBtn.active = isOpen && !assetsMgr.isFighting();
    this.closed.node.active = !isOpen;
    // If there is no tip, or its key has no text, the general notice is used instead.
    const tip = JumpModel.closedTip(args.bid);
    this.closed.text =
      (tip && gameUtil.getI18nConfigString(tip)) ?? gameUtil.getI18nString(langEnum.UI_NOTIFY_TIP2);
  }
}

register({ PlantSourceItem });
