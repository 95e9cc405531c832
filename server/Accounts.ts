import type { GameServer } from './GameServer';
import { Player } from './Player';

const FIRST_ID = 10_000_001;

/** All accounts. Any name is one: there are no passwords. */
export class Accounts {
  /** Names that are refused: one for everybody who wants to see what happens then. */
  readonly barred = new Set(['Weed']);
  private readonly byName = new Map<string, Player>();
  private readonly byId = new Map<string, Player>();

  constructor(private readonly server: GameServer) {
    for (const player of Player.all(server)) this.add(player);
  }

  /** The account service lets the name in, and makes the account when it is new. */
  admit(name: string): { id: string; ticket: string } {
    const player = this.byName.get(name) ?? this.create(name);
    player.changed();
    return { id: player.id, ticket: player.admission.renew() };
  }

  /** Login on the game server. Only the newest admission counts; older sessions end. */
  login(id: string, ticket: string): { player: Player; ticket: string } | null {
    const player = this.byId.get(id);
    if (!player?.admission.matches(ticket)) return null;
    player.changed();
    return { player, ticket: player.session.renew() };
  }

  /** Login after a lost line. */
  resume(id: string, ticket: string): Player | null {
    const player = this.byId.get(id);
    return player?.session.matches(ticket) ? player : null;
  }

  player(id: string): Player | undefined {
    return this.byId.get(id);
  }

  players(): Iterable<Player> {
    return this.byId.values();
  }

  /** Without a name it is an account to which nobody can log in. */
  create(name: string): Player {
    return this.add(new Player(this.server, String(FIRST_ID + this.byId.size), name));
  }

  private add(player: Player): Player {
    if (player.account) this.byName.set(player.account, player);
    this.byId.set(player.id, player);
    return player;
  }
}
