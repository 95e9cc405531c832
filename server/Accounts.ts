import { Allowance } from './Allowance';
import type { GameServer } from './GameServer';
import { Player } from './Player';

const FIRST_ID = 10_000_001;

/** So many accounts can be made at one address at once, and one more a minute. */
const NEWCOMERS = 100;
const PER_SECOND = 1 / 60;

const inSmallLetters = (name: string) => name.toLowerCase();
/** Phones begin with a capital what is typed, and put a space behind it. */
const asTyped = (account: string) => inSmallLetters(account.trim());

/** All accounts. Any name is one: there are no passwords. */
export class Accounts {
  /** Names that are refused: one for everybody who wants to see what happens then. */
  readonly barred = new Set(['Weed']);
  /** By the name that logs in. */
  private readonly byAccount = new Map<string, Player>();
  /** The same as somebody might type it, the first of those who differ in that only. */
  private readonly byTyped = new Map<string, Player>();
  private readonly byId = new Map<string, Player>();
  /** By the name that others see, in small letters. */
  private readonly byName = new Map<string, Player>();
  private readonly newcomers = new Map<string, Allowance>();

  constructor(private readonly server: GameServer) {
    for (const player of Player.all(server)) this.add(player);
  }

  /** The account that is meant by what somebody has typed: if there is none that is written just so. */
  meantBy(typed: string): string {
    if (this.byAccount.has(typed)) return typed;
    return this.byTyped.get(asTyped(typed))?.account ?? typed.trim();
  }

  /** Whether the name is known, or one more account may be made at this address: then that counts. */
  mayEnter(name: string, address: string): boolean {
    if (this.byAccount.has(name)) return true;
    const allowance = this.newcomers.get(address) ?? new Allowance(NEWCOMERS, PER_SECOND);
    this.newcomers.set(address, allowance);
    return allowance.take(1, this.server.time.now());
  }

  /** The account service lets the name in, and makes the account when it is new. */
  admit(name: string, readsChinese = false): { id: string; ticket: string } {
    const player = this.byAccount.get(name) ?? this.create(name);
    player.readsChinese = readsChinese;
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

  /** Whoever is called so, in small letters or capitals. */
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

  /** Without a name it is an account to which nobody can log in. */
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
