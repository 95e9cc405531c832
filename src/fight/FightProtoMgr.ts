import { EventMgr } from '../core/EventMgr';
import { RoleModel } from '../mod/role/RoleModel';
import { ClientSocketType, protoLib } from '../proto/ProtoLib';
import { CS10160, protoRegister, type SC10250, type SC10390 } from '../proto/ProtoMessages';
import { MessageEvent } from '../ui/MessageEvent';
import { GameEvent } from '../util/GameEvent';

/** The line to the battle server. */
export class FightProtoMgr {
  private _ip = '';
  private _port = 0;
  private _ticket: string | null = null;
  private _srvId = 0;

  getTicket(): string | null {
    return this._ticket;
  }

  getSrvId(): number {
    return this._srvId;
  }

  /** Waits for the way into a battle. `manual`: the player asks for it, and hears of a refusal. */
  priorityInit(manual = false): void {
    protoLib.once(10390, this.onRecSC10390, this);
    if (manual) protoLib.once(10250, this.onRecSC10250, this);
  }

  /** Whether the search has begun. */
  onRecSC10250({ code }: SC10250): void {
    if (!protoRegister.isOK(code)) EventMgr.emit(MessageEvent.MESSAGE_CODE, code);
  }

  /** The game server names the battle server. */
  onRecSC10390({ ip, port, ticket, srv_id }: SC10390): void {
    this._ip = ip;
    this._port = port;
    this._ticket = ticket;
    this._srvId = srv_id;
    this.connectSocket();
  }

  /** Connects and logs in; `again` gives up the line that there is. */
  connectSocket(again = false): void {
    protoLib.fightSocketConn(this._ip, this._port, again);
    EventMgr.once(GameEvent.FIGHT_SOCKET_CONN_OPEN, this.login, this);
  }

  private login(): void {
    if (this._ticket === null) return;
    const request = CS10160.of({ id: RoleModel.id, ticket: this._ticket, srv_id: this._srvId });
    protoLib.send(request, ClientSocketType.BATTLE);
  }
}

export const fightProtoMgr = new FightProtoMgr();
