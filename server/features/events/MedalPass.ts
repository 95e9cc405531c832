import { ScreenRewardEData } from '../../../assets/data/seasons';
import { CliModIndex } from '../../../src/dataEnum/ModEDataEnum';
import type { Item, SC16300 } from '../../../src/proto/ProtoMessages';
import { Code } from '../../Code';
import type { Player } from '../../Player';
import { dayOf, keptFor } from '../../periods';
import type { Rewards } from '../../rewards';
import { DAY } from '../../time';
import { isOpen } from '../../unlocks';
import { sendMail } from '../main/email';
import { statusFor } from './claims';
import { sendUnclaimed } from './unclaimed';

type LevelRecord = Item<SC16300, 'medal_list'>;

/** See `BossBoxType`. */
const [FREE, PRIVILEGED] = [0, 1];
const LANES = [FREE, PRIVILEGED];

/** One table of levels is used for all seasons. */
export const ROUND = 1;
const levels = ScreenRewardEData.ScreenRewardBossChestEData?.[ROUND] ?? [];
const numbers = levels.map(({ lev }) => lev).slice(1);
const medalsFor = (level: number) => levels[level]?.medal_require ?? 0;

const prizes = (lane: number, level: number): Rewards =>
  levels[level]?.[lane === FREE ? 'reward' : 'privilege_reward'] ?? [];

/** Days between levels for players without the privilege. */
const PACE = 0.6;
const opensOn = (level: number) => Math.ceil(PACE * level);

const vault = ScreenRewardEData.ScreenRewardStaticEData;

const bookOf = keptFor(
  'season',
  'medalPass',
  ({ assets }) => ({
    /** The player's medals when the season began. */
    before: assets.boss_medal,
    /** The medals that came with bought levels. */
    bought: 0,
    /** Bought levels, whose rewards are available at once. */
    opened: new Set<number>(),
    hasPrivilege: false,
    /** Levels by lane. */
    claims: [new Set<number>(), new Set<number>()],
  }),
  (player, { before, bought, hasPrivilege, claims }) => {
    const medals = player.assets.boss_medal - before + bought;
    const lanes = hasPrivilege ? LANES : [FREE];
    const reached = numbers.filter((level) => medals >= medalsFor(level));
    const rewards = lanes.flatMap((lane) =>
      reached.filter((level) => !claims[lane]?.has(level)).flatMap((level) => prizes(lane, level)),
    );
    const hasPass = isOpen(player, CliModIndex.BOSS_MEDAL_SEASON);
    if (hasPass) sendUnclaimed(player, { ch: '皇家令牌', en: 'Royal medals' }, rewards, 'season');
    if (hasPrivilege) payVault(player, medals);
  },
);

/** Pays for medals beyond the last level. */
function payVault(player: Player, medals: number): void {
  const [step, [item, amount]] = vault?.boss_chest_reward ?? [1, [0, 0]];
  const steps = Math.floor((medals - (levels.at(-1)?.medal_require ?? 0)) / step);
  const count = Math.min(steps * amount, vault?.boss_chest_max_coin ?? 0);
  if (count <= 0) return;
  sendMail(player, {
    subject: { ch: '皇家金库', en: 'The royal vault' },
    content: {
      ch: '赛季结束了，金库里的金币都是你的。',
      en: 'The season is over, and the gold in the vault is yours.',
    },
    gift: [[item, count]],
  });
}

/** How far a player has come in the medal pass. */
export class MedalPass {
  readonly medals: number;
  private readonly book;
  private readonly today: number;

  constructor(private readonly player: Player) {
    this.book = bookOf(player);
    this.medals = player.assets.boss_medal - this.book.before + this.book.bought;
    this.today = dayOf('season', player.day);
  }

  get hasPrivilege(): boolean {
    return this.book.hasPrivilege;
  }

  /** The level reached by medals, whether it is open or not. */
  get level(): number {
    return levels.findLast(({ medal_require }) => medal_require <= this.medals)?.lev ?? 0;
  }

  /** The next level that opens by time, and when, in seconds; 0 if there is none. */
  get lock(): { cdt_lev: number; cdt_time: string } {
    const level = numbers.find((each) => this.isLocked(each));
    if (!level) return { cdt_lev: 0, cdt_time: '0' };
    const days = opensOn(level) - this.today - 1;
    return { cdt_lev: level, cdt_time: String(this.player.server.midnight + days * DAY) };
  }

  /** The levels in the form used by messages, free lane first. */
  get records(): LevelRecord[] {
    return numbers.map((lev) => this.record(lev));
  }

  record(lev: number): LevelRecord {
    return {
      lev,
      gain: LANES.map((lane) => ({ privilege: lane, status: statusFor(this.faultOf(lane, lev)) })),
    };
  }

  /** Records the claim and returns the reward, or the code that refuses it. */
  claim(lane: number, level: number): Rewards | Code {
    const claims = this.book.claims[lane];
    if (!numbers.includes(level) || !claims) return Code.UNKNOWN;
    const fault = this.faultOf(lane, level);
    if (fault) return fault;
    claims.add(level);
    return prizes(lane, level);
  }

  /** The price of the level after the current one; undefined for any other level. */
  priceOf(level: number): number | undefined {
    return level === this.level + 1 ? levels[level]?.lev_cost[0]?.[1] : undefined;
  }

  /** Medals already gained towards the next level are kept: a bought level adds its full number. */
  buy(level: number): void {
    this.book.opened.add(level);
    this.book.bought += medalsFor(level) - medalsFor(level - 1);
  }

  openPrivilege(): void {
    this.book.hasPrivilege = true;
  }

  private faultOf(lane: number, level: number): Code | undefined {
    if (this.book.claims[lane]?.has(level)) return Code.REWARD_CLAIMED;
    if (lane === PRIVILEGED && !this.hasPrivilege) return Code.NO_PRIVILEGE;
    if (this.medals < medalsFor(level)) return Code.TOO_FEW_MEDALS;
    return this.isLocked(level) ? Code.REWARD_NOT_REACHED : undefined;
  }

  /** Whether the level still has to be opened by time. */
  private isLocked(level: number): boolean {
    return !this.hasPrivilege && !this.book.opened.has(level) && opensOn(level) > this.today;
  }
}
