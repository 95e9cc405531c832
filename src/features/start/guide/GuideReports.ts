import { Config } from '../../../Config';
import { HttpUtil } from '../../../core/HttpUtil';
import { protoLib } from '../../../proto/ProtoLib';
import { CS11300 } from '../../../proto/ProtoMessages';
import type { GuideSteps } from './GuideSteps';
import { type Chapter, keysOf } from './guideData';

/** Chapter 2, step 3 is 203 for the server, and 2003 for statistics on where players drop out. */
const PER_CHARGE = 100;
const PER_RF = 1000;

/** The steps that the player has completed, and who is told of them. */
export class GuideReports {
  private readonly ids = new Set<number>();

  constructor(private readonly steps: GuideSteps) {}

  /** Returns true if the step is new. */
  addGuideId(id: number): boolean {
    const isNew = !this.ids.has(id);
    this.ids.add(id);
    return isNew;
  }

  /** Merges the server's list, and repeats steps that it missed while the connection was down. */
  compare(known: readonly number[]): void {
    for (const id of this.ids) if (!known.includes(id)) protoLib.send(CS11300.of({ id }));
    for (const id of known) this.addGuideId(id);
  }

  has(chapter: Chapter, key: number): boolean {
    return this.ids.has(chapter.id * PER_CHARGE + key);
  }

  forget(): void {
    this.ids.clear();
  }

  /** Reports the current step as completed, or its whole chapter. */
  reportServer(all = false): void {
    const { chapter, key: running } = this.steps;
    const key = all ? keysOf(chapter ?? undefined).at(-1) : running;
    if (!chapter || key === undefined) return;
    const id = chapter.id * PER_CHARGE + key;
    if (!this.addGuideId(id)) return;
    protoLib.send(CS11300.of({ id }));
    this.reportRF(false);
  }

  /** `isNew`: only if the player hasn't completed the step before. */
  reportRF(isNew = true): void {
    const { chapter, key } = this.steps;
    if (!chapter || key === undefined || !Config.AFURL) return;
    if (isNew && this.has(chapter, key)) return;
    const step = chapter.id * PER_RF + key;
    HttpUtil.xhrGet(Config.stepURL(step, step));
  }
}
