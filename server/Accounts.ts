import type { GameServer } from './GameServer';
import { Player } from './Player';

const FIRST_ID = 10_000_001;

const inSmallLetters = (name: string) => name.toLowerCase();
/** Phones capitalise the first letter and add a space at the end. */
const asTyped = (account: string) => inSmallLetters(account.trim());

/** All accounts. Any name is valid: there are no passwords. */
export class Accounts {
  /** Refused names: one, so that anybody can see what happens then. */
  readonly barred = new Set(['Weed']);
  /** By login name. */
  private readonly byAccount = new Map<string, Player>();
  /** By login name as a phone might type it. Of names that differ only in that, the first. */
  private readonly byTyped = new Map<string, Player>();
  private readonly byId = new Map<string, Player>();
  /** By public name, in lower case. */
  private readonly byName = new Map<string, Player>();

  constructor(private readonly server: GameServer) {
    for (const player of Player.all(server)) this.add(player);
  }

  /** The account meant by what somebody has typed. An exact match takes precedence. */
  meantBy(typed: string): string {
    if (this.byAccount.has(typed)) return typed;
    return this.byTyped.get(asTyped(typed))?.account ?? typed.trim();
  }

  /** Admits the name on behalf of the account service, creating a new account if necessary. */
  admit(name: string, readsChinese = false): { id: string; ticket: string } {
    const player = this.byAccount.get(name) ?? this.create(name);
    player.readsChinese = readsChinese;
    player.changed();
    return { id: player.id, ticket: player.admission.renew() };
  }

  /** Logs in on the game server. Only the latest admission counts; older sessions end. */
  login(id: string, ticket: string): { player: Player; ticket: string } | null {
    const player = this.byId.get(id);
    if (!player?.admission.matches(ticket)) return null;
    player.changed();
    return { player, ticket: player.session.renew() };
  }

  /** Logs in again after a lost connection. */
  resume(id: string, ticket: string): Player | null {
    const player = this.byId.get(id);
    return player?.session.matches(ticket) ? player : null;
  }

  player(id: string): Player | undefined {
    return this.byId.get(id);
  }

  /** The player with this name, regardless of case. */
  named(name: string): Player | undefined {
    return this.byName.get(inSmallLetters(name));
  }

  rename(player: Player, name: string): void {
    if (this.named(player.name) === player) this.byName.delete(inSmallLetters(player.name));
    player.name = name;
    this.byName.set(inSmallLetters(name), player);
  }

  players(): Iterable<Player> {
    return this.byId.values();
  }

  /** Without a name, nobody can log in to the account. */
  create(name: string): Player {
    return this.add(new Player(this.server, String(FIRST_ID + this.byId.size), name));
  }

  private add(player: Player): Player {
    const { account } = player;
    if (account) {
      this.byAccount.set(account, player);
      if (!this.byTyped.has(asTyped(account))) this.byTyped.set(asTyped(account), player);
    }
    if (player.name) this.byName.set(inSmallLetters(player.name), player);
    this.byId.set(player.id, player);
    return player;
  }
}
