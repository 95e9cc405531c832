import type { MonsterKind } from '../../assets/data/monsters';
import { UnitType } from '../../src/dataEnum/scriptArguments';
import { pick, type Random } from '../../src/rules/chance';
import { bossEnergy, monsterEnergy } from '../../src/rules/energy';
import { bossSize, type Haste, monsterHp, pauseAfter } from '../../src/rules/tempo';
import type { WavePlan } from '../../src/rules/waves';

/** A monster that appears now on every side. */
export interface Arrival {
  readonly kind: MonsterKind;
  readonly hp: number;
  /** For killing it. */
  readonly energy: number;
  readonly isBoss: boolean;
}

/** The time between members of a group. */
const IN_GROUP = 300;

/** After this time nothing is made easier any more. */
const EASED_MS = 60_000;

/** The ms that are left of a prolonged round, at least and at most. */
const [LEAST_LEFT, MOST_LEFT] = [5000, 10_000];

/** A monster that comes early is weaker: this share of the time saved is deducted. */
const FORGIVEN = 0.6;

/** A monster stronger than its time leaves more energy and delays the next one by this factor. */
const worthOf = (excess: number): number => Math.sqrt(excess);

/** The monsters of a battle, the same for all sides except for stragglers. */
export class Waves {
  round = 1;
  /** The boss that ends this round. */
  boss: MonsterKind | undefined;
  private time = 0;
  private next: number;
  /** No monsters appear for this long, because everybody is watching the boss arrive. */
  private held = 0;
  /** How much longer than planned the rounds have lasted. */
  private extra = 0;
  /** How much sooner than planned monsters have appeared. */
  private skipped = 0;
  private kinds: MonsterKind[];
  private readonly group: { readonly due: number; readonly kind: MonsterKind }[] = [];

  constructor(
    private readonly plan: WavePlan<MonsterKind>,
    private readonly random: Random,
    /** How much later than usual the first monster appears. */
    delay = 0,
  ) {
    this.next = plan.tempo.firstMonster + delay;
    this.kinds = plan.kindsOf(1, random);
    this.boss = plan.bossOf(1, random);
  }

  /** All monsters that the battle waits for have appeared. */
  get isOver(): boolean {
    return this.round > this.plan.rounds;
  }

  /** Whether the battle can end while these are walking. */
  areEscorts(kinds: readonly MonsterKind[]): boolean {
    return kinds.every((kind) => kind === this.plan.escort);
  }

  /** How many rounds have passed, including the fraction of the current one. */
  get passed(): number {
    return this.time / this.plan.tempo.round;
  }

  /** Milliseconds until the round ends and its boss appears. */
  get left(): number {
    return this.round * this.plan.tempo.round + this.extra - this.time + this.held;
  }

  /**
   * Makes a round that is nearly over last longer, without getting harder. Returns false if there
   * is still enough time.
   */
  prolong(): boolean {
    if (this.isOver || this.left >= LEAST_LEFT) return false;
    this.extra += MOST_LEFT - this.left;
    return true;
  }

  /** Advances the time and returns the monsters that appear. */
  take(ms: number): Arrival[] {
    const waited = Math.min(ms, this.held);
    this.held -= waited;
    this.time += ms - waited;
    const come: Arrival[] = [];
    while (!this.isOver && this.left <= 0) come.push(...this.endRound());
    this.draw();
    while (this.group[0] && this.group[0].due <= this.time) {
      const { kind } = this.group.splice(0, 1)[0] as { kind: MonsterKind };
      come.push(this.arrival(kind));
    }
    return come;
  }

  /**
   * Brings the next monster at once when a lone side has nearly cleared its path, and the next
   * round when nothing of this one is left.
   * @param walking how many monsters there are
   * @param since milliseconds since the last one appeared
   */
  hurry(walking: number, since: number): void {
    const { haste } = this.plan.tempo;
    if (!haste || haste.stragglers || !this.isWanted(haste, walking, since)) return;
    const end = this.time + this.left;
    const next = Math.min(this.next, end);
    if (next === end && walking > 0) return;
    this.skipped += next - this.time;
    this.time = next;
  }

  /** An extra monster for a side that has nearly cleared its path. */
  straggler(walking: number, since: number): Arrival | undefined {
    const { tempo } = this.plan;
    const { haste } = tempo;
    const stragglers = haste?.stragglers;
    if (!stragglers || this.round > stragglers.rounds) return;
    if (!this.isWanted(haste, walking, since)) return;
    const single = this.kinds.filter(({ type, group }) => type === UnitType.SMALL && !group);
    const kind = pick(single, this.random);
    if (!kind) return;
    const hp = this.arrival(kind).hp * stragglers.hp;
    const energy = monsterEnergy(tempo, this.round, stragglers.energy);
    return { kind, hp, energy, isBoss: false };
  }

  get isHeld(): boolean {
    return this.held > 0;
  }

  /** Everybody watches the boss arrive. */
  hold(): void {
    this.held = this.plan.tempo.entrance;
  }

  private isWanted({ crowd, gap }: Haste, walking: number, since: number): boolean {
    return !this.isOver && !this.isHeld && walking < crowd && since >= gap;
  }

  private endRound(): Arrival[] {
    const { plan, random, boss, round } = this;
    const { tempo } = plan;
    this.round++;
    if (this.isOver) this.kinds = plan.escort ? [plan.escort] : [];
    else {
      this.kinds = plan.kindsOf(this.round, random);
      this.boss = plan.bossOf(this.round, random);
    }
    if (!boss) return [];
    const hp = boss.hp * bossSize(tempo, round) * this.hp;
    return [{ kind: boss, hp, energy: bossEnergy(tempo, round), isBoss: true }];
  }

  private draw(): void {
    while (this.next <= this.time) {
      const kind = pick(this.kinds, this.random);
      if (!kind) return;
      const { group = 1 } = kind;
      const size = kind.size * worthOf(this.excessOf(kind));
      for (let i = 0; i < group; i++) this.group.push({ due: this.next + i * IN_GROUP, kind });
      this.next += pauseAfter(this.plan.tempo, this.round) * size * group;
    }
  }

  private arrival(kind: MonsterKind): Arrival {
    const excess = this.excessOf(kind);
    const size = kind.size * worthOf(excess);
    const energy = monsterEnergy(this.plan.tempo, this.round, size * (kind.energy ?? 1));
    return { kind, hp: kind.hp * this.hp * excess, energy, isBoss: false };
  }

  /** How much stronger than its time a monster must be to get past the first plants. */
  private excessOf({ hp }: MonsterKind): number {
    const { leastHp = 0 } = this.plan;
    return Math.max(leastHp / Math.max(hp, 1) / this.hp, 1);
  }

  private get hp(): number {
    const { tempo, strength, ease = 1 } = this.plan;
    const time = this.time - this.extra - FORGIVEN * this.skipped;
    const share = Math.min(ease + ((1 - ease) * time) / EASED_MS, 1);
    return monsterHp(tempo, time) * strength * share;
  }
}
