import type { MonsterKind } from '../../assets/data/monsters';
import { UnitType } from '../../src/dataEnum/scriptArguments';
import { pick, type Random } from '../../src/rules/chance';
import { bossEnergy, monsterEnergy } from '../../src/rules/energy';
import { bossSize, type Haste, monsterHp, pauseAfter } from '../../src/rules/tempo';
import type { WavePlan } from '../../src/rules/waves';

/** A monster that comes now, on each side. */
export interface Arrival {
  readonly kind: MonsterKind;
  readonly hp: number;
  /** For whoever kills it. */
  readonly energy: number;
  readonly isBoss: boolean;
}

/** Members of a group follow each other so closely. */
const IN_GROUP = 300;

/** After this time nothing is made easier any more. */
const EASED_MS = 60_000;

/** Who comes sooner than planned is weaker: this share of that time doesn't count for him. */
const FORGIVEN = 0.6;

/** Who is so much stronger than his time leaves more energy, and the next one comes later. */
const worthOf = (excess: number): number => Math.sqrt(excess);

/** The monsters of a battle, the same for all sides but for stragglers. */
export class Waves {
  round = 1;
  /** Who ends this round. */
  boss: MonsterKind | undefined;
  private time = 0;
  private next: number;
  /** Until then nobody comes, since all watch the boss come. */
  private held = 0;
  /** By which rounds have lasted longer than planned. */
  private extra = 0;
  /** By which monsters have come sooner than planned. */
  private skipped = 0;
  private kinds: MonsterKind[];
  private readonly group: { readonly due: number; readonly kind: MonsterKind }[] = [];

  constructor(
    private readonly plan: WavePlan<MonsterKind>,
    private readonly random: Random,
    /** So much later than usual comes the first monster. */
    delay = 0,
  ) {
    this.next = plan.tempo.firstMonster + delay;
    this.kinds = plan.kindsOf(1, random);
    this.boss = plan.bossOf(1, random);
  }

  /** All have come whom the battle waits for. */
  get isOver(): boolean {
    return this.round > this.plan.rounds;
  }

  /** Whether the battle can end while these walk. */
  areEscorts(kinds: readonly MonsterKind[]): boolean {
    return kinds.every((kind) => kind === this.plan.escort);
  }

  /** So many rounds have passed, with the share of the present one. */
  get passed(): number {
    return this.time / this.plan.tempo.round;
  }

  /** Milliseconds until the round ends, and its boss comes. */
  get left(): number {
    return this.round * this.plan.tempo.round + this.extra - this.time + this.held;
  }

  /** Lets time pass; who has come in it? `goesOn`: the round doesn't end yet, and grows no harder. */
  take(ms: number, goesOn = false): Arrival[] {
    const waited = Math.min(ms, this.held);
    this.held -= waited;
    this.time += ms - waited;
    const come: Arrival[] = [];
    if (goesOn) this.extra += Math.max(1 - this.left, 0);
    while (!this.isOver && this.left <= 0) come.push(...this.endRound());
    this.draw();
    while (this.group[0] && this.group[0].due <= this.time) {
      const { kind } = this.group.splice(0, 1)[0] as { kind: MonsterKind };
      come.push(this.arrival(kind));
    }
    return come;
  }

  /**
   * Lets the next one come at once when a lone side has nearly cleared its path, and the next round begin
   * when nobody is left of this one.
   * @param walking so many are there
   * @param since milliseconds since the last one has come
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

  /** One more for a side that has nearly cleared its path. */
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

  /** All watch the boss come. */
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

  /** How much stronger it is than its time, so that it gets past the first plants: big ones need less. */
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
