import type { Battle } from '../../server/battle/Battle';
import type { Side } from '../../server/battle/Side';
import { assetsMgr } from '../../src/fight';
import { MapType } from '../../src/fight/enums';
import { PoolType } from '../../src/util/PoolType';

export interface Outcome {
  /** The indices of the winners. */
  readonly winners: readonly number[];
  readonly seconds: number;
  readonly round: number;
  /** The total damage to the monsters of both sides. */
  readonly damage: number;
  /** The number killed on each side. */
  readonly bosses: readonly number[];
  /** The side that lost a life first. */
  readonly firstHit: number | undefined;
  /** By side: the longest time without anything to do, in seconds. */
  readonly waits: readonly number[];
  /** When the first monster passed a corner of the player's path. */
  readonly corner: number | undefined;
  /** When the player's side lost its first heart. */
  readonly hurt: number | undefined;
  /** How many monsters were on the player's path, for each half second of the opening. */
  readonly crowd: readonly number[];
  /** The waits until a call was affordable, in seconds, until the opening ends. */
  readonly callWaits: readonly number[];
}

/** The seconds of a battle in which there must be enough for everybody to do. */
const OPENING = { from: 12, to: 90 };
const LOOKS_PER_SECOND = 2;

/** Whether a monster has passed the first straight part of the player's path. */
function isPastCorner(): boolean {
  const monsters = assetsMgr.getMapRoleTypeRoles(MapType.MAP_SELF, PoolType.TYPE_ROLE_MONSTER);
  return (monsters ?? []).some((monster) => monster?.getIsValid() && monster.getMapPathIndex() > 1);
}

/** Records what a battle was like while it goes on. */
export class Watch {
  private readonly waiting: number[];
  private readonly waits: number[];
  private firstHit: number | undefined;
  private corner: number | undefined;
  private hurt: number | undefined;
  private readonly crowd: number[] = [];
  private readonly callWaits: number[] = [];
  private saving = 0;

  constructor(private readonly battle: Battle) {
    this.waiting = battle.sides.map(() => 0);
    this.waits = battle.sides.map(() => 0);
  }

  /** @param passed milliseconds since the last look */
  look(passed: number): void {
    const { sides, time } = this.battle;
    for (const [i, side] of sides.entries()) {
      this.waiting[i] = side.canMove ? 0 : (this.waiting[i] ?? 0) + passed;
      this.waits[i] = Math.max(this.waits[i] ?? 0, (this.waiting[i] ?? 0) / 1000);
    }
    const hit = sides.findIndex(({ lives, mostLives }) => lives < mostLives);
    if (hit >= 0) this.firstHit ??= hit;
    if (this.corner === undefined && isPastCorner()) this.corner = time / 1000;
    const [own] = sides;
    if (own && time <= 1000 * OPENING.to) this.lookAtOpening(own, passed);
  }

  private lookAtOpening(own: Side, passed: number): void {
    const seconds = this.battle.time / 1000;
    if (own.lives < own.mostLives) this.hurt ??= seconds;
    if (seconds >= OPENING.from + this.crowd.length / LOOKS_PER_SECOND) {
      this.crowd.push(own.path.monsters.size);
    }
    if (own.energy < own.callPrice) this.saving += passed / 1000;
    else if (this.saving > 0) {
      this.callWaits.push(this.saving);
      this.saving = 0;
    }
  }

  get outcome(): Outcome {
    const { battle, firstHit, waits, corner, hurt, crowd, callWaits } = this;
    return {
      winners: (battle.winners ?? []).map(({ realm }) => realm - 1),
      seconds: battle.time / 1000,
      round: battle.waves.round,
      damage: battle.damage,
      bosses: battle.sides.map((side) => side.bosses),
      firstHit,
      waits,
      corner,
      hurt,
      crowd,
      callWaits,
    };
  }
}
