import { PlantEData } from '../../assets/data/PlantEData';
import { SkillSpecialId } from '../../src/dataEnum/FightSkillEnum';
import { SkillExtType } from '../../src/dataEnum/SkillEDataEnum';
import {
  type Item,
  type Message,
  SC10208,
  SC10210,
  SC10211,
  SC10215,
  type SC10221,
  SC10222,
  SC10223,
  SC10230,
  SC10240,
  SC10241,
} from '../../src/proto/ProtoMessages';
import { AttrVO } from '../../src/proto/ProtoVO';
import { pick, type Random } from '../../src/rules/chance';
import { mergedLevel } from '../../src/rules/drop';
import { START_ENERGY } from '../../src/rules/energy';
import { callPrice, energyPrice } from '../../src/rules/prices';
import { HELP_AFTER } from '../../src/rules/tempo';
import type { Player } from '../Player';
import { type Card, plantAttributes } from './cards';
import { outcomeOf, type Pair, type Plant, pairsOf, TOP_LEVEL } from './grid';
import { cellsOf, type Mode } from './modes';
import { Path } from './Path';
import { type Coming, Queue } from './Queue';

/** Receives what happens to a side. */
export interface Audience {
  /** The server's time in milliseconds. */
  readonly now: number;
  /** To everybody in the battle. */
  tellAll(message: Message): void;
  /** Only to the side's player. */
  tell(side: Side, message: Message): void;
  /** To everybody else. */
  tellOthers(side: Side, message: Message): void;
  /** The side's player has lost track: sends the full state again. */
  repair(side: Side): void;
}

type Row = Item<SC10221, 'plants'>;

/** A combo ends this long after its last merge. */
const COMBO_MS = 30_000;
const MOST_COMBO = 5;

/** Which plant gets a twin, from the weakest (0) to the strongest (1). */
const TWIN_RANK = 0.75;

/** The millions of a unit's id give its side. */
const SIDE_IDS = 1_000_000;
export const realmOf = (tid: number): number => Math.floor(tid / SIDE_IDS);

const { call_inc: step = 0 } = PlantEData.PlantStaticEData ?? {};
const prices = PlantEData.PlantPowerLvEData ?? {};

/**
 * The state of one player in a battle: energy, cards, upcoming plants and the grid. Everything the
 * player does goes through here, whether they are a person or controlled by the server. After a
 * refused request, the client gets the true state.
 */
export class Side {
  energy = START_ENERGY;
  calls = 0;
  /** Merges in quick succession, which make some plants stronger. */
  combo = 0;
  private comboLeft = 0;
  /** How long the player has had no possible move. */
  private stuck = 0;
  readonly cells: readonly number[];
  readonly mostLives: number;
  lives: number;
  /** The number killed so far. */
  bosses = 0;
  /** How long plants have stood here, in ms, added up over all of them. */
  stood = 0;
  /** By cell. */
  readonly plants = new Map<number, Plant>();
  /** The path of its monsters. */
  readonly path: Path;
  readonly queue: Queue;
  /** By `SkillExtType`. */
  readonly ext = new Map<SkillExtType, number>();
  readonly attr = new AttrVO();
  private ids = 0;

  constructor(
    readonly realm: number,
    readonly player: Player,
    readonly cards: readonly Card[],
    private readonly mode: Mode,
    private readonly audience: Audience,
    readonly random: Random,
  ) {
    this.cells = cellsOf(mode);
    this.lives = this.mostLives = mode.lives;
    this.path = new Path(realm);
    const [first] = cards;
    const pair = first && mode.beginsWithPair ? [first, first] : [];
    this.queue = new Queue(cards, () => this.nextTid(), random, pair);
  }

  /** Advances the side. */
  run(ms: number): void {
    this.stood += ms * this.plants.size;
    this.comboLeft -= ms;
    if (this.combo > 0 && this.comboLeft <= 0) this.setCombo(0);
    this.stuck = this.canMove ? 0 : this.stuck + ms;
    if (this.stuck >= HELP_AFTER) this.help();
  }

  nextTid(): number {
    return this.realm * SIDE_IDS + ++this.ids;
  }

  get callPrice(): number {
    return callPrice(step, this.calls, this.attr.sp_consume, this.discount);
  }

  /** Undefined when the card is at its highest level. */
  raisePrice({ lev }: Card): number | undefined {
    const row = prices[lev + 1];
    return row && energyPrice(row.sp, this.attr.sp_consume, this.discount);
  }

  get hasMerged(): boolean {
    return [...this.plants.values()].some(({ lev }) => lev > 1);
  }

  get freeCells(): number[] {
    return this.cells.filter((cell) => !this.plants.has(cell));
  }

  get canCall(): boolean {
    return this.freeCells.length > 0 && this.energy >= this.callPrice;
  }

  /** The cards whose next level the player can afford. */
  get raisable(): Card[] {
    return this.cards.filter(
      (card) => (this.raisePrice(card) ?? Number.POSITIVE_INFINITY) <= this.energy,
    );
  }

  /** Everything the player can do by dragging plants, apart from swapping places. */
  get pairs(): Pair[] {
    return pairsOf([...this.plants.values()]);
  }

  /** Whether two of the plants can merge. */
  get canMerge(): boolean {
    return this.pairs.some(({ isCopy }) => !isCopy);
  }

  /** Whether the player can do anything. */
  get canMove(): boolean {
    return this.canCall || this.raisable.length > 0 || this.canMerge;
  }

  /** A refused call keeps the next plant; otherwise unwanted ones could be discarded for free. */
  call(cell: number): void {
    const price = this.callPrice;
    if (price > this.energy || !this.freeCells.includes(cell)) {
      this.audience.repair(this);
      return;
    }
    this.energy -= price;
    this.calls++;
    const { tid, card } = this.queue.take();
    this.audience.tellAll(this.shown(this.put(tid, cell, card, 1)));
    this.tellEnergy();
    this.tellComing();
  }

  /** Raises a card, and with it all its plants, by a level. */
  raise(bid: number): void {
    const card = this.cards.find((each) => each.bid === bid);
    const price = card && this.raisePrice(card);
    if (card && price !== undefined && price <= this.energy) {
      this.energy -= price;
      card.lev++;
      const { id: role_id } = this.player;
      this.audience.tellAll(SC10210.of({ role_id, base_plants: [cardRecord(card)] }));
    }
    this.tellEnergy();
  }

  drop(from: number, to: number): void {
    const dragged = this.plants.get(from);
    const target = this.plants.get(to);
    const outcome = dragged && target && from !== to ? outcomeOf(dragged, target) : 'none';
    if (!dragged || !target || outcome === 'none') this.audience.repair(this);
    else if (outcome === 'refused') this.audience.tell(this, this.shown(dragged));
    else if (outcome === 'swap') this.swap(dragged, target);
    else if (outcome === 'copy') this.change(dragged, target.card);
    else this.merge(dragged, target, outcome === 'grow');
  }

  swap(one: Plant, other: Plant): void {
    [one.cell, other.cell] = [other.cell, one.cell];
    for (const plant of [one, other]) this.plants.set(plant.cell, plant);
    this.audience.tellAll(this.shown(one, other));
  }

  /** The plant becomes another kind and keeps everything else. */
  change({ tid, cell, lev }: Plant, card: Card): void {
    this.audience.tellAll(this.shown(this.put(tid, cell, card, lev)));
  }

  /**
   * Gives one of the better plants a twin, so that there is a pair, on a free cell or in place of
   * the weakest. A player without plants gets one like the next. The tutorial points at the cells
   * that are filled first.
   */
  help(): void {
    this.stuck = 0;
    const [weakest, ...others] = [...this.plants.values()].sort((a, b) => a.lev - b.lev);
    const able = others.filter(({ lev }) => lev < TOP_LEVEL);
    const model = able[Math.floor(TWIN_RANK * (able.length - 1))] ?? weakest;
    const { freeCells: free, random } = this;
    const cell = (this.mode.beginsWithPair ? free[0] : pick(free, random)) ?? weakest?.cell;
    const card = model?.card ?? this.queue.entries[0]?.card;
    if (cell === undefined || !card) return;
    const twin = this.sow(cell, card, model?.lev ?? 1);
    const pair = model ? [model, twin] : [twin];
    const tars = pair.map(({ tid }) => ({ tid, grid_id: 0, realm: this.realm }));
    this.audience.tellAll(SC10223.of({ user_tid: 0, skill_bid: SkillSpecialId.SKILL_TWINS, tars }));
  }

  /** Puts a new plant on a cell, replacing whatever is there. */
  sow(cell: number, card: Card, lev: number): Plant {
    const former = this.plants.get(cell);
    if (former) this.audience.tellAll(this.leaving([former.tid]));
    const plant = this.put(this.nextTid(), cell, card, Math.min(lev, TOP_LEVEL));
    this.audience.tellAll(this.shown(plant));
    return plant;
  }

  /** The plant grows by itself. */
  grow({ cell, card, lev }: Plant): void {
    if (lev < TOP_LEVEL) this.sow(cell, card, lev + 1);
  }

  /** @param show the message that shows where it comes from */
  gain(energy: number, show?: Message): void {
    this.energy += energy;
    if (show) this.audience.tellAll(show);
    this.tellEnergy();
  }

  setExt(key: SkillExtType, val: number): void {
    this.ext.set(key, val);
    this.audience.tellAll(SC10240.of({ realm: this.realm, ext: [{ key, val }] }));
  }

  /** Units of any kind that are gone. */
  leaving(tid: number[]): SC10208 {
    return SC10208.of({ mons: [{ realm: this.realm, tid }] });
  }

  get plantRecords(): Row[] {
    return [...this.plants.values()].map((plant) => this.record(plant));
  }

  private get discount(): number {
    return this.ext.get(SkillExtType.SP_COST_DEL) ?? 0;
  }

  private get account() {
    return { realm: this.realm, sp: this.energy, call_time: this.calls };
  }

  private merge(dragged: Plant, target: Plant, keepsKind: boolean): void {
    const coming = this.queue.take();
    this.plants.delete(dragged.cell);
    const card = keepsKind ? target.card : coming.card;
    const lev = mergedLevel(target.lev, TOP_LEVEL);
    this.audience.tellAll(this.shown(this.put(coming.tid, target.cell, card, lev)));
    this.audience.tellAll(this.leaving([dragged.tid, target.tid]));
    this.comboLeft = COMBO_MS;
    this.setCombo(Math.min(this.combo + 1, MOST_COMBO));
    this.tellComing();
  }

  private setCombo(combo: number): void {
    this.combo = combo;
    this.audience.tellAll(SC10230.of({ realm: this.realm, combo }));
  }

  private put(tid: number, cell: number, card: Card, lev: number): Plant {
    const plant = { tid, cell, card, lev };
    this.plants.set(cell, plant);
    return plant;
  }

  /** The others need the energy, too: some plants hit harder the more there is. */
  private tellEnergy(): void {
    this.audience.tell(this, SC10215.of(this.account));
    this.audience.tellOthers(this, SC10241.of(this.account));
  }

  private tellComing(): void {
    const entries = this.queue.refill();
    if (entries.length === 0) return;
    const random_plants = entries.map(comingRecord);
    this.audience.tell(this, SC10222.of({ role_id: this.player.id, random_plants }));
  }

  private shown(...plants: Plant[]): SC10211 {
    return SC10211.of({ plants: plants.map((plant) => this.record(plant)) });
  }

  private record({ tid, cell, card, lev }: Plant): Row {
    return {
      realm: this.realm,
      tid,
      grid_id: cell,
      bid: card.bid,
      lev,
      attr: plantAttributes(card, lev),
      cskill: [...card.cskill],
    };
  }
}

export const cardRecord = ({ bid, lev, evo, attr, cskill }: Card) => ({
  bid,
  lev,
  evo,
  base_attr: attr,
  cskill: [...cskill],
});

export const comingRecord = ({ index, tid, card }: Coming) => ({ index, tid, bid: card.bid });
