import {
  ClipEvent,
  ClipPlayer,
  instantiate,
  isValid,
  Label,
  type Node,
  type Prefab,
  register,
  resources,
  stopTweens,
  tween,
} from '../../../../engine';
import { resLoader } from '../../../core/resLoader';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { tellLost } from '../../../ui/tellLost';
import { gameUtil } from '../../../util/gameUtil';
import { type Collection, valuesOf } from './guideData';

interface DramaStep {
  /** The prefab's name. */
  readonly path: string;
  /** Ms before the picture. 0 or undefined selects the usual wait. */
  readonly delay?: number;
  /** Removes the earlier pictures. */
  readonly clearAll?: boolean;
  readonly hideLabel?: boolean;
  /** Where the picture comes from; with `opacity`, it fades in to that value. */
  readonly offset?: { readonly x?: number; readonly y?: number; readonly opacity?: number };
  /** Seconds for the picture to appear. */
  readonly time?: number;
}

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIGuideDramaView]: Collection<DramaStep>;
  }
}

const FOLDER = 'ui/prefabs/guide/drama/';
/** The large image in the last picture. */
const SIGN = 'ui/guide/sign';
const FIRST = 0.2;
const USUAL_MS = 1500;
/** Seconds before a missing picture is requested again: the last one has the name in it. */
const AGAIN = 2;

/** A story in pictures, one after the other. A tap speeds it up. Whoever opens it closes it. */
export class GuideDramaView extends BaseView {
  private readonly contanier = this.bind('Container');
  private readonly nextLabel = this.bind('nextLabel', Label);
  private steps: readonly DramaStep[] = [];
  private index = 0;
  /** The next picture is waiting for its time. */
  private isWaiting = false;
  /** The next picture's file is loading. */
  private isComing = false;
  /** Plays the last picture's clips one after the other. */
  private player: ClipPlayer | null = null;
  private clip = 0;

  override getAnimaionNode(): Node {
    return this.contanier;
  }

  override start(): void {
    this.nextLabel.text = gameUtil.getI18nString(langEnum.UI_SKIP_GUIDE_DRAMA);
  }

  override onOpen(_previous: number, steps: Collection<DramaStep>): void {
    this.steps = valuesOf(steps);
    for (const { path } of this.steps) resLoader.loadRes(FOLDER + path, 'prefab');
    resources.load(SIGN, 'frame');
    this.scheduleOnce(() => {
      this.doStep();
      this.node.onTouch('end', this.nextStep, this);
    }, FIRST);
  }

  override onClose(): void {
    this.player = null;
    this.node.offTarget(this);
    this.unscheduleAll();
  }

  /** Finishes the current animation, or moves on to the next picture. */
  nextStep(): void {
    if (this.isWaiting) {
      this.show();
      return;
    }
    const clip = this.player?.clips[this.clip];
    if (clip) {
      this.player?.setTime(clip.duration, clip.name);
      this.playNext();
      return;
    }
    // The last picture, where the name is entered, can't be skipped.
    if (this.isComing && this.index === this.steps.length - 1) return;
    const last = this.contanier.children.at(-1);
    if (last) {
      stopTweens(last);
      last.opacity = 255;
    }
    if (this.index >= this.steps.length) return;
    this.index++;
    this.doStep();
  }

  private doStep(): void {
    const step = this.steps[this.index];
    if (!step) {
      this.node.offTarget(this);
      return;
    }
    const wait = step.delay || (this.index === 0 ? 0 : USUAL_MS);
    this.isWaiting = wait > 0;
    if (wait > 0) this.scheduleOnce(this.show, wait / 1000);
    else this.show();
  }

  private readonly show = (): void => {
    const step = this.steps[this.index];
    this.unschedule(this.show);
    this.isWaiting = false;
    if (!step) return;
    this.isComing = true;
    resLoader.loadRes(FOLDER + step.path, 'prefab', (error, prefab) => {
      // A tap may have moved on meanwhile.
      if (!isValid(this) || this.steps[this.index] !== step) return;
      if (prefab) {
        this.enter(prefab, step);
        return;
      }
      tellLost(error);
      this.scheduleOnce(this.show, AGAIN);
    });
  };

  private enter(prefab: Prefab, { clearAll, hideLabel, offset, time = 0 }: DramaStep): void {
    this.isComing = false;
    if (clearAll) this.contanier.destroyChildren();
    const button = this.nextLabel.node.parent;
    if (button) button.active = !hideLabel;
    const node = instantiate(prefab);
    this.contanier.addChild(node);
    const done = () => this.playClips(node);
    if (offset) come(node, offset, time, done);
    else done();
  }

  /** The next picture follows the last clip. */
  private playClips(node: Node): void {
    this.player = node.getComponent(ClipPlayer);
    this.clip = -1;
    node.on(ClipEvent.FINISHED, this.playNext, this);
    this.playNext();
  }

  private playNext(): void {
    this.clip++;
    const clip = this.player?.clips[this.clip];
    if (clip) {
      this.player?.play(clip.name);
      return;
    }
    this.player = null;
    this.nextStep();
  }
}

function come(
  node: Node,
  { x = 0, y = 0, opacity }: NonNullable<DramaStep['offset']>,
  time: number,
  done: () => void,
): void {
  const place = { x: node.x, y: node.y };
  node.setPosition(place.x + x, place.y + y);
  if (opacity && !x && !y) node.opacity = 0;
  tween(node)
    .to(time, { position: place, ...(opacity && { opacity }) })
    .call(done)
    .start();
}

register({ GuideDramaView });
