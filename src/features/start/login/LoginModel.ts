import { Config } from '../../../Config';
import { BaseModel } from '../../../core/BaseModel';

/** A game server from the server list. */
export interface ServerInfo {
  num: number;
  name: string;
  host: string;
  /** Only the first port counts. */
  ports: number | number[];
  /** 0 while closed for maintenance. */
  state: number;
  /** Shown to players while the server is closed. */
  tip: string;
}

class Model extends BaseModel {
  servers: ServerInfo[] = [];
  /** The chosen server. */
  server: ServerInfo | null = null;
  /** From the game server's last login; needed to return after a lost connection. */
  ticket: string | null = null;

  setServers(servers: ServerInfo[]): void {
    this.servers = servers;
    this.server = servers[0] ?? null;
  }

  /** Whether the account service hasn't accepted the player yet. */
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
