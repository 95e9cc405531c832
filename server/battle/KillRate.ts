import type { Side } from './Side';

const WINDOW_MS = 10_000;
/** Critical hits, and damage that is a share of a monster's HP. */
const LUCK = 50;

/** What a side's plants do to one target in a second, by their cards alone. */
const damageOf = (side: Side): number =>
  side.plantRecords.reduce((sum, { attr }) => sum + (1000 * attr.atk) / Math.max(attr.aspd, 1), 0);

/**
 * Notices a side whose monsters die faster than its plants can shoot. Only the client knows the fight, so
 * this proves nothing: somebody may look into it.
 */
export class KillRate {
  private kills: { readonly time: number; readonly hp: number }[] = [];
  private isKnown = false;

  constructor(private readonly side: Side) {}

  /** A monster that had so much HP left when it was heard of last. */
  count(hp: number, time: number): void {
    this.kills = this.kills.filter((kill) => time - kill.time < WINDOW_MS);
    this.kills.push({ time, hp });
    const killed = this.kills.reduce((sum, kill) => sum + kill.hp, 0);
    // Each shot may hit all that are there.
    const targets = this.kills.length + this.side.path.monsters.size;
    const possible = (LUCK * targets * damageOf(this.side) * WINDOW_MS) / 1000;
    if (this.isKnown || killed <= possible) return;
    this.isKnown = true;
    const { id } = this.side.player;
    const [seen, most] = [killed, possible].map(Math.round);
    console.warn(
      `The side of player ${id} has killed ${seen} HP in 10 s; its plants can do ${most}.`,
    );
  }
}
