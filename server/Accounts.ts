import type { GameServer } from './GameServer';
import { Player } from './Player';
import { Ticket } from './Ticket';

interface Account {
  readonly player: Player;
  /** From the account service, for the login on the game server. */
  admission: Ticket;
  /** From the game server's last login, for coming back after a lost line. */
  session: Ticket | null;
}

const FIRST_ID = 10_000_001;

/** All accounts, in memory. Any name is one: there are no passwords. */
export class Accounts {
  /** Names that are refused: one for everybody who wants to see what happens then. */
  readonly barred = new Set(['Weed']);
  private readonly byName = new Map<string, Account>();
  private readonly byId = new Map<string, Account>();

  constructor(private readonly server: GameServer) {}

  /** The account service lets the name in, and makes the account when it is new. */
  admit(name: string): { id: string; ticket: string } {
    const account = this.byName.get(name) ?? this.create(name);
    account.admission = new Ticket();
    return { id: account.player.id, ticket: account.admission.text };
  }

  /** Login on the game server. Only the newest admission counts; older sessions end. */
  login(id: string, ticket: string): { player: Player; ticket: string } | null {
    const account = this.byId.get(id);
    if (!account?.admission.matches(ticket)) return null;
    account.session = new Ticket();
    return { player: account.player, ticket: account.session.text };
  }

  /** Login after a lost line. */
  resume(id: string, ticket: string): Player | null {
    const account = this.byId.get(id);
    return account?.session?.matches(ticket) ? account.player : null;
  }

  player(id: string): Player | undefined {
    return this.byId.get(id)?.player;
  }

  *players(): Iterable<Player> {
    for (const { player } of this.byId.values()) yield player;
  }

  private create(name: string): Account {
    const player = new Player(this.server, String(FIRST_ID + this.byId.size));
    const account = { player, admission: new Ticket(), session: null };
    this.byName.set(name, account);
    this.byId.set(player.id, account);
    return account;
  }
}
