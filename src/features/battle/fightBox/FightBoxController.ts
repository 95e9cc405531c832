/*
 * Connects the battle chests to the server: it sends the player's requests and hands the answers
 * to FightBoxModel. Message 16400 replaces the list of slots, 16401 changes one slot, and 16402
 * brings newly won chests. A request changes no slot by itself; the slot follows when the answer
 * arrives.
 */
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { ChestAction } from '../../../dataEnum/ChestEnum';
import { protoLib } from '../../../proto/ProtoLib';
import { CS16401, type SC16400, type SC16401, type SC16402 } from '../../../proto/ProtoMessages';
import { gameUtil } from '../../../util/gameUtil';
import { AdController } from '../../gains/ad/AdController';
import { AdType } from '../../gains/ad/AdEnum';
import { MainEvent } from '../../main/main/MainEvent';
import { FightBoxModel } from './FightBoxModel';

/** The battle chests as the server reports them. Only the server changes their states. */
class Controller extends BaseController {
  initListener(): void {
    protoLib.on(16400, this.onRecv16400, this);
    protoLib.on(16401, this.onRecv16401, this);
    protoLib.on(16402, this.onRecv16402, this);
    // showWon opens nothing while the player can't see it, and the won chests stay in the model.
    // This event and the next give it another chance.
    EventMgr.on(MainEvent.MAIN_FREE, FightBoxModel.showWon, FightBoxModel);
    EventMgr.on(MainEvent.ON_MENU_SELECT, this.onPage, this);
    AdController.setClaim(AdType.FightBox, () => this.claimVideo());
  }

  send16401(id: number, pos: number, opt: ChestAction): void {
    FightBoxModel.note('战斗宝箱请求', { id, pos, opt });
    protoLib.order(CS16401.of({ id, pos, opt }));
  }

  /** Lets a new tier begin first, which is celebrated on the same page. */
  private onPage(): void {
    gameUtil.addLaterCallback(FightBoxModel.showWon, FightBoxModel);
  }

  private claimVideo(): void {
    // The dialog closes when the video starts, but choseData keeps its chest, so the reward still
    // finds its slot.
    const chest = FightBoxModel.choseData?.data;
    if (chest) this.send16401(chest.chest_id, chest.chest_pos, ChestAction.VIDEO);
  }

  private onRecv16400(message: SC16400): void {
    FightBoxModel.note('战斗宝箱', message);
    FightBoxModel.setBoxList(message);
  }

  private onRecv16401(message: SC16401): void {
    FightBoxModel.note('战斗宝箱变动', message);
    // A refused request leaves the slot as it was.
    if (this.succeeded(message.code)) FightBoxModel.boxDataChange(message);
  }

  private onRecv16402(message: SC16402): void {
    FightBoxModel.setPushData(message);
  }
}

export const FightBoxController = new Controller();
