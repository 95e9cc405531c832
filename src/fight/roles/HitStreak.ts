import type { Monster } from '../types';

/** A plant's consecutive hits on the same monster. The monster itself counts those by each kind of plant. */
export class HitStreak {
  private monster: Monster | null = null;
  /** If this no longer matches, the monster has left or its unit has been reused. */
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
