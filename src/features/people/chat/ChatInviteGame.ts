/*
 * Shows one invitation at a time and sends the player's answer to RoomController. Opening fills
 * the window and starts a timer for the invitation's end. An answer or the end of that time leads
 * to giveWay, which closes the window and asks RoomController for the next one.
 */
import { clock, Label, register } from '../../../../engine';
import { ChatMsgType } from '../../../dataEnum/ChatEnum';
import { BaseView } from '../../../ui/BaseView';
import { HeadAdornModel } from '../../account/headAdorn/HeadAdornModel';
import { HeadItemCP } from '../../common/components/HeadItemCP';
import { DeckCards } from '../rank/DeckCards';
import type { Invitation } from './ChatModel';
import { invitationText, RoomController } from './RoomController';

const HEAD_SCALE = 1.3;
/** It opens by itself, with its buttons over those for battles: a tap any sooner was meant for them. */
const UNSEEN_MS = 500;

/** An invitation to fight with or against somebody. */
export class ChatInviteGame extends BaseView {
  private readonly pveType = this.bind('pveType');
  private readonly pvpType = this.bind('pvpType');
  private readonly battleTitle = this.bind('battleTitle', Label);
  private readonly items = this.bind('items', DeckCards);
  private readonly headContent = this.bind('headContent');
  private headItem: HeadItemCP | null = null;
  private invitation: Invitation | null = null;
  private shownAt = 0;

  override onOpen(_previous: number, invitation: Invitation): void {
    this.invitation = invitation;
    this.shownAt = clock.now;
    // Both times are in ms while the timer takes seconds: an end 15000 ms ahead gives 15.
    this.scheduleOnce(this.giveWay, (invitation.end - clock.now) / 1000);
    const { battle_type, face_id, plant_bids, sex = 0 } = invitation;
    const isTeam = battle_type === ChatMsgType.Team;
    this.pveType.active = isTeam;
    this.pvpType.active = !isTeam;
    this.battleTitle.text = invitationText(invitation);
    // The head is kept when the window opens again, and infoData below gives it the new look.
    this.headItem ??= HeadItemCP.create(this.headContent);
    this.headItem.node.scale = HEAD_SCALE;
    this.headItem.infoData(HeadAdornModel.getChatHeadAdornData(face_id), sex);
    this.items.show(plant_bids.map((bids) => ({ bids })));
  }

  OnDefine(): void {
    // The options sent to the server are 0 from this button and 1 from OnCancel.
    this.answer(0);
  }

  OnCancel(): void {
    this.answer(1);
  }

  private answer(option: 0 | 1): void {
    // The tap is dropped without an answer, and the window stays open: 499 ms after opening it is
    // ignored, at 500 ms it counts.
    if (clock.now - this.shownAt < UNSEEN_MS) return;
    const { invitation } = this;
    if (invitation) RoomController.send12106(option, invitation.rid, invitation.battle_type);
    this.giveWay();
  }

  /** Makes way for the next invitation. */
  private giveWay(): void {
    // Closing comes first, since the next invitation may need this same window.
    this.close();
    RoomController.showInvitation();
  }
}

register({ ChatInviteGame });
