/*
 * Sends the player's union requests to the server and passes the answers on to UnionModel.
 * initListener ties each message number to a handler. Answers that carry a result code change the
 * model only after success, while messages without one go straight into it. Search results are the
 * exception: they skip the model and go out as an event. Windows are closed here too, because only
 * the answer tells whether a request went through.
 */
import { BaseController } from '../../../core/BaseController';
import { EventMgr } from '../../../core/EventMgr';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS15700,
  CS15701,
  CS15702,
  CS15703,
  CS15704,
  CS15705,
  CS15706,
  CS15707,
  CS15708,
  CS15709,
  CS15710,
  CS15711,
  CS15712,
  CS15713,
  CS15714,
  CS15719,
  CS15723,
  CS15724,
  type SC15700,
  type SC15701,
  type SC15702,
  type SC15704,
  type SC15705,
  type SC15706,
  type SC15708,
  type SC15709,
  type SC15710,
  type SC15712,
  type SC15713,
  type SC15714,
  type SC15715,
  type SC15716,
  type SC15717,
  type SC15718,
  type SC15720,
  type SC15721,
  type SC15722,
  type SC15723,
  type SC15724,
} from '../../../proto/ProtoMessages';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { RoleEvent } from '../../account/role/RoleEvent';
import { AdController } from '../../gains/ad/AdController';
import { AdType } from '../../gains/ad/AdEnum';
import { AdModel } from '../../gains/ad/AdModel';
import { claims } from '../../gains/claim/claims';
import { UnionEvent, type UnionPost } from './UnionEnum';
import { UnionModel } from './UnionModel';

/**
 * The messages carry yes and no as numbers: true goes out as 1, false as 0.
 */
const flag = (isSo: boolean) => (isSo ? 1 : 0);

/**
 * The windows to close when the player leaves or changes their union. A window that shows data of
 * one union belongs in here, or it would stay open with the former union's data.
 */
const windows = [
  UIID.UIUnionSearch,
  UIID.UIUnionApplySelf,
  UIID.UIUnionCreate,
  UIID.UIUnionInfo,
  UIID.UIUnionOption,
  UIID.UIUnionApply,
  UIID.UIUnionEdit,
  UIID.UIUnionBuild,
  UIID.UIUnionBuildShop,
  UIID.UIUnionShop,
];

function closeWindows(): void {
  for (const window of windows) if (uiManager.isOpen(window)) uiManager.close(window);
}

/** Exchanges unions with the server. */
class Controller extends BaseController {
  /**
   * The answers 15703, 15707, 15711 and 15719 share onRecvResult, since nothing but their code is
   * used.
   */
  initListener(): void {
    protoLib.on(15700, this.onRecv15700, this);
    protoLib.on(15701, this.onRecv15701, this);
    protoLib.on(15702, this.onRecv15702, this);
    protoLib.on(15703, this.onRecvResult, this);
    protoLib.on(15704, this.onRecv15704, this);
    protoLib.on(15705, this.onRecv15705, this);
    protoLib.on(15706, this.onRecv15706, this);
    protoLib.on(15707, this.onRecvResult, this);
    protoLib.on(15708, this.onRecv15708, this);
    protoLib.on(15709, this.onRecv15709, this);
    protoLib.on(15710, this.onRecv15710, this);
    protoLib.on(15711, this.onRecvResult, this);
    protoLib.on(15712, this.onRecv15712, this);
    protoLib.on(15713, this.onRecv15713, this);
    protoLib.on(15714, this.onRecv15714, this);
    protoLib.on(15715, this.onRecv15715, this);
    protoLib.on(15716, this.onRecv15716, this);
    protoLib.on(15717, this.onRecv15717, this);
    protoLib.on(15718, this.onRecv15718, this);
    protoLib.on(15719, this.onRecvResult, this);
    protoLib.on(15720, this.onRecv15720, this);
    protoLib.on(15721, this.onRecv15721, this);
    protoLib.on(15722, this.onRecv15722, this);
    protoLib.on(15723, this.onRecv15723, this);
    protoLib.on(15724, this.onRecv15724, this);
    EventMgr.on(RoleEvent.READY, this.send15723, this);
    // The ad claim passes no building along, so buildByVideo finds the chosen one in
    // AdModel.unionBuildId, which has to be set beforehand.
    AdController.setClaim(AdType.UnionBuild, () => this.buildByVideo());
  }

  /** Requests unions to join, repeatedly while they are shown. */
  send15700(): void {
    protoLib.send(new CS15700());
  }

  /** Requests the unions that the player has asked to join. */
  send15701(): void {
    protoLib.ask(new CS15701());
  }

  /** Founds a union. */
  send15702(name: string, icon: number, isAudit: boolean, lev_limit: number): void {
    protoLib.order(CS15702.of({ name, icon, is_audit: flag(isAudit), lev_limit }));
  }

  /** Asks to join a union. */
  send15703(id: number): void {
    protoLib.order(CS15703.of({ id }));
  }

  /** Leaves the union. */
  send15704(): void {
    protoLib.order(new CS15704());
  }

  /** Changes a member's post. */
  send15705(id: string, pos: UnionPost): void {
    // The post is a number, such as 1 for Vice_Chairman. The model changes only when the answer
    // brings id and pos back.
    protoLib.order(CS15705.of({ id, pos }));
  }

  /** Removes a member. */
  send15706(id: string): void {
    protoLib.order(CS15706.of({ id }));
  }

  /** Donates to the union. */
  send15707(): void {
    protoLib.order(new CS15707());
  }

  /** Claims the reward of a weekly goal. */
  send15708(id: number): void {
    // Goes through claims, unlike the other orders here, which use protoLib directly.
    claims.order(CS15708.of({ id }));
  }

  /** Searches for unions by name. */
  send15709(name: string): void {
    protoLib.order(CS15709.of({ name }));
  }

  /** Requests the player's union. */
  send15710(): void {
    protoLib.ask(new CS15710());
  }

  /** Answers a request to join. */
  send15711(id: string, agrees: boolean): void {
    protoLib.order(CS15711.of({ is_agree: flag(agrees), id }));
  }

  /** Answers all of them. */
  send15712(agrees: boolean): void {
    // No player is named, so the answer covers the whole list, which onRecv15712 then clears.
    protoLib.order(CS15712.of({ is_agree: flag(agrees) }));
  }

  /** Requests the members. */
  send15713(): void {
    protoLib.send(new CS15713());
  }

  send15714(icon: number, isAudit: boolean, lev_limit: number, desc: string): void {
    // Unlike send15702 this carries a description and no name, so an edit leaves the union's name
    // as it is.
    protoLib.order(CS15714.of({ icon, is_audit: flag(isAudit), lev_limit, desc }));
  }

  /** Withdraws a request to join. */
  send15719(id: number): void {
    protoLib.order(CS15719.of({ id }));
  }

  /** Requests the buildings. */
  send15723(): void {
    protoLib.ask(new CS15723());
  }

  /** Builds once. */
  send15724(id: number): void {
    protoLib.order(CS15724.of({ id }));
  }

  private buildByVideo(): void {
    const { unionBuildId } = AdModel;
    // The id is cleared before the order goes out, so one video leads to one build at most. If no
    // building was chosen, nothing is sent.
    AdModel.unionBuildId = null;
    if (unionBuildId) this.send15724(unionBuildId);
  }

  /** The changes arrive in messages of their own. */
  private onRecvResult({ code }: { readonly code: number }): void {
    this.tellResult(code);
  }

  private onRecv15700({ list }: SC15700): void {
    UnionModel.initUnionList(list);
  }

  private onRecv15701({ list }: SC15701): void {
    UnionModel.initApplyList(list);
  }

  private onRecv15702({ code }: SC15702): void {
    // After a failure the window stays open and keeps what the player has entered.
    if (this.tellResult(code)) uiManager.close(UIID.UIUnionCreate);
  }

  private onRecv15704({ code }: SC15704): void {
    if (!this.tellResult(code)) return;
    UnionModel.exitUnion();
    closeWindows();
  }

  private onRecv15705({ code, id, pos }: SC15705): void {
    // Both values come from the answer, so the handler needn't remember which request it belongs
    // to.
    if (this.tellResult(code)) UnionModel.updatePost(id, pos);
  }

  private onRecv15706({ code, id }: SC15706): void {
    if (this.tellResult(code)) UnionModel.removeMember(id);
  }

  private onRecv15708({ code, id }: SC15708): void {
    if (this.tellResult(code)) UnionModel.targetReach(id);
  }

  private onRecv15709({ code, list }: SC15709): void {
    // The code is told but not used as a condition: listeners get the list in either case, so a
    // search window can react to a failed search too.
    this.tellResult(code);
    EventMgr.emit(UnionEvent.SEARCH_LIST, list);
  }

  /** When the player changes or loses their union, its windows close. */
  private onRecv15710(message: SC15710): void {
    // The former id must be read before initUnion takes in the message, or the new id could be
    // compared with itself. Going from union 7 to union 9 closes the windows; receiving union 7
    // again leaves them open, and so does a first message with no former union.
    const former = UnionModel.getUnion()?.id;
    UnionModel.initUnion(message);
    if (former !== undefined && former !== message.guild.id) closeWindows();
    // The members may have changed while the connection was lost.
    if (UnionModel.inUnion) this.send15713();
  }

  private onRecv15712({ code }: SC15712): void {
    if (this.tellResult(code)) UnionModel.clearUnionApply();
  }

  private onRecv15713(message: SC15713): void {
    UnionModel.initUnionInfo(message);
  }

  private onRecv15714(message: SC15714): void {
    // The model takes the values from the answer and not from the form, and the form closes only
    // after they were accepted.
    if (!this.tellResult(message.code)) return;
    UnionModel.modifyInfo(message);
    uiManager.close(UIID.UIUnionEdit);
  }

  private onRecv15715({ list }: SC15715): void {
    // The ApplyList methods deal with the unions this player has asked to join. The UnionApply
    // methods further down deal with the players who ask to join this player's union.
    UnionModel.addApplyList(list);
  }

  private onRecv15716({ id }: SC15716): void {
    UnionModel.removeApply(id);
  }

  private onRecv15717(message: SC15717): void {
    UnionModel.updateDonate(message);
  }

  private onRecv15718(message: SC15718): void {
    UnionModel.updateTarget(message);
  }

  private onRecv15720({ applies }: SC15720): void {
    UnionModel.addUnionApply(applies);
  }

  private onRecv15721({ ids }: SC15721): void {
    UnionModel.removeUnionApply(ids);
  }

  private onRecv15722(message: SC15722): void {
    UnionModel.updateNum(message);
  }

  private onRecv15723(message: SC15723): void {
    UnionModel.updateUnionBuild(message);
  }

  private onRecv15724({ code }: SC15724): void {
    // Only the code is used, so the model isn't changed here; the state of the buildings comes in
    // with 15723.
    this.succeeded(code);
  }
}

/**
 * The class itself isn't exported, so views and components share this one instance.
 */
export const UnionController = new Controller();
