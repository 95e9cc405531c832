import { log, platform, resources } from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { assetsMgr } from '../../../fight';
import { ChannelSDKClr, DataType } from '../../../platform/sdk/ChannelSDKClr';
import { protoLib } from '../../../proto/ProtoLib';
import { CS10300, type SC10300 } from '../../../proto/ProtoMessages';
import { offerRetry } from '../../../ui/roadDialog';
import { UICF } from '../../../ui/UICF';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { GameEvent } from '../../../util/GameEvent';
import { ModRPURL } from '../../common/unlocks/ModEnum';
import { MainModel } from '../../main/main/MainModel';
import { whenBuilt } from '../../main/main/whenBuilt';
import { GuideManager } from '../../start/guide/GuideManager';
import { AnswerLimit } from '../../start/login/AnswerLimit';
import { RoleEvent } from './RoleEvent';
import { RoleModel } from './RoleModel';

/** Views everywhere instantiate these without loading them. */
const CELLS = [
  'ui/prefabs/common/RewardItem',
  'ui/prefabs/common/FaceItem',
  'ui/prefabs/common/HeadItem',
  'ui/prefabs/plant/PlantItem',
  'ui/prefabs/shop/ShopSubItem',
  ...Object.values(ModRPURL),
];

/** Loaded before the main view, in addition to its own assets. */
const RESOURCES = ['data/eData/', 'audios/sound/click', 'ui/prefabs/common/', ...CELLS];

/** The way from the login to the main view. */
class GameEntry {
  private readonly answer = new AnswerLimit();
  /** The player's record has been requested but hasn't arrived. */
  private waiting = false;

  getUrls(): string[] {
    const { prefab, preloadRes = [] } = UICF[UIID.UIMain];
    const page = MainModel.getMenuUrl(MainModel.defID);
    const urls = new Set([...RESOURCES, prefab, ...preloadRes, ...(page ? [page] : [])]);
    return [...urls].filter((url) => url.endsWith('/') || resources.known(url));
  }

  /**
   * Runs after every login, including one forced by a lost connection: any loading in progress then
   * continues.
   */
  begin(): void {
    const isLoading = uiManager.isOpen(UIID.UILoad) || uiManager.isComing(UIID.UILoad);
    if (isLoading) this.resume();
    else this.loadAsset();
  }

  /** The loading view stays until the main view is there. */
  private loadAsset(): void {
    this.waiting = false;
    const args = { urls: this.getUrls(), callback: () => this.onLoaded() };
    uiManager.open(UIID.UILoad, args, (_error, view) => {
      if (!view) offerRetry(() => this.loadAsset());
    });
  }

  send10300(): void {
    this.waiting = true;
    assetsMgr.initPool();
    this.answer.start();
    protoLib.send(new CS10300());
  }

  onRecv10300({ create_timestamp }: SC10300): void {
    this.answer.answered();
    this.waiting = false;
    Config.RoleCtime = create_timestamp;
    try {
      EventMgr.emit(RoleEvent.READY);
    } finally {
      if (platform.miniGame === 'wechat') assetsMgr.reportRole();
      if (GuideManager.getInstance().canEnterMain) this._realEnterMain(false);
      else EventMgr.once(GameEvent.GUIDE_MAIN_FINISHED, this.afterGuide, this);
    }
  }

  /** The connection is back: the record may have been lost with the old one. */
  resume(): void {
    if (this.waiting) this.send10300();
  }

  /** The data tables and those cells are indispensable; other files may be missing. */
  private onLoaded(): void {
    const areCellsHere = CELLS.every((path) => resources.cached(path, 'prefab'));
    if (!EDataUtil.getEData('LevelEData') || !areCellsHere) {
      offerRetry(() => this.loadAsset());
      return;
    }
    for (const id of [UIID.UILauncher, UIID.UILoginSDK, UIID.UILoginSelectSrv]) uiManager.close(id);
    this.send10300();
  }

  private afterGuide(): void {
    this.prepareMain(() => this._realEnterMain(false));
  }

  /** Loads the main view's assets, then has it built under the loading view, which stays open. */
  prepareMain(build: () => void): void {
    uiManager.open(UIID.UILoad, { urls: this.getUrls(), callback: build }, (_error, view) => {
      if (!view) build();
    });
  }

  private _realEnterMain(fromBattle = true): void {
    EventMgr.off(GameEvent.BATTLE_MAP_INIT, this._startInBattle, this);
    if (!GuideManager.getInstance().notOpenMain(fromBattle)) {
      uiManager.open(UIID.UIMain, (_error, view) => this.onMain(!!view));
    } else if (assetsMgr.readyInFight) {
      // Whichever comes first.
      EventMgr.once(GameEvent.BATTLE_WEB_SOCKET_CLOSED, this._realEnterMain, this);
      EventMgr.once(GameEvent.BATTLE_MAP_INIT, this._startInBattle, this);
    }
  }

  private _startInBattle(): void {
    EventMgr.off(GameEvent.BATTLE_WEB_SOCKET_CLOSED, this._realEnterMain, this);
  }

  private onMain(opened: boolean): void {
    if (!opened) {
      log.error('The main view did not open');
      offerRetry(() => this._realEnterMain(false));
      return;
    }
    uiManager.close(UIID.UILauncher);
    whenBuilt(() => this.reveal());
  }

  private reveal(): void {
    uiManager.close(UIID.UILoad);
    if (!RoleModel.name) uiManager.open(UIID.UILoginCreateRole);
    else if (platform.miniGame !== 'wechat') assetsMgr.reportRole();
    ChannelSDKClr.submitExtraData(DataType.ENTER_GAME);
  }
}

export const gameEntry = new GameEntry();
