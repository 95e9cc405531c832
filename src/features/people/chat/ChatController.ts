import { clock } from '../../../../engine';
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { protoLib } from '../../../proto/ProtoLib';
import { CS12010, CS12104, type SC12010, type SC12012 } from '../../../proto/ProtoMessages';
import { MessageEvent } from '../../../ui/MessageEvent';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';

/** Ms between two questions for a profile. */
const PROFILE_PAUSE = 6000;

class Controller extends BaseController {
  private nextProfile = 0;

  initListener(): void {
    protoLib.on(12010, this.onRecv12010, this);
    protoLib.on(12012, this.onRecv12012, this);
  }

  /** A line for everybody, which runs across the screen. */
  private onRecv12012({ msg }: SC12012): void {
    const show = () => EventMgr.emit(MessageEvent.ANNOUNCEMENtT, msg);
    if (uiManager.isOpen(UIID.UIAnnounceMent)) show();
    else uiManager.open(UIID.UIAnnounceMent, show);
  }

  /** Asks for another player's profile. */
  send12010(rid: string): void {
    const wait = this.nextProfile - clock.now;
    if (wait > 0) {
      const seconds = Math.ceil(wait / 1000);
      const text = gameUtil.getI18nString(langEnum.UI_PERSON_INFO_CD, seconds);
      EventMgr.emit(MessageEvent.MESSAGE_TIP, text);
      return;
    }
    this.nextProfile = clock.now + PROFILE_PAUSE;
    protoLib.send(CS12010.of({ rid }));
  }

  /** Invites a player to a battle. */
  send12104(rid: string, battle_type: number): void {
    protoLib.order(CS12104.of({ battle_type, rid }));
  }

  private onRecv12010(profile: SC12010): void {
    uiManager.open(UIID.UIPersonalInfo, profile);
  }
}

export const ChatController = new Controller();
