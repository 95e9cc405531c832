import { clock, storage } from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { HttpUtil } from '../../../core/HttpUtil';
import { assetsMgr } from '../../../fight';
import { MatchType } from '../../../proto/codes';
import { protoLib } from '../../../proto/ProtoLib';
import { CS11300, CS11314 } from '../../../proto/ProtoMessages';
import { UIEvent } from '../../../ui/UIEvent';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { GameEvent } from '../../../util/GameEvent';
import { gameUtil } from '../../../util/gameUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';
import { BattleAssistant } from './BattleAssistant';
import { GUIDE_INIT_TYPE } from './GuideEnum';
import { GUIDE_EVENTS } from './GuideEvent';
import { GuideSkip } from './GuideSkip';
import { GuideSteps } from './GuideSteps';
import { changeShowTips, onStepShowResult, pauseBattle, ruseBattle } from './guideBattle';
import {
  type Chapter,
  getAllChapters,
  getMainEData,
  keysOf,
  type Lesson,
  valuesOf,
} from './guideData';

/** Where the player's choice is kept. */
const ASSISTANT_KEY = 'GuideAssistEnable';
/** Chapter 2, step 3 is 203 for the server, and 2003 for whoever counts where players are lost. */
const PER_CHARGE = 100;
const PER_RF = 1000;
const AGAIN_MS = 2000;
const ALL = GUIDE_INIT_TYPE.PASS_DUNG | GUIDE_INIT_TYPE.PASS_GUIDE;
/** In the order in which the player sees them. */
const VIEWS = [
  UIID.UIGuideMain,
  UIID.UIGuideMask,
  UIID.UIGuideCompose,
  UIID.UIGuideTip,
  UIID.UIGuideGain,
  UIID.UIGuideGainEffect,
];
/** The side road of a battle that didn't end well. */
const LOST = 90;

/** The tutorial: which chapters are still to come, when each begins, and whether the main view may open. */
export class GuideManager {
  private static instance: GuideManager | null = null;

  static getInstance(): GuideManager {
    GuideManager.instance ??= new GuideManager();
    return GuideManager.instance;
  }

  private readonly steps = new GuideSteps({
    onStepDone: (chapter, key) => this.report(chapter, key),
    onChapterDone: (chapter) => this.onGuideChapterFinish(chapter),
    run: ({ fun }) => {
      if (fun === 'stop') this.clear();
      else if (fun === 'skipGuide') this.skip.ask(this.steps.doNextStep);
    },
  });
  private readonly assistant = new BattleAssistant();
  private readonly skip = new GuideSkip(() => this.onSkipped());
  /** The steps that the player has behind him. */
  private readonly ids = new Set<number>();
  private initFlag = 0;
  private _initEnterMain = true;
  /** The chapters that an event begins, by its name and key. */
  private readonly triggers = new Map<string, number[]>();

  private constructor() {
    EventMgr.on(RoleEvent.ROLE_ADD_DUNG, this.addDungHandler, this);
    EventMgr.on(GameEvent.GAME_RESTART, this.forget, this);
    EventMgr.on(GameEvent.FIRST_ENTER_GAME, this.onFirstEnterGame, this);
    EventMgr.on(GameEvent.BATTLE_MAP_INIT, this.onMainEnterDung, this);
    EventMgr.on(GUIDE_EVENTS.DO_NEXT, this.steps.doNextStep);
    EventMgr.on(GUIDE_EVENTS.DO_SUB_NEXT, this.steps.doSubNextStep);
    EventMgr.on(GUIDE_EVENTS.PAUSE_BATTLE, pauseBattle);
    EventMgr.on(GUIDE_EVENTS.RUSE_BATTLE, ruseBattle);
    EventMgr.on(GUIDE_EVENTS.QUIT_DUNG, this.doQuitDung, this);
    EventMgr.on(GUIDE_EVENTS.SHOW_RESULT, onStepShowResult);
    EventMgr.on(GUIDE_EVENTS.CHANGE_SHOW_TIPS, changeShowTips);
    EventMgr.on(GUIDE_EVENTS.CHECK_ENTER_GAME, this.checkEnterGame, this);
    EventMgr.on(GUIDE_EVENTS.ASSIST, () => this.assistant.teach());
    EventMgr.on(UIEvent.ON_OPEN_(UIID.UIMain), () => uiManager.close(UIID.UIGuideNight));
    // Not before: on a slow line the player would wait for them.
    EventMgr.on(UIEvent.ON_OPEN_(UIID.UIGuideDramaView), this.fetchNext, this);
    EventMgr.on(UIEvent.ON_OPEN_(UIID.UIGuideMain), this.fetchNext, this);
  }

  // The way to the main view

  /** Whether the main view may open right after the login; if not, `GUIDE_MAIN_FINISHED` follows. */
  get canEnterMain(): boolean {
    return this._initEnterMain;
  }

  /** Whether the main view must stay closed for now. */
  notOpenMain(_fromBattle = false): boolean {
    return !this._initEnterMain;
  }

  /** The server's list of steps: what it missed while the line was out is told again. */
  setGuideIds(known: readonly number[]): void {
    for (const id of this.ids) if (!known.includes(id)) protoLib.send(CS11300.of({ id }));
    for (const id of known) this.ids.add(id);
    this.setInit(GUIDE_INIT_TYPE.PASS_GUIDE);
  }

  /** Once both lists of a login are there, it is clear where the player stands. */
  setInit(type: GUIDE_INIT_TYPE): void {
    if (this.initFlag === ALL) return;
    this.initFlag |= type;
    if (this.initFlag !== ALL) return;
    const isFirst = this.initListeners();
    this._initEnterMain = !isFirst && this.checkEnterGame();
    if (!isFirst) return;
    this.letNightFall();
    EventMgr.emit(GameEvent.FIRST_ENTER_GAME);
  }

  /** The next battle of the tutorial, or else the main view. */
  checkEnterGame(): boolean {
    if (this.next) {
      this.openList();
      uiManager.close(UIID.UINoticeText);
      return false;
    }
    this._initEnterMain = true;
    EventMgr.emit(GameEvent.GUIDE_MAIN_FINISHED);
    return true;
  }

  /** Behind all that is to come. It takes the place of the loading view, so that the screen is never empty. */
  private letNightFall(): void {
    const loading = uiManager.getUI(UIID.UILoad);
    if (uiManager.isOpen(UIID.UIGuideNight)) uiManager.close(loading);
    else if (!uiManager.isComing(UIID.UIGuideNight)) {
      uiManager.open(UIID.UIGuideNight, () => uiManager.close(loading));
    }
  }

  /** There is no other way on. */
  private openList(): void {
    this.letNightFall();
    uiManager.open(UIID.UIGuideMain, (_error, view) => {
      const isWanted = () => !this._initEnterMain && !assetsMgr.getMapNode();
      if (!view) clock.after(AGAIN_MS, () => isWanted() && this.openList());
    });
  }

  /** The battle that is to be won now. */
  private get next(): Lesson['dung'] {
    const isOpen = ({ dung }: Lesson) => dung && !RoleModel.checkPassDung(dung.id, dung.type);
    return getMainEData().find(isOpen)?.dung;
  }

  /** Loads it, and what is shown in it, while the player reads. */
  private fetchNext(): void {
    if (!this.next) return;
    assetsMgr.fetchBattle(this.next.type);
    for (const view of VIEWS) gameUtil.preLoadUIAssets(view);
  }

  // Chapters

  /** `all`: when all its steps were shown, not just any. */
  calcChapterFinished(chapter: Chapter, all = !chapter.allIds): boolean {
    if (chapter.byMainDung) return this.checkMainIdFinished(chapter.id);
    const isDone = (key: number) => this.ids.has(chapter.id * PER_CHARGE + key);
    const keys = keysOf(chapter);
    return keys.length === 0 || (all ? keys.every(isDone) : keys.some(isDone));
  }

  /** Whether a battle's result waits until the tutorial has had its say. */
  getBreakResult(): boolean {
    return !!this.steps.chapter?.breakResult;
  }

  /** The battle is gone without an end: it is fought anew. */
  onBattleLost(): void {
    this.steps.onStepRunSub(LOST);
  }

  clear(): void {
    this.steps.clear();
    this.skip.hide();
    assetsMgr.canShowTips = true;
    assetsMgr.stopCompose = false;
  }

  /** For the next player. */
  forget(): void {
    this.clear();
    this.assistant.forget();
    this.ids.clear();
    this.triggers.clear();
    this.initFlag = 0;
    this._initEnterMain = true;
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

  /** Notes what begins each unfinished chapter. True if the player hasn't even begun. */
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
    if (this.next && assetsMgr.checkIsTutorials() && !isPartner) this.skip.show();
  }

  private doEventIds(name: string, key: string | number): void {
    const chapters = this.triggers.get(`${name} ${key}`) ?? [];
    chapters.some((id) => this.steps.start(id));
  }

  // What others hear of it

  private report(chapter: number, key: number): void {
    const id = chapter * PER_CHARGE + key;
    if (this.ids.has(id)) return;
    this.ids.add(id);
    protoLib.send(CS11300.of({ id }));
    if (!Config.AFURL) return;
    HttpUtil.xhrGet(Config.mixUrl(Config.AFURL, { Step: chapter * PER_RF + key }));
  }

  private onSkipped(): void {
    // The line may be lost just now; told twice, it does no harm.
    protoLib.ask(new CS11314());
    assetsMgr.getMapNode()?.closeSocket();
    this.doQuitDung();
    this.clear();
    this.triggers.clear();
    this._initEnterMain = true;
    uiManager.close(UIID.UIGuideMain);
    EventMgr.emit(GameEvent.GUIDE_MAIN_FINISHED);
  }

  // The help in battles

  /** A battle begins, or is over. */
  changeNormalGuide(enable = true): void {
    const isWanted = enable && this.assistantEnable && !assetsMgr.checkIsTutorials();
    if (isWanted) this.assistant.begin();
    else this.assistant.end();
    if (!enable) this.skip.hide();
  }

  /** Whether hints show in battles. Nobody has them without asking for them. */
  get assistantEnable(): boolean {
    return storage.get(ASSISTANT_KEY) === 'true';
  }

  set assistantEnable(enabled: boolean) {
    storage.set(ASSISTANT_KEY, String(enabled));
  }
}
