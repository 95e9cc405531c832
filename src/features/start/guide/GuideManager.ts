import { type EventName, log, type Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { resLoader } from '../../../core/resLoader';
import { assetsMgr } from '../../../fight';
import { MatchType } from '../../../proto/codes';
import { protoLib } from '../../../proto/ProtoLib';
import { CS11314, type SC10220 } from '../../../proto/ProtoMessages';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { GameEvent } from '../../../util/GameEvent';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';
import { BattleAssistant } from './BattleAssistant';
import { GUIDE_INIT_TYPE } from './GuideEnum';
import { GUIDE_EVENTS } from './GuideEvent';
import { GuideReports } from './GuideReports';
import { GuideSkip } from './GuideSkip';
import { GuideSteps } from './GuideSteps';
import type { Callback } from './GuideWaits';
import * as guideBattle from './guideBattle';
import {
  type Chapter,
  getAllChapters,
  getchapterEData,
  getMainEData,
  getText,
  keysOf,
  valuesOf,
} from './guideData';
import { showModel } from './showModel';
import { WayIn } from './WayIn';
import { waitTests } from './waitTests';

const ALL = GUIDE_INIT_TYPE.PASS_DUNG | GUIDE_INIT_TYPE.PASS_GUIDE;
/** The side path for a battle that wasn't won. */
const LOST = 90;

/** The tutorial: which chapters are still ahead, and when each begins. */
export class GuideManager {
  static readonly getName = getText;
  private static instance: GuideManager | null = null;

  static getSpriteFrame(id: number | string, sprite: Sprite, done?: () => void): void {
    showModel(sprite, id, done);
  }

  static getInstance(): GuideManager {
    GuideManager.instance ??= new GuideManager();
    return GuideManager.instance;
  }

  readonly wayIn = new WayIn();
  readonly assistant = new BattleAssistant();
  private readonly steps = new GuideSteps({
    onStepDone: () => this.reports.reportServer(),
    onChapterDone: (chapter) => this.onGuideChapterFinish(chapter),
    run: (callback) => this.run(callback),
  });
  private readonly reports = new GuideReports(this.steps);
  private readonly skip = new GuideSkip(() => this.onSkipped());
  private initFlag = 0;
  /** The chapters that an event starts, by its name and key. */
  private readonly triggers = new Map<string, number[]>();

  private constructor() {
    EventMgr.on(RoleEvent.ROLE_ADD_DUNG, this.addDungHandler, this);
    EventMgr.on(GameEvent.GAME_RESTART, this.forget, this);
    EventMgr.on(GameEvent.FIRST_ENTER_GAME, this.onFirstEnterGame, this);
    EventMgr.on(GameEvent.BATTLE_MAP_INIT, this.onMainEnterDung, this);
    this.changeEvents();
    EventMgr.on(GUIDE_EVENTS.ASSIST, () => this.assistant.teach());
  }

  /** Whether the player wants hints in battles. */
  get assistantEnable(): boolean {
    return this.assistant.assistantEnable;
  }

  set assistantEnable(enabled: boolean) {
    this.assistant.assistantEnable = enabled;
  }

  /** Operations that the tutorial's data can call. */
  private readonly operations: Readonly<Record<string, (...args: never[]) => unknown>> = {
    ...guideBattle,
    doNextStep: this.steps.doNextStep,
    doSubNextStep: this.steps.doSubNextStep,
    onSkipRunStep: (key: number) => this.steps.onSkipRunStep(key),
    onStepRunSub: (id: number) => this.steps.onStepRunSub(id),
    forceDoStep: (chapter: number, key: number) => this.steps.forceDoStep(chapter, key),
    removeGuideEventByName: (name: string, fun: string, isChapter?: boolean) =>
      this.steps.waits.removeGuideEventByName(name, fun, isChapter),
    checkCallGuideEvent: (name: string, fun: string, ...told: [unknown, ...unknown[]]) =>
      this.steps.waits.checkCallGuideEvent(name, fun, ...told),
    onStepCheckDungComplete: (isWin: boolean, end: SC10220) =>
      this.onStepCheckDungComplete(isWin, end),
    stop: (isDone?: boolean) => this.stop(isDone),
    doQuitDung: () => this.doQuitDung(),
    showSkipBtn: () => this.skip.show(),
    skipGuide: (isPlain?: boolean) => this.skipGuide(isPlain),
    reportServer: (all?: boolean) => this.reports.reportServer(all),
    reportRF: (isNew?: boolean) => this.reports.reportRF(isNew),
  };

  private run({ fun, args = [] }: Callback): void {
    const operation = Object.hasOwn(this.operations, fun) ? this.operations[fun] : undefined;
    if (operation) operation(...(args as never[]));
    else if (Object.hasOwn(waitTests, fun)) this.steps.waits.hear(fun, args);
    else log.error(`The tutorial has no operation ${fun}`);
  }

  /** Starts or stops listening to the events from the tutorial's data and views. */
  changeEvents(on = true): void {
    const change = <Args extends unknown[]>(
      name: EventName<Args>,
      handler: (...args: NoInfer<Args>) => void,
    ) => {
      if (on) EventMgr.on(name, handler, this);
      else EventMgr.off(name, handler, this);
    };
    const { steps } = this;
    change(GUIDE_EVENTS.DO_NEXT, steps.doNextStep);
    change(GUIDE_EVENTS.DO_SUB_NEXT, steps.doSubNextStep);
    change(GUIDE_EVENTS.PAUSE_BATTLE, guideBattle.pauseBattle);
    change(GUIDE_EVENTS.RUSE_BATTLE, guideBattle.ruseBattle);
    change(GUIDE_EVENTS.QUIT_DUNG, this.doQuitDung);
    change(GUIDE_EVENTS.SHOW_RESULT, guideBattle.onStepShowResult);
    change(GUIDE_EVENTS.CHANGE_SHOW_TIPS, guideBattle.changeShowTips);
    change(GUIDE_EVENTS.CHECK_ENTER_GAME, this.checkEnterGame);
    change(GUIDE_EVENTS.DO_PRE_LOAD, this.doPreLoad);
    if (on) return;
    steps.clearMap();
    steps.waits.removeGuideEvents();
    steps.waits.removeGuideEvents(true);
  }

  // The start

  /** Takes the server's list of steps. */
  setGuideIds(known: readonly number[]): void {
    this.reports.compare(known);
    this.setInit(GUIDE_INIT_TYPE.PASS_GUIDE);
  }

  /** Once both lists of a login have arrived, the tutorial knows how far the player has come. */
  setInit(type: GUIDE_INIT_TYPE): void {
    if (this.initFlag === ALL) return;
    this.onTypeInit(type);
    if (this.initFlag !== ALL) return;
    if (this.initListeners()) this.wayIn.beginStory();
    else this.checkEnterGame(true);
  }

  isTypeInit(type: GUIDE_INIT_TYPE): boolean {
    return (this.initFlag & type) > 0;
  }

  onTypeInit(type: GUIDE_INIT_TYPE): void {
    this.initFlag |= type;
  }

  /** Whether the main view may open right after the login. */
  get canEnterMain(): boolean {
    return this.wayIn.canEnterMain;
  }

  /** Whether the main view must stay closed for now. */
  notOpenMain(fromBattle = false): boolean {
    return this.wayIn.notOpenMain(fromBattle);
  }

  /**
   * Opens the tutorial's next battle. Returns true if there is none left, and the main view can open.
   * `preload`: also loads what the chapter before that battle names.
   */
  checkEnterGame(preload = false): boolean {
    const { mainId } = this.wayIn.next ?? {};
    if (preload && mainId) this.doPreLoad(mainId - 1);
    return this.wayIn.checkEnterGame();
  }

  /** Loads what the chapter names, in the background. */
  doPreLoad(id: number): void {
    const { urls = [], dir } = getchapterEData(id)?.preLoads ?? {};
    const loadFolder = () => dir && resLoader.loadResDir(dir, undefined);
    resLoader.loadArray(urls, undefined, loadFolder);
  }

  // Chapters

  /** `all`: only if all its steps were shown, not just any. */
  calcChapterFinished(chapter: Chapter, all = !chapter.allIds): boolean {
    if (chapter.byMainDung) return this.checkMainIdFinished(chapter.id);
    const isDone = (key: number) => this.reports.has(chapter, key);
    const keys = keysOf(chapter);
    return keys.length === 0 || (all ? keys.every(isDone) : keys.some(isDone));
  }

  /** Whether a battle's result has to wait for the tutorial. */
  getBreakResult(): boolean {
    return !!this.steps.chapter?.breakResult;
  }

  /** The battle was lost without an end: it has to be fought again. */
  onBattleLost(): void {
    this.steps.onStepRunSub(LOST);
  }

  /** With `true`, the chapter counts as finished; otherwise it can begin again. */
  stop(isDone?: unknown): void {
    const { chapter } = this.steps;
    if (isDone === true && chapter) this.onGuideChapterFinish(chapter);
    else this.clear();
  }

  clear(): void {
    this.steps.clear();
    this.skip.hide();
    assetsMgr.canShowTips = true;
    assetsMgr.stopCompose = false;
  }

  /** Resets for the next player. */
  forget(): void {
    this.clear();
    this.assistant.forget();
    this.reports.forget();
    this.triggers.clear();
    this.initFlag = 0;
    this.wayIn.canEnterMain = true;
  }

  private doQuitDung(): void {
    this.skip.hide();
    assetsMgr.canShowTips = true;
    assetsMgr.unuse();
  }

  private checkMainIdFinished(chapter: number): boolean {
    return getMainEData().some(
      ({ mainId, dung }) =>
        mainId === chapter && !!dung && RoleModel.checkPassDung(dung.id, dung.type),
    );
  }

  /** Registers what starts each unfinished chapter. Returns true if the player hasn't begun. */
  private initListeners(): boolean {
    let isFirst = false;
    for (const chapter of getAllChapters()) {
      if (this.calcChapterFinished(chapter)) continue;
      isFirst ||= !!chapter.gameInit;
      for (const { name, args } of valuesOf(chapter.cons)) {
        const key = `${name} ${args}`;
        this.triggers.set(key, [...(this.triggers.get(key) ?? []), chapter.id]);
      }
    }
    return isFirst;
  }

  private onGuideChapterFinish(chapter: Chapter): void {
    this.reports.reportServer(true);
    this.clear();
    for (const [key, chapters] of this.triggers) {
      this.triggers.set(
        key,
        chapters.filter((id) => id !== chapter.id),
      );
    }
  }

  private addDungHandler(): void {
    this.setInit(GUIDE_INIT_TYPE.PASS_DUNG);
  }

  private onFirstEnterGame(): void {
    this.doEventIds(GameEvent.FIRST_ENTER_GAME, 'INIT_GAME');
  }

  private onMainEnterDung(): void {
    const type = assetsMgr.dungType;
    this.doEventIds(GameEvent.BATTLE_MAP_INIT, type);
    const isPartner = type === MatchType.BATTLE_TYPE_TUTORIAL_C1;
    if (this.wayIn.next && assetsMgr.checkIsTutorials() && !isPartner) this.skip.show();
  }

  private doEventIds(name: string, key: string | number): void {
    const chapters = this.triggers.get(`${name} ${key}`) ?? [];
    chapters.some((id) => this.checkDoChapter(id) && this.steps.start(id));
  }

  /** Could hold a chapter back. */
  checkDoChapter(_id: number): boolean {
    return true;
  }

  /** The end of a battle: after a victory, shows the result and ends the chapter. */
  onStepCheckDungComplete(isWin: boolean, end: SC10220): void {
    if (isWin) {
      uiManager.open(UIID.UIResultPVP, [end, false]);
      this.stop(true);
    } else this.steps.doNextStep();
  }

  /**
   * `isPlain` false: a step is asking, and the tutorial continues with the next step if the player
   * declines.
   */
  skipGuide(isPlain = true): void {
    this.skip.ask(isPlain ? undefined : this.steps.doNextStep);
  }

  private onSkipped(): void {
    // The connection may be down right now. Sending this twice does no harm.
    protoLib.ask(new CS11314());
    assetsMgr.getMapNode()?.closeSocket();
    this.doQuitDung();
    this.clear();
    this.triggers.clear();
    uiManager.close(UIID.UIGuideMain);
    this.wayIn.finish();
  }

  /** A battle begins or ends. */
  changeNormalGuide(enable = true): void {
    this.assistant.changeNormalGuide(enable);
    if (!enable) this.skip.hide();
  }
}
