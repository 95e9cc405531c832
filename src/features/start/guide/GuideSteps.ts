import { clock, log, type Node, type Timer } from '../../../../engine';
import { UILayer } from '../../../ui/UILayer';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { type Callback, GuideWaits } from './GuideWaits';
import { type GuideAction, runAction } from './guideActions';
import { type Chapter, type Collection, getchapterEData, keysOf, valuesOf } from './guideData';

const AGAIN_MS = 2000;

interface Listener {
  /** The step was shown, or jumped over. */
  onStepDone(chapter: number, key: number): void;
  onChapterDone(chapter: Chapter): void;
  /** An operation that isn't one of the steps'. */
  run(callback: Callback): void;
}

/** The chapter that runs, step by step, or a side road outside of all chapters. */
export class GuideSteps {
  chapter: Chapter | null = null;
  /** What its steps have put on the battle's map. */
  readonly onMap: Node[] = [];
  private readonly waits = new GuideWaits((callback) => this.run(callback));
  private index = 0;
  private sub: readonly { events: Collection<GuideAction> }[] = [];
  private timers: Timer[] = [];
  /** Counts the steps, so that one notices when its own acts have led on. */
  private moves = 0;
  private isClosing = false;

  constructor(private readonly listener: Listener) {}

  /** False for a chapter without steps. */
  start(id: number): boolean {
    const chapter = getchapterEData(id);
    if (!chapter || keysOf(chapter).length === 0) return false;
    this.clear();
    this.chapter = chapter;
    this.doStep();
    return true;
  }

  /** Nothing runs any more, and nothing waits. */
  clear(): void {
    this.leaveStep(true);
    this.chapter = null;
    this.index = 0;
    this.sub = [];
    for (const node of this.onMap.splice(0)) node.destroy();
    this.closeLayer();
  }

  readonly doNextStep = (): void => {
    const { chapter } = this;
    // A view that is closed to make room doesn't lead on.
    if (!chapter || this.isClosing) return;
    const keys = keysOf(chapter);
    this.listener.onStepDone(chapter.id, keys[this.index] ?? 0);
    this.leaveStep();
    this.index++;
    if (this.index < keys.length) this.doStep();
    else this.listener.onChapterDone(chapter);
  };

  /** Goes on behind that step, as if it had been shown. */
  onSkipRunStep(key: number): void {
    const index = keysOf(this.chapter ?? undefined).indexOf(key);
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
    this.sub = valuesOf(EDataUtil.getEData('GuideEData', 'subGuideEData', id)?.steps);
    this.doSubStep();
  }

  readonly doSubNextStep = (): void => {
    this.index++;
    this.doSubStep();
  };

  /** Who declines goes on with the next step. */
  offerSkip(): void {
    this.listener.run({ fun: 'skipGuide' });
  }

  addWait(wait: Parameters<GuideWaits['add']>[0]): void {
    this.waits.add(wait);
  }

  /** Most views lead on: one that doesn't load is asked for again, as long as its step runs. */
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
    this.doActions(this.sub[this.index]?.events);
  }

  private doStep(): void {
    const key = keysOf(this.chapter ?? undefined)[this.index] ?? 0;
    const step = this.chapter?.steps[key];
    if (!step) return;
    const { delay = 0, autoFinish = 0 } = step;
    const move = ++this.moves;
    this.doActions(step.pre_events);
    if (move !== this.moves) return;
    if (autoFinish > 0) this.timers.push(clock.after(delay + autoFinish, this.doNextStep));
    if (delay > 0) this.timers.push(clock.after(delay, () => this.doActions(step.events)));
    else this.doActions(step.events);
  }

  private doActions(actions: Collection<GuideAction> | undefined): void {
    for (const action of valuesOf(actions)) runAction(action, this);
  }

  private leaveStep(isChapter = false): void {
    this.moves++;
    for (const timer of this.timers.splice(0)) timer.cancel();
    this.waits.drop(isChapter);
  }

  private run(callback: Callback): void {
    const [first] = callback.args ?? [];
    if (callback.fun === 'doNextStep') this.doNextStep();
    else if (callback.fun === 'onSkipRunStep') this.onSkipRunStep(Number(first));
    else if (callback.fun === 'onStepRunSub') this.onStepRunSub(Number(first));
    else this.listener.run(callback);
  }
}
