/*
 * Runs a loading screen on two independent tracks: the files, and a rolling number that drives the
 * bar and its label. `init` must store the arguments before `start` begins both tracks. The number
 * moves through the stages by calling `nextStage` at each stop, and `onCompleted` calls it too
 * once the files are there. Only when the number has then reached 100 do `onFinish` and `complete`
 * hand control back to the caller.
 */
import {
  ClipPlayer,
  clock,
  isValid,
  Label,
  log,
  ProgressBar,
  register,
  tween,
} from '../../../../engine';
import { Config } from '../../../Config';
import { AudioMgr } from '../../../core/AudioMgr';
import { resLoader } from '../../../core/resLoader';
import { langEnum, viewKey } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { RollNumber } from '../../../ui/components/RollNumber';
import { gameUtil } from '../../../util/gameUtil';
import { whenDrawn } from '../../../util/whenDrawn';
import { NoticeModel } from '../../main/notice/NoticeModel';
import { LoadModel } from './LoadModel';

interface LoadArgs {
  /** A path ending in "/" is a folder. */
  urls: readonly string[];
  /**
   * Runs after the bar has reached its end and, with `autoClose`, after the view was told to
   * close.
   */
  callback?: () => void;
  /** Without it, whoever opened the view closes it. */
  autoClose?: boolean;
  /** Also waits for pictures that are already loading. */
  withPictures?: boolean;
}

/**
 * Paired by index with `anims`: the first clip plays on `anim1`, the second on `anim2`.
 */
const CLIPS = ['autoAnim/anim/1002/play', 'autoAnim/anim/1003/play'];
const TIPS = 23;
/** The first tips explain what the game is about. */
const FIRST_TIPS = 2;
const TIP_SECONDS = 3;

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UILoad]: LoadArgs;
  }
}

/**
 * Covers the screen while something loads. The bar doesn't follow the files: it runs to 90 % by
 * itself, and to the end once everything has loaded.
 */
export class LoadView extends BaseView {
  private readonly tip = this.bind('tip', Label);
  private readonly progressBar = this.bind('progressBar', ProgressBar);
  private readonly progress = this.bind('progress', Label);
  private readonly tip2 = this.bind('tip2', Label);
  private readonly anims = [this.bind('anim1', ClipPlayer), this.bind('anim2', ClipPlayer)];
  /**
   * Needs `progress`, so it has to stay below that field.
   */
  private readonly numComp = this.progress.addComponent(RollNumber);
  /** Seconds for the whole bar. */
  private readonly _duration = 1;
  /** Where the bar pauses by itself. */
  private readonly _stages = [0.1, 0.4, 0.9];
  /**
   * `nextStage` increases this before reading, so -1 makes the first stage index 0.
   */
  private _stage = -1;
  private _completed = false;
  private _loadResTime = 0;
  private arg: LoadArgs = { urls: [] };

  override init(args: LoadArgs): void {
    this.arg = args;
  }

  override start(): void {
    // Must come before `nextStage`, so that the bar and the label follow the number from its first
    // step.
    this.numComp.setProgressCallback((value) => this.numProgress(value));
    this.nextStage();
    const begun = clock.now;
    const { urls, withPictures } = this.arg;
    const done = () => this.onCompleted(begun);
    resLoader.loadArray(urls, () => (withPictures ? whenDrawn(done) : done()), this.getUseKey());
    this.randomTip();
    this.schedule(this.randomTip, TIP_SECONDS);
    if (Config.iOSAudit) {
      this.tip2.text = gameUtil.getI18nString(langEnum.UI_IOS_LOAD_TIP);
      // The bar is only hidden. Its number keeps rolling, because the caller's callback depends on
      // it reaching 100.
      this.progressBar.node.opacity = 0;
    } else this.playAnims();
  }

  numProgress(value: number): void {
    this.progressBar.progress = value / 100;
    this.progress.text = `${value}%`;
  }

  /**
   * While loading, the number rolls to 10 in 0.1 s, to 40 in another 0.3 s and to 90 in another
   * 0.5 s. An arrow function, because it is handed over as a callback and needs `this`.
   */
  private readonly nextStage = (): void => {
    const shown = this.numComp.cur / 100;
    if (this._completed) {
      // With a `_duration` of 1 this comes to 1 s, of which only the missing share is used: from
      // 90 % the rest takes 0.1 s, from 40 % it takes 0.6 s.
      const seconds = Math.min(Math.max(this._loadResTime, 1), this._duration);
      this.numComp.setDst(100, () => this.onFinish(), seconds * (1 - shown));
      return;
    }
    const stage = this._stages[++this._stage];
    // After the last stage the number rests at 90 until `onCompleted` calls again.
    if (stage === undefined) return;
    this.numComp.setDst(100 * stage, this.nextStage, this._duration * (stage - shown));
  };

  private onCompleted(begun: number): void {
    this._loadResTime = (clock.now - begun) / 1000;
    log.info(`Loaded in ${this._loadResTime} s`);
    // The view may be gone before its files arrive. Then the caller's callback doesn't run either.
    if (!isValid(this)) return;
    this._completed = true;
    this.nextStage();
  }

  private onFinish(): void {
    if (LoadModel.IsLogin) AudioMgr.loadJingle('loading');
    LoadModel.IsLogin = false;
    this.scheduleOnce(this.complete, 0.01);
  }

  private readonly complete = (): void => {
    const { autoClose, callback } = this.arg;
    if (autoClose) this.close();
    callback?.();
  };

  private readonly randomTip = (): void => {
    // The upper bound is exclusive: a first visit draws from 1 to 2, later ones from 1 to 23.
    // Without a matching text key the tip stays empty.
    const count = NoticeModel.isFirstVisit ? FIRST_TIPS : TIPS;
    const key = viewKey(`UI_LOAD_TIP${gameUtil.randomInt(1, count + 1)}`);
    this.tip.text = (key && gameUtil.getI18nString(key)) ?? '';
    this.tip.node.opacity = 0;
    // Fading in, waiting and fading out take 0.4 + 2.2 + 0.4 = 3 s, exactly `TIP_SECONDS`, so a
    // tip has vanished when the next one replaces it.
    tween(this.tip.node)
      .to(0.4, { opacity: 255 })
      .wait(TIP_SECONDS - 0.8)
      .to(0.4, { opacity: 0 })
      .start();
  };

  private playAnims(): void {
    for (const [i, path] of CLIPS.entries()) {
      resLoader.loadRes(path, 'clip', (_error, clip) => {
        const player = this.anims[i];
        // The animations are decoration: a clip that fails to load, or arrives after the view has
        // gone, is skipped and the loading goes on.
        if (!clip || !player || !isValid(player)) return;
        player.add(clip, 'play');
        player.play('play');
      });
    }
  }
}

register({ LoadView });
