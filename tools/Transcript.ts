/**
 * Keeps the output of parallel steps in order: the first prints at once, each further one as soon
 * as those before it have ended.
 */
export class Transcript {
  private readonly said: string[][];
  private readonly ended = new Set<number>();
  private turn = 0;

  constructor(
    private readonly names: readonly string[],
    private readonly write = (text: string): void => void process.stdout.write(text),
  ) {
    this.said = names.map((name) => [`\n— ${name}\n`]);
    this.flush();
  }

  say(name: string, text: string): void {
    this.said[this.names.indexOf(name)]?.push(text);
    this.flush();
  }

  end(name: string): void {
    this.ended.add(this.names.indexOf(name));
    this.flush();
  }

  private flush(): void {
    for (; this.turn < this.said.length; this.turn++) {
      for (const text of this.said[this.turn]?.splice(0) ?? []) this.write(text);
      if (!this.ended.has(this.turn)) return;
    }
  }
}
