import { clock, resources } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { assetsMgr } from '../../../fight';
import { UIEvent } from '../../../ui/UIEvent';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { GameEvent } from '../../../util/GameEvent';
import { gameUtil } from '../../../util/gameUtil';
import { whenDrawn } from '../../../util/whenDrawn';
import { RoleModel } from '../../account/role/RoleModel';
import { getMainEData, type Lesson } from './guideData';

const AGAIN_MS = 2000;
/** How long the story's pictures may load before the battle shares the connection with them. */
const LONGEST_WAIT_MS = 10_000;
/** In the order in which the player sees them. */
const VIEWS = [
  UIID.UIGuideTalk,
  UIID.UIGuideMain,
  UIID.UIGuideMask,
  UIID.UIGuideCompose,
  UIID.UIGuideTip,
  UIID.UIGuideGain,
  UIID.UIGuideGainEffect,
];

/** The way from the login to the main view, for new players through the tutorial's battles. */
export class WayIn {
  /** Whether the main view may open right after the login; if not, `GUIDE_MAIN_FINISHED` follows. */
  canEnterMain = true;

  constructor() {
    EventMgr.on(UIEvent.ON_OPEN_(UIID.UIMain), () => uiManager.close(UIID.UIGuideNight));
    // Not any earlier: on a slow connection the player would have to wait for them.
    EventMgr.on(UIEvent.ON_OPEN_(UIID.UIGuideDramaView), this.fetchNext, this);
    EventMgr.on(UIEvent.ON_OPEN_(UIID.UIGuideMain), this.fetchNext, this);
  }

  /** Whether the main view must stay closed for now. */
  notOpenMain(fromBattle = false): boolean {
    if (!this.canEnterMain) return true;
    if (!assetsMgr.readyInFight) return false;
    if (fromBattle) assetsMgr.readyInFight = false;
    return !fromBattle;
  }

  /** On the very first visit, the story comes first. */
  beginStory(): void {
    this.canEnterMain = false;
    this.letNightFall();
    EventMgr.emit(GameEvent.FIRST_ENTER_GAME);
  }

  /** Opens the tutorial's next battle, or else the main view. Returns whether it is the latter. */
  checkEnterGame(): boolean {
    if (!this.next) {
      this.finish();
      return true;
    }
    this.canEnterMain = false;
    this.openList();
    uiManager.close(UIID.UINoticeText);
    return false;
  }

  finish(): void {
    this.canEnterMain = true;
    EventMgr.emit(GameEvent.GUIDE_MAIN_FINISHED);
  }

  /** The lesson with the next battle to win. */
  get next(): Lesson | undefined {
    const isOpen = ({ dung }: Lesson) => dung && !RoleModel.checkPassDung(dung.id, dung.type);
    return getMainEData().find(isOpen);
  }

  /**
   * Opens the background for everything that follows. It replaces the loading view, so that the
   * screen is never empty.
   */
  private letNightFall(): void {
    const loading = uiManager.getUI(UIID.UILoad);
    if (uiManager.isOpen(UIID.UIGuideNight)) uiManager.close(loading);
    else if (!uiManager.isComing(UIID.UIGuideNight)) {
      uiManager.open(UIID.UIGuideNight, () => uiManager.close(loading));
    }
  }

  /** There is no other way forward, so it keeps trying. */
  private openList(): void {
    this.letNightFall();
    this.fetchWay();
    uiManager.open(UIID.UIGuideMain, (_error, view) => {
      const isWanted = () => !this.canEnterMain && !assetsMgr.getMapNode();
      if (!view) clock.after(AGAIN_MS, () => isWanted() && this.openList());
    });
  }

  /** Loads the background of the list. Returning players haven't read the story meanwhile. */
  private fetchWay(): void {
    const { bg } = this.next ?? {};
    if (bg) resources.load(bg, 'frame');
  }

  /** Loads the list of battles while the player reads, then the battle and what is shown in it. */
  private fetchNext(): void {
    const { dung } = this.next ?? {};
    if (!dung) return;
    this.fetchWay();
    for (const view of VIEWS) gameUtil.preLoadUIAssets(view);
    whenDrawn(() => assetsMgr.fetchBattle(dung.type), LONGEST_WAIT_MS);
  }
}
