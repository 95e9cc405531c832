import { event } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { waitTests } from './waitTests';

export interface Callback {
  /** One of the guide's operations. */
  readonly fun: string;
  readonly args?: readonly unknown[];
}

interface WaitValue {
  /** What the test compares with. */
  readonly args?: readonly unknown[];
  /** In place of the next step. */
  readonly callback?: Callback;
}

/** Something of the game for which a step waits. */
export interface GuideWait {
  /** An event of the bus. */
  readonly name: string;
  /** A test of `waitTests`, or else an operation that is called whenever the event comes. */
  readonly fun: string;
  readonly val: WaitValue;
  /** It lasts as long as the chapter, not only as long as the step. */
  readonly isChapter?: boolean;
  /** It may hold already. */
  readonly emit?: boolean;
}

interface Entry {
  readonly name: string;
  hear(...told: unknown[]): void;
  step: WaitValue[];
  chapter: WaitValue[];
}

const NEXT: Callback = { fun: 'doNextStep' };

/** What the running step and its chapter wait for. */
export class GuideWaits {
  private readonly entries = new Map<string, Entry>();

  constructor(private readonly run: (callback: Callback) => void) {}

  add({ name, fun, val, isChapter = false, emit = false }: GuideWait): void {
    const entry = this.entryOf(name, fun);
    const list = isChapter ? entry.chapter : entry.step;
    if (list.includes(val)) return;
    list.push(val);
    if (emit) entry.hear();
  }

  /** Those of the step, or all. */
  drop(all = false): void {
    for (const [key, entry] of [...this.entries]) {
      entry.step = [];
      if (all) entry.chapter = [];
      if (entry.chapter.length > 0) continue;
      this.entries.delete(key);
      EventMgr.off(event(entry.name), entry.hear);
    }
  }

  private entryOf(name: string, fun: string): Entry {
    const key = `${name} ${fun}`;
    const known = this.entries.get(key);
    if (known) return known;
    const walk = (values: readonly WaitValue[], told: readonly unknown[]) => {
      const test = waitTests[fun];
      for (const { args = [], callback = NEXT } of [...values]) {
        if (!test) this.run({ fun });
        else if (test(args, told)) this.run(callback);
      }
    };
    const entry: Entry = {
      name,
      step: [],
      chapter: [],
      hear(...told) {
        walk(entry.step, told);
        walk(entry.chapter, told);
      },
    };
    this.entries.set(key, entry);
    EventMgr.on(event(name), entry.hear);
    return entry;
  }
}
