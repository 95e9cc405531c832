type Account = Readonly<Record<string, unknown>>;

/** The differences between two states, by path. */
function differences(one: object, other: object, path = ''): Map<string, string> {
  const found = new Map<string, string>();
  for (const key of Object.keys({ ...one, ...other })) {
    const value = (one as Account)[key];
    const rival = (other as Account)[key];
    const place = path + key;
    if (JSON.stringify(value) === JSON.stringify(rival)) continue;
    if (value && rival && typeof value === 'object' && !Array.isArray(value)) {
      for (const each of differences(value, rival, `${place}.`)) found.set(...each);
    } else found.set(place, `${JSON.stringify(value)} instead of ${JSON.stringify(rival)}`);
  }
  return found;
}

/** Two states may differ for a while, because messages take time. */
export class Dispute {
  private readonly begun = new Map<string, number>();

  /** @param patience for how many milliseconds a path may differ */
  constructor(private readonly patience: (place: string) => number) {}

  /** Fails when they have differed for too long. */
  hear(time: number, one: object, other: object): void {
    const { begun } = this;
    const found = differences(one, other);
    for (const place of begun.keys()) if (!found.has(place)) begun.delete(place);
    for (const [place, what] of found) {
      const since = begun.get(place) ?? time;
      begun.set(place, since);
      if (time - since > this.patience(place)) {
        throw new Error(`At ${time}, since ${since}, ${place} is ${what}`);
      }
    }
  }

  forget(): void {
    this.begun.clear();
  }
}
