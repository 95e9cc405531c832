/*
 * Keeps the running record of one player and builds a story from it. After a deed, the player's
 * holdings are compared with the snapshot from the previous note, and the differences are booked
 * under that deed. Battles and upgrades are counted separately, and turning the page combines the
 * day's upgrades with the player's current state. A change is credited to whichever deed is noted
 * next, so callers must note after each deed to keep the books right.
 */
import { PlantSubEData } from '../../assets/data/PlantSubEData';
import { MedalPass } from '../../server/features/events/MedalPass';
import { heldOf } from '../../server/features/market/payItem';
import { gardenOf } from '../../server/garden';
import type { Player } from '../../server/Player';
import { dayOf } from '../../server/periods';
import { isOpen } from '../../server/unlocks';
import { EVOLUTION_KEY } from '../../src/dataEnum/FossilEnum';
import type { CliModIndex } from '../../src/dataEnum/ModEDataEnum';
import { AssetVOCodeType as Asset } from '../../src/proto/codes';
import { openFrom } from '../../src/rules/openFrom';
import { deckStrength } from './strength';

/** What players gain and spend, with the names used in the report. */
export const currencies = {
  gold: Asset.GOLD,
  diamonds: Asset.DIAMOND,
  'silver keys': Asset.SLIVER_KEY,
  'golden keys': Asset.GOLD_KEY,
  'evolution keys': EVOLUTION_KEY,
  hearts: Asset.FRIEND_VALUE,
  'guild coins': Asset.UNION_COIN,
  'arena tickets': Asset.ARENA_TICKETS,
  'co-op cards': Asset.CARD,
} as const;
export type Currency = keyof typeof currencies;
const names = Object.keys(currencies) as Currency[];

export type Amounts = Record<Currency, number>;
/**
 * A function rather than a constant, because note adds to the amounts in place and each deed needs
 * an object of its own.
 */
const zero = () => Object.fromEntries(names.map((name) => [name, 0])) as Amounts;
const heldBy = (player: Player) =>
  Object.fromEntries(names.map((name) => [name, heldOf(player, currencies[name])])) as Amounts;

/** The state at the end of a day. */
export interface Page {
  readonly upgrades: number;
  /** Something could be upgraded at some time. */
  readonly couldUpgrade: boolean;
  readonly trophies: number;
  readonly strength: number;
  readonly level: number;
  readonly held: Amounts;
  /** Plant levels, highest first. */
  readonly plants: readonly number[];
  readonly evolved: number;
  readonly areAllOpen: boolean;
  /**
   * The sum of wins and losses in the player's assets, which turning a page doesn't reset, unlike
   * the upgrades.
   */
  readonly battles: number;
  readonly wins: number;
  /** The level reached in the medal pass. */
  readonly passLevel: number;
  /** Counts from 1. */
  readonly seasonDay: number;
}

/** What a player has experienced. */
export interface Story {
  /** One per day. */
  readonly pages: Page[];
  /** The number of battles between upgrades. */
  readonly waits: number[];
  /** By what the player did. */
  readonly gained: Map<string, Amounts>;
  readonly spent: Map<string, Amounts>;
}

/** Records a player's story. */
export class Diary {
  readonly story: Story = { pages: [], waits: [], gained: new Map(), spent: new Map() };
  private held: Amounts;
  private battles = 0;
  private lastUpgrade = 0;
  private today = { upgrades: 0, couldUpgrade: false };

  constructor(private readonly player: Player) {
    // What the player starts with is the baseline, so it never counts as gained.
    this.held = heldBy(player);
  }

  /** Records what has changed since the last time. */
  note(deed: string): void {
    // Only the net change of a currency is visible here. Going from 500 gold to 380 adds 120 to
    // what was spent, and a deed that costs 50 but brings in 80 shows up as 30 gained.
    const held = heldBy(this.player);
    for (const name of names) {
      const change = held[name] - this.held[name];
      if (change === 0) continue;
      const book = change > 0 ? this.story.gained : this.story.spent;
      const amounts = book.get(deed) ?? zero();
      amounts[name] += Math.abs(change);
      book.set(deed, amounts);
    }
    this.held = held;
  }

  countBattle(): void {
    this.battles++;
  }

  /**
   * Several levels bought at once end a single wait. With purchases after battles 4 and 9, the
   * waits are 4 and 5, however many levels each brought. A call without purchases can still mark
   * the day as one on which an upgrade was possible, and later calls don't undo that.
   */
  countUpgrades(count: number, couldUpgrade: boolean): void {
    this.today.upgrades += count;
    this.today.couldUpgrade ||= couldUpgrade || count > 0;
    if (count === 0) return;
    this.story.waits.push(this.battles - this.lastUpgrade);
    this.lastUpgrade = this.battles;
  }

  turnPage(): void {
    const { player } = this;
    const { score, win, loss } = player.assets;
    const plants = [...gardenOf(player).plants.values()];
    const levelOf = (bid: number) => PlantSubEData.PlantEData?.[bid]?.lev ?? 0;
    const mods = Object.keys(openFrom).map(Number);
    // The holdings are those of the last note, while the other values are read from the player
    // now.
    this.story.pages.push({
      ...this.today,
      trophies: score,
      strength: deckStrength(player),
      level: player.level,
      held: this.held,
      plants: plants.map(({ bid }) => levelOf(bid)).sort((a, b) => b - a),
      evolved: plants.filter(({ evolved }) => evolved > 0).length,
      areAllOpen: mods.every((mod: CliModIndex) => isOpen(player, mod)),
      battles: win + loss,
      wins: win,
      passLevel: new MedalPass(player).level,
      seasonDay: dayOf('season', player.day),
    });
    this.today = { upgrades: 0, couldUpgrade: false };
  }
}
