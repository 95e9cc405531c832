/** Four integers, compared numerically: "1.2" is read as 1.2.0.0. */
export class Version {
  readonly first: number;
  readonly second: number;
  readonly replce: number;
  readonly append: number;

  constructor(text = '') {
    // Parts after the fourth are dropped. An absent part is undefined and one without leading
    // digits is NaN; both become 0 below, so "1.x.3.4.5" is read as 1.0.3.4.
    const [first, second, replce, append] = text
      .split('.')
      .map((part) => Number.parseInt(part, 10));
    this.first = first || 0;
    this.second = second || 0;
    this.replce = replce || 0;
    this.append = append || 0;
  }

  toString(): string {
    return this.parts().join('.');
  }

  equal(other: Version): boolean {
    return this.compare(other) === 0;
  }

  lessThan(other: Version): boolean {
    return this.compare(other) < 0;
  }

  lessEqual(other: Version): boolean {
    return this.compare(other) <= 0;
  }

  /** Whether the other version requires reinstalling; smaller steps are done by hot update. */
  isReSetup(other: Version): boolean {
    // From 1.2.3, both 1.3.0 and 2.0.0 require it, but 1.2.9 doesn't, nor does any older version.
    return this.first < other.first || (this.first === other.first && this.second < other.second);
  }

  private parts(): number[] {
    return [this.first, this.second, this.replce, this.append];
  }

  /**
   * Negative if this version is older. The first differing part decides: 1.10 against 1.9 gives 10
   * - 9 = 1, so 1.10 is newer.
   */
  private compare(other: Version): number {
    const theirs = other.parts();
    for (const [i, mine] of this.parts().entries()) {
      const difference = mine - (theirs[i] ?? 0);
      if (difference !== 0) return difference;
    }
    return 0;
  }
}
