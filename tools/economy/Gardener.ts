/*
 * Plays one player's life against a game server of its own, on a clock that is advanced by hand.
 * Each day is split into the visits of the profile, and each visit runs from arrival chores
 * through battles to leaving chores. Nearly everything goes through one helper that performs a
 * deed and then has the diary book its effects. The clock, the client and the counters are shared
 * by all these steps, so their order matters. The result is the diary's story, with one page per
 * day.
 */
import { GameServer } from '../../server/GameServer';
import { ServerClock } from '../../test/game/ServerClock';
import { BattleChests } from './BattleChests';
import { arena, coop, dungeon, nextLevel, versus } from './battles';
import { Client } from './Client';
import * as claims from './claims';
import { Diary, type Story } from './Diary';
import { canUpgrade, chooseDeck, evolve, raiseGems, upgrade } from './garden';
import { friends, union } from './people';
import type { Profile } from './profiles';
import { boxShop, dailyShop, diamondShops, payFor, superBox, unionShop } from './shopping';
import { watchVideo } from './videos';

type Chore = (client: Client) => unknown;

export interface Life {
  readonly profile: Profile;
  /** For the random numbers. */
  readonly seed: number;
}

const MINUTE_MS = 60_000;
const DAY_MS = 1440 * MINUTE_MS;
const VIDEO_MS = 30_000;
const SEASON = 28;

/** What a player does first after entering the game. */
const onArrival: readonly Chore[] = [
  claims.mails,
  claims.loginDays,
  claims.wheel,
  claims.expeditions,
  claims.payersGifts,
  friends,
  union,
  unionShop,
];
/** What a player checks between battles. */
const inBetween: readonly Chore[] = [
  claims.mainTasks,
  claims.dailyTasks,
  claims.medalPass,
  claims.road,
  claims.growthFund,
  claims.cardChests,
  boxShop,
  superBox,
];
const onLeaving: readonly Chore[] = [evolve, raiseGems, dailyShop, diamondShops];

/** The order of battles, repeated. Any that isn't available is replaced by versus. */
const plan = [versus, arena, nextLevel, versus, coop, arena, versus, versus, arena, dungeon];

/** A player who returns every day, claims everything and makes the best of it. */
export class Gardener {
  private readonly clock = new ServerClock();
  private readonly client: Client;
  private readonly chests: BattleChests;
  private readonly diary: Diary;
  private battles = 0;
  private videos = 0;

  /**
   * Seed 1 starts one day on, seed 28 not at all, and seed 30 two days on.
   */
  constructor(private readonly life: Life) {
    // Players start on different days of the season.
    this.clock.advance((life.seed % SEASON) * DAY_MS);
    const server = new GameServer(this.clock, undefined, undefined, {
      isTaught: true,
      undisturbed: true,
    });
    // The server gives midnight in seconds and the clock runs in milliseconds. Days are measured
    // from this point.
    this.clock.advance(1000 * server.midnight - this.clock.now());
    this.client = new Client(server, this.clock, 'gardener');
    this.chests = new BattleChests(this.client);
    // The diary needs the player, whom the client can only provide after entering the game.
    this.client.enter();
    this.diary = new Diary(this.client.player);
    this.client.leave();
  }

  live(): Story {
    for (let day = 0; day < this.life.profile.days; day++) this.spendDay(day);
    return this.diary.story;
  }

  private spendDay(day: number): void {
    const { profile } = this.life;
    const begin = this.clock.now();
    // The allowance is for the whole day, so its visits share it.
    this.videos = profile.videos;
    for (const [i, [at, minutes]] of profile.visits.entries()) {
      this.clock.advance(begin + at * MINUTE_MS - this.clock.now());
      this.client.enter();
      if (i === 0) this.pay(day);
      // After the last visit, the pause lasts until the day ends at minute 1440. A last visit of
      // 20 minutes at minute 1200 leaves a pause of 220.
      const [next = DAY_MS / MINUTE_MS] = profile.visits[i + 1] ?? [];
      this.visit(minutes, next - at - minutes);
      this.client.leave();
    }
    // The page must be turned before the clock moves on, or the state would be that of the next
    // day.
    this.diary.turnPage();
    this.clock.advance(begin + DAY_MS - this.clock.now());
  }

  private pay(day: number): void {
    for (const [product, pause] of Object.entries(this.life.profile.buys ?? {})) {
      // Comparing with 1 instead of 0 allows fractional pauses: 7.5 pays on days 0, 8, 15 and 23.
      if (day % pause < 1) this.do((client) => payFor(client, product), 'payments');
    }
  }

  /** @param pause minutes until the next visit */
  private visit(minutes: number, pause: number): void {
    const end = this.clock.now() + minutes * MINUTE_MS;
    for (const chore of onArrival) this.do(chore);
    this.lookAround();
    // The time is checked only between rounds, so a battle begun just before the end still runs
    // its full length.
    while (this.clock.now() < end) {
      this.fight();
      if (this.videos > 0) this.do((client) => this.watch(client), 'videos');
      this.lookAround();
    }
    for (const chore of onLeaving) this.do(chore);
    this.lookAround();
    this.chests.unlock(60 * pause);
  }

  private fight(): void {
    const { isEven } = this.life.profile;
    // The counter is kept across visits and days, so the plan continues where the last visit
    // stopped.
    const next = plan[this.battles++ % plan.length] ?? versus;
    const act = (battle: typeof versus) => this.do((client) => battle(client, isEven), battle.name);
    if (!act(next)) act(versus);
    this.diary.countBattle();
  }

  private watch(client: Client): void {
    // A video that wasn't shown costs neither time nor allowance.
    if (!watchVideo(client)) return;
    this.videos--;
    client.wait(VIDEO_MS);
  }

  private lookAround(): void {
    for (const chore of inBetween) this.do(chore);
    this.do(() => this.chests.open(), 'battle chests');
    // This has to be asked before upgrading, which spends the gold that the answer depends on.
    const could = canUpgrade(this.client);
    const count = this.do(upgrade);
    this.diary.countUpgrades(count, could);
    if (count > 0) chooseDeck(this.client);
    this.chests.unlock(0);
  }

  /**
   * Functions passed directly are booked under their own names, so renaming one changes the
   * story's keys. Inline arrows need an explicit name.
   */
  private do<T>(chore: (client: Client) => T, name = chore.name): T {
    const result = chore(this.client);
    this.diary.note(name);
    return result;
  }
}
