import type { Node } from '../../../../engine';
import { BaseController } from '../../../core/BaseController';
import { protoLib } from '../../../proto/ProtoLib';
import {
  CS10800,
  CS10801,
  CS10802,
  CS10803,
  CS10804,
  CS10806,
  CS10807,
  CS13000,
  CS13001,
  CS13002,
  CS16200,
  CS16201,
  type SC10806,
  type SC10807,
  type SC13000,
  type SC13001,
  type SC13002,
  type SC16200,
  type SC16201,
  type SC16202,
} from '../../../proto/ProtoMessages';
import { claims } from '../../gains/claim/claims';
import { TaskModel } from './TaskModel';

const HOP_MS = 200;

/** Exchanges daily tasks, main tasks and the co-op card chest with the server. */
class Controller extends BaseController {
  initListener(): void {
    protoLib.on(10806, this.onRecv10806, this);
    protoLib.on(10807, this.onRecv10807, this);
    protoLib.on(13000, this.onRecv13000, this);
    protoLib.on(13001, this.onRecv13001, this);
    protoLib.on(13002, this.onRecv13002, this);
    protoLib.on(16200, this.onRecv16200, this);
    protoLib.on(16201, this.onRecv16201, this);
    protoLib.on(16202, this.onRecv16202, this);
  }

  /** Requests the day's record. */
  send13000(): void {
    protoLib.ask(new CS13000());
  }

  /** Claims a daily task. Its reward flies out of `from`. */
  send13001(id: number, from?: Node): void {
    claims.order(CS13001.of({ id }), from);
  }

  /** Opens a box of the day's points. The box hops first. */
  send13002(id: number, from?: Node): void {
    claims.order(CS13002.of({ id }), from, HOP_MS);
  }

  /** Requests the main tasks. */
  send16200(): void {
    protoLib.ask(new CS16200());
  }

  /** Claims the current main task. */
  send16201(task_id: number): void {
    claims.order(CS16201.of({ task_id }));
  }

  /** 10800 to 10804 belong to an older kind of task. */
  send10800(): void {
    protoLib.send(new CS10800());
  }

  send10801(): void {
    protoLib.send(new CS10801());
  }

  send10802(index: number): void {
    protoLib.send(CS10802.of({ index }));
  }

  send10803(id: number): void {
    protoLib.send(CS10803.of({ id }));
  }

  send10804(id: number): void {
    protoLib.send(CS10804.of({ id }));
  }

  send10807(): void {
    protoLib.send(new CS10807());
  }

  /** Opens the chest with the player's cards. */
  send10806(): void {
    protoLib.order(new CS10806());
  }

  private onRecv13000(record: SC13000): void {
    TaskModel.initTask(record);
  }

  private onRecv13001(message: SC13001): void {
    if (this.tellResult(message.code)) TaskModel.updateTask(message);
  }

  private onRecv13002(message: SC13002): void {
    if (this.tellResult(message.code)) TaskModel.updateBox(message);
  }

  private onRecv16200(message: SC16200): void {
    TaskModel.updateMainTasks(message);
  }

  /** The tasks arrive in messages of their own. */
  private onRecv16201({ code }: SC16201): void {
    this.tellResult(code);
  }

  private onRecv16202(message: SC16202): void {
    TaskModel.updateMainTask(message);
  }

  private onRecv10806({ code }: SC10806): void {
    this.tellResult(code);
  }

  /** A refusal only matters to a player without a chest. */
  private onRecv10807({ code, cards, chest_id }: SC10807): void {
    if (TaskModel.cardBoxConfId === 0) this.succeeded(code);
    TaskModel.updateCardBoxNeedNum(cards, chest_id);
  }
}

export const TaskController = new Controller();
