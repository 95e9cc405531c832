/** Says when something is due again, for units that come and go. All times are the battle's. */
export class Repeater {
  private readonly last = new WeakMap<object, Map<number, number>>();

  /** Whether this much time has passed since it was last due, or since the unit appeared. */
  isDue(unit: object, what: number, pause: number, now: number): boolean {
    const times = this.last.get(unit) ?? new Map<number, number>();
    this.last.set(unit, times);
    const last = times.get(what);
    if (last !== undefined && now - last < pause) return false;
    times.set(what, now);
    return last !== undefined;
  }
}
