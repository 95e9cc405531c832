/*
 * Sends the ranking requests and routes the replies into RankModel or out as events. The versus
 * and co-op replies go through model methods that store them and emit the update themselves, while
 * the adventure and reward handlers change the model first and then emit. The unions' ranking
 * isn't stored: it travels as the payload of its event.
 */
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS11100,
  CS11101,
  CS11102,
  CS11103,
  CS11104,
  CS11310,
  type SC11100,
  type SC11101,
  type SC11102,
  type SC11103,
  type SC11310,
} from '../../../proto/ProtoMessages';
import { RankType } from '../../../proto/ProtoVO';
import { EDataUtil } from '../../../util/EDataUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { claims } from '../../gains/claim/claims';
import { RankEvent } from './RankEvent';
import { RankModel } from './RankModel';

/** Requests a whole ranking as a single page. */
const pageOf = (type: RankType) => ({
  type,
  page_size: EDataUtil.getRankEData(type)?.page_size ?? 0,
  page_num: 1,
});

class Controller extends BaseController {
  initListener(): void {
    protoLib.on(11100, this.onRecv11100, this);
    protoLib.on(11101, this.onRecv11101, this);
    protoLib.on(11102, this.onRecv11102, this);
    protoLib.on(11103, this.onRecv11103, this);
    protoLib.on(11310, this.onRecv11310, this);
    EventMgr.on(RoleEvent.READY, this.onReady, this);
  }

  /** The versus ranking. */
  send11100(): void {
    // pageOf asks for page 1 with the page size from the ranking's table row, or 0 if there is no
    // such row.
    protoLib.ask(CS11100.of(pageOf(RankType.RANK_AGAINST)));
  }

  /** The season's co-op teams. */
  send11101(): void {
    protoLib.ask(CS11101.of(pageOf(RankType.RANK_COORDINATION)));
  }

  /** The unions. */
  send11102(): void {
    protoLib.ask(CS11102.of(pageOf(RankType.RANK_GUILD)));
  }

  /** The adventure. */
  send11103(): void {
    protoLib.ask(CS11103.of(pageOf(RankType.RANK_RISK)));
  }

  /** The unions' dungeon. */
  send11104(): void {
    protoLib.ask(CS11104.of(pageOf(RankType.RANK_GUILD_SCORE)));
  }

  /** Claims the reward of a co-op season. */
  send11310(): void {
    claims.order(new CS11310());
  }

  private onReady(): void {
    this.send11100();
    this.send11101();
  }

  private onRecv11100(message: SC11100): void {
    RankModel.updateFightData(message);
  }

  private onRecv11101(message: SC11101): void {
    RankModel.updateTeamData(message);
  }

  private onRecv11102(message: SC11102): void {
    // Listeners that need the unions' ranking must take it from this event. Those that read the
    // model, such as RankView, just redraw from what it already holds.
    EventMgr.emit(RankEvent.UPDATE_DATA, message);
  }

  private onRecv11103(message: SC11103): void {
    RankModel.riskLocal = message;
    EventMgr.emit(RankEvent.RANK_RISK_UPDATE);
  }

  private onRecv11310(message: SC11310): void {
    // The model must change before the event goes out, because the red point and RankView answer
    // it by reading getIsGet.
    RankModel.upDateRankReward(message);
    EventMgr.emit(RankEvent.Rank_Red_Data);
  }
}

export const RankController = new Controller();
