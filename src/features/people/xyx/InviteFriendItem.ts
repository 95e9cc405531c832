/*
 * Shows one invitation reward: progress, items, and either an invite button, a claim button or a
 * done sign. updateArg picks the table row, and later model events redraw only the state. Claiming
 * sends the request; the buttons change once the model has the new status.
 */
import { Button, Component, Label, ProgressBar, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RewardRow } from '../../common/components/RewardRow';
import { XYXController } from './XYXController';
import { XYXEvent } from './XYXEvent';
import { InviteStatus, XYXModel } from './XYXModel';

/** The reward for this many invited friends. */
export class InviteFriendItem extends Component {
  private readonly desc = this.bind('desc', Label);
  private readonly pro = this.bind('pro', ProgressBar);
  private readonly proLabel = this.bind('pro/label', Label);
  private readonly items = this.bind('items', RewardRow);
  private readonly inviteBtn = this.bind('inviteBtn', Button);
  private readonly claimBtn = this.bind('claimBtn', Button);
  private readonly doneNode = this.bind('doneNode');
  private _key = 0;

  override onLoad(): void {
    EventMgr.on(XYXEvent.INVITE_DATA_UPDATE, this.updateStatus, this);
    EventMgr.on(XYXEvent.INVITE_STATUS_UPDATE, this.updateStatus, this);
  }

  updateArg(key: number): void {
    const row = EDataUtil.getWXInviteEData(key);
    // A cell given the same key again is left alone, since the events keep its status fresh.
    if (!row || key === this._key) return;
    this._key = key;
    this.desc.text = gameUtil.getI18nString(langEnum.UI_INVITE_FRIEND_FMT, row.num);
    this.items.show(row.items);
    this.updateStatus();
  }

  invite(): void {
    XYXController.inviteFriend();
  }

  claim(): void {
    XYXController.send11308(this._key);
  }

  /**
   * The data event carries no id, so the default makes every item redraw; the status event names
   * one reward, and items with another key ignore it.
   */
  private updateStatus(id = this._key): void {
    const row = EDataUtil.getWXInviteEData(this._key);
    if (!row || id !== this._key) return;
    // Capped at the goal: 7 friends for a goal of 5 show as 5/5 with a full bar.
    const friends = Math.min(XYXModel.inivteData?.num ?? 0, row.num);
    this.pro.progress = friends / row.num;
    this.proLabel.text = `${friends}/${row.num}`;
    // A reward that the server's data doesn't list counts as not reached, so the invite button
    // shows.
    const status = XYXModel.getInviteItem(id)?.status ?? InviteStatus.NOT_REACHED;
    this.inviteBtn.node.active = status === InviteStatus.NOT_REACHED;
    this.claimBtn.node.active = status === InviteStatus.CLAIM;
    this.doneNode.active = status === InviteStatus.CLAIMED;
  }
}

register({ InviteFriendItem });
