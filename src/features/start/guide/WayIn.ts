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
/** For the pictures of the story, before the battle shares the line with them. */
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

/** From the login to the main view: for newcomers it leads through the battles of the tutorial. */
export class WayIn {
  /** Whether the main view may open right after the login; if not, `GUIDE_MAIN_FINISHED` follows. */
  canEnterMain = true;

  constructor() {
    EventMgr.on(UIEvent.ON_OPEN_(UIID.UIMain), () => uiManager.close(UIID.UIGuideNight));
    // Not before: on a slow line the player would wait for them.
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

  /** Who has never been here sees the story first. */
  beginStory(): void {
    this.canEnterMain = false;
    this.letNightFall();
    EventMgr.emit(GameEvent.FIRST_ENTER_GAME);
  }

  /** The next battle of the tutorial, or else the main view. */
  readonly checkEnterGame = (): void => {
    if (!this.next) {
      this.finish();
      return;
    }
    this.canEnterMain = false;
    this.openList();
    uiManager.close(UIID.UINoticeText);
  };

  finish(): void {
    this.canEnterMain = true;
    EventMgr.emit(GameEvent.GUIDE_MAIN_FINISHED);
  }

  /** With the battle that is to be won now. */
  get next(): Lesson | undefined {
    const isOpen = ({ dung }: Lesson) => dung && !RoleModel.checkPassDung(dung.id, dung.type);
    return getMainEData().find(isOpen);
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
    this.fetchWay();
    uiManager.open(UIID.UIGuideMain, (_error, view) => {
      const isWanted = () => !this.canEnterMain && !assetsMgr.getMapNode();
      if (!view) clock.after(AGAIN_MS, () => isWanted() && this.openList());
    });
  }

  /** The picture behind the list. Who comes back has read no story meanwhile: it comes beside the view. */
  private fetchWay(): void {
    const { bg } = this.next ?? {};
    if (bg) resources.load(bg, 'frame');
  }

  /** Loads the way to it while the player reads; then the battle, and what is shown in it. */
  private fetchNext(): void {
    const { dung } = this.next ?? {};
    if (!dung) return;
    this.fetchWay();
    for (const view of VIEWS) gameUtil.preLoadUIAssets(view);
    whenDrawn(() => assetsMgr.fetchBattle(dung.type), LONGEST_WAIT_MS);
  }
}
