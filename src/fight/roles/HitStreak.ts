import type { Monster } from '../types';

/** The hits of a plant in a row on one monster, which for its part counts those of each kind of plant. */
export class HitStreak {
  private monster: Monster | null = null;
  /** Without it the monster is gone, or another one. */
  private uid = 0;
  private hits = 0;

  add(monster: Monster, bid: number, count = 1): void {
    const uid = monster.getData()?.getUid();
    if (uid === undefined) return;
    if (this.monster?.getData()?.getUid() !== this.uid) this.end();
    if (monster === this.monster) {
      monster.addBeHurtCount(bid, count);
      this.hits += count;
      return;
    }
    this.monster?.resetBeHurtCount(bid);
    this.monster = monster;
    this.uid = uid;
    this.hits = count;
  }

  on(uid: number): number {
    return uid === this.uid ? this.hits : 0;
  }

  end(): void {
    this.monster = null;
    this.uid = this.hits = 0;
  }
}
