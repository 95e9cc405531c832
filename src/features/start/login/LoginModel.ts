import { Config } from '../../../Config';
import { BaseModel } from '../../../core/BaseModel';

/** A game server as the server list tells of it. */
export interface ServerInfo {
  num: number;
  name: string;
  host: string;
  /** The first one counts. */
  ports: number | number[];
  /** 0 = closed for maintenance. */
  state: number;
  /** What players read while it is closed. */
  tip: string;
}

class Model extends BaseModel {
  servers: ServerInfo[] = [];
  /** The chosen one. */
  server: ServerInfo | null = null;
  /** Of the game server's last login; a lost line comes back with it. */
  ticket: string | null = null;

  setServers(servers: ServerInfo[]): void {
    this.servers = servers;
    this.server = servers[0] ?? null;
  }

  /** Whether the account service has yet to let the player in. */
  isLoginAccount(): boolean {
    return !Config.Ticket;
  }

  clearData(): void {
    this.servers = [];
    this.server = null;
    this.ticket = null;
  }
}

export const LoginModel = new Model();
