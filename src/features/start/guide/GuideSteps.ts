import { clock, log, type Node, type Timer } from '../../../../engine';
import { UILayer } from '../../../ui/UILayer';
import { uiManager } from '../../../ui/uiManager';
import { type Callback, GuideWaits } from './GuideWaits';
import { type GuideAction, runAction } from './guideActions';
import {
  type Chapter,
  type Collection,
  getChpaterStepEData,
  getchapterEData,
  getSubStepEData,
  keysOf,
  valuesOf,
} from './guideData';

const AGAIN_MS = 2000;

interface Step {
  readonly pre_events?: Collection<GuideAction>;
  readonly events: Collection<GuideAction>;
}

interface Listener {
  /** The current step was shown, or skipped. */
  onStepDone(): void;
  onChapterDone(chapter: Chapter): void;
  /** Calls an operation by name. */
  run(callback: Callback): void;
}

/** The current chapter, step by step, or a side path outside of all chapters. */
export class GuideSteps {
  chapter: Chapter | null = null;
  /** The nodes that its steps have added to the battle's map. */
  readonly onMap: Node[] = [];
  readonly waits = new GuideWaits((callback) => this.listener.run(callback));
  private index = 0;
  private subIndex = 0;
  private sub: readonly Step[] = [];
  private timers: Timer[] = [];
  /** Counts the steps, so that an action can tell whether it has moved on to the next one. */
  private moves = 0;
  private isClosing = false;

  constructor(private readonly listener: Listener) {}

  /** Returns false for a chapter without steps. */
  start(id: number): boolean {
    const chapter = getchapterEData(id);
    if (!chapter || keysOf(chapter).length === 0) return false;
    this.clear();
    this.chapter = chapter;
    this.doStep();
    return true;
  }

  /** The current step's key. */
  get key(): number | undefined {
    return keysOf(this.chapter ?? undefined)[this.index];
  }

  /** Ends the chapter with everything that is running or waiting. */
  clear(): void {
    this.leaveStep(true);
    this.chapter = null;
    this.index = this.subIndex = 0;
    this.sub = [];
    this.clearMap();
    this.closeLayer();
  }

  clearMap(): void {
    for (const node of this.onMap.splice(0)) node.destroy();
  }

  readonly doNextStep = (): void => {
    const { chapter } = this;
    // A view that is closed to make room doesn't advance the tutorial.
    if (!chapter || this.isClosing) return;
    this.listener.onStepDone();
    this.leaveStep();
    this.index++;
    if (this.key !== undefined) this.doStep();
    else this.listener.onChapterDone(chapter);
  };

  /** Continues after that step, as if it had been shown. */
  onSkipRunStep(key: number | string): void {
    const index = keysOf(this.chapter ?? undefined).indexOf(Number(key));
    if (index < 0) {
      log.error(`The tutorial has no step ${key} to go on with`);
      return;
    }
    this.closeLayer();
    this.index = index;
    this.doNextStep();
  }

  onStepRunSub(id: number): void {
    this.clear();
    this.sub = valuesOf(getSubStepEData(Number(id)));
    this.doSubStep();
  }

  readonly doSubNextStep = (): void => {
    this.subIndex++;
    this.doSubStep();
  };

  /** Performs a step, whatever else is running. */
  forceDoStep(chapter: number, key: number): void {
    this.doOneStep(getChpaterStepEData(chapter)?.[key]);
  }

  doOneStep(step: Step | undefined, field: keyof Step = 'events'): void {
    for (const { action, val, args } of valuesOf(step?.[field])) {
      this.excuseAction(action, val, args);
    }
  }

  excuseAction(action: string, val?: unknown, args?: unknown): void {
    runAction({ action, val, args }, this);
  }

  /** If the player declines, the next step follows. */
  offerSkip(): void {
    this.listener.run({ fun: 'skipGuide', args: [false] });
  }

  /** Most views advance the tutorial: retries failed ones while their step is running. */
  openView(id: number, args: object): void {
    const move = this.moves;
    uiManager.open(id, args, (_error, view) => {
      if (view || move !== this.moves) return;
      this.timers.push(clock.after(AGAIN_MS, () => this.openView(id, args)));
    });
  }

  closeLayer(): void {
    this.isClosing = true;
    uiManager.closeLayer(UILayer.Guide);
    this.isClosing = false;
  }

  private doSubStep(): void {
    this.doOneStep(this.sub[this.subIndex]);
  }

  private doStep(): void {
    const step = this.chapter?.steps[this.key ?? 0];
    if (!step) return;
    const { delay = 0, autoFinish = 0 } = step;
    const move = ++this.moves;
    this.doOneStep(step, 'pre_events');
    if (move !== this.moves) return;
    if (autoFinish > 0) this.timers.push(clock.after(delay + autoFinish, this.doNextStep));
    if (delay > 0) this.timers.push(clock.after(delay, () => this.doOneStep(step)));
    else this.doOneStep(step);
  }

  private leaveStep(isChapter = false): void {
    this.moves++;
    for (const timer of this.timers.splice(0)) timer.cancel();
    this.waits.removeGuideEvents();
    if (isChapter) this.waits.removeGuideEvents(true);
  }
}
