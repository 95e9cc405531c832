/*
 * Requests the dungeon's state and the players' ranking, and passes the replies to `UnionModel`
 * and `RankModel`, where the views read them. The state is requested once the role is ready and
 * again when the union updates or changes. A state reply whose `time` is later than the stored one
 * also renews the rankings already held.
 */
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS15725,
  CS15726,
  type SC11104,
  type SC15725,
  type SC15726,
} from '../../../proto/ProtoMessages';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RankController } from '../../people/rank/RankController';
import { RankModel } from '../../people/rank/RankModel';
import { UnionEvent } from '../../people/union/UnionEnum';
import { UnionModel } from '../../people/union/UnionModel';
import { UnionDungeonEvent, UnionDungRank } from './UnionDungeonEvent';

/** Exchanges the unions' dungeon with the server. */
class Controller extends BaseController {
  initListener(): void {
    protoLib.on(11104, this.onRecv11104, this);
    protoLib.on(15725, this.onRecv15725, this);
    protoLib.on(15726, this.onRecv15726, this);
    EventMgr.on(RoleEvent.READY, this.send15725, this);
    // Only members have a dungeon.
    EventMgr.on(UnionEvent.UNION_UPDATE, this.send15725, this);
    EventMgr.on(UnionEvent.UNION_CHANGE, this.send15725, this);
  }

  send15725(): void {
    protoLib.ask(new CS15725());
  }

  /** Requests the players' ranking. `RankController` requests that of the unions. */
  send15726(): void {
    protoLib.ask(new CS15726());
  }

  private onRecv11104(message: SC11104): void {
    // Stored before the event goes out, because listeners read the ranking from `RankModel`, not
    // from the event.
    RankModel.unionDungRankU = message;
    EventMgr.emit(UnionDungeonEvent.UNION_DUNGEON_RANK_UPDATE, UnionDungRank.Union);
  }

  private onRecv15725(message: SC15725): void {
    // Taken before the update, so that the check below compares with the earlier state.
    const last = UnionModel.unionDungeon;
    UnionModel.updateUnionDungeon(message);
    // The first reply has nothing to compare with, and an equal `time` means the same week;
    // neither renews the rankings.
    if (last && last.time < message.time) this.renewRanks();
  }

  /** The week has ended: refreshes the rankings seen so far. */
  private renewRanks(): void {
    if (RankModel.unionDungRankU) RankController.send11104();
    if (UnionModel.unionDungRankP) this.send15726();
  }

  private onRecv15726(message: SC15726): void {
    UnionModel.updateUnionDungRankP(message);
  }
}

export const UnionDungeonController = new Controller();
