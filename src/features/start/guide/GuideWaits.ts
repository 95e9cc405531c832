import { event } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { waitTests } from './waitTests';

export interface Callback {
  /** An operation of the guide. */
  readonly fun: string;
  readonly args?: readonly unknown[];
}

interface WaitValue {
  /** The values that the test compares with. */
  readonly args?: readonly unknown[];
  /** Called instead of the next step. */
  readonly callback?: Callback;
}

/** Alternative to a value: one entry per answer, such as "true" and "false". */
type Answers = Readonly<Record<string, Pick<WaitValue, 'callback'> | undefined>>;

/** Something in the game that a step waits for. */
export interface GuideWait {
  /** An event on the bus. */
  readonly name: string;
  /** A test from `waitTests`, or otherwise an operation that is called on every event. */
  readonly fun: string;
  readonly val: WaitValue;
  /** Stays active for the whole chapter instead of only the step. */
  readonly isChapter?: boolean;
  /** Also checks at once, in case it already holds. */
  readonly emit?: boolean;
}

interface Entry {
  readonly name: string;
  readonly fun: string;
  hear(...told: unknown[]): void;
  step: WaitValue[];
  chapter: WaitValue[];
}

const NEXT: Callback = { fun: 'doNextStep' };

const listOf = (isChapter: boolean) => (isChapter ? 'chapter' : 'step');

/** What the current step and its chapter are waiting for. */
export class GuideWaits {
  private readonly entries = new Map<string, Entry>();

  constructor(private readonly run: (callback: Callback) => void) {}

  addGuideEvents({ name, fun, val, isChapter = false, emit = false }: GuideWait): void {
    const entry = this.entryOf(name, fun);
    const list = entry[listOf(isChapter)];
    if (list.includes(val)) return;
    list.push(val);
    EventMgr.on(event(name), entry.hear);
    if (emit) entry.hear();
  }

  getGuideEvents(name: string, fun: string, isChapter = false): readonly WaitValue[] {
    return this.entries.get(`${name} ${fun}`)?.[listOf(isChapter)] ?? [];
  }

  /** Removes those of the step, or those of the chapter. */
  removeGuideEvents(isChapter = false): void {
    for (const [key, entry] of [...this.entries]) {
      entry[listOf(isChapter)] = [];
      if (entry.step.length + entry.chapter.length > 0) continue;
      this.entries.delete(key);
      EventMgr.off(event(entry.name), entry.hear);
    }
  }

  /** Stops listening until something new waits for it. */
  removeGuideEventByName(name: string, fun: string, isChapter = false): void {
    const entry = this.entries.get(`${name} ${fun}`);
    if (entry?.[listOf(isChapter)].length) EventMgr.off(event(name), entry.hear);
  }

  /** Acts as if the event for this test had arrived. */
  hear(fun: string, told: readonly unknown[]): void {
    for (const entry of [...this.entries.values()]) if (entry.fun === fun) entry.hear(...told);
  }

  callGuideEvent(name: string, fun: string, test: (args: readonly unknown[]) => boolean): void {
    this.walkGuideEvents(this.getGuideEvents(name, fun), test);
    this.walkGuideEvents(this.getGuideEvents(name, fun, true), test);
  }

  walkGuideEvents(values: readonly WaitValue[], test: (args: readonly unknown[]) => boolean): void {
    for (const { args = [], callback = NEXT } of [...values]) if (test(args)) this.run(callback);
  }

  /** For values that hold an answer for each key, such as a battle's end. */
  checkCallGuideEvent(name: string, fun: string, key: unknown, ...more: unknown[]): void {
    this.checkWalkGuideEvents(this.getGuideEvents(name, fun), key, ...more);
    this.checkWalkGuideEvents(this.getGuideEvents(name, fun, true), key, ...more);
  }

  checkWalkGuideEvents(values: readonly WaitValue[], key: unknown, ...more: unknown[]): void {
    for (const value of [...values]) {
      const answer = (value as Answers)[String(key)];
      if (!answer) continue;
      const { fun, args = [] } = answer.callback ?? NEXT;
      this.run({ fun, args: [...args, ...more] });
    }
  }

  private entryOf(name: string, fun: string): Entry {
    const key = `${name} ${fun}`;
    const known = this.entries.get(key);
    if (known) return known;
    const hear = (...told: unknown[]) => {
      const test = waitTests[fun];
      if (test) this.callGuideEvent(name, fun, (args) => test(args, told));
      else this.run({ fun, args: told });
    };
    const entry: Entry = { name, fun, hear, step: [], chapter: [] };
    this.entries.set(key, entry);
    return entry;
  }
}
