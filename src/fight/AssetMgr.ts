import { canvas, clock } from '../../engine';
import { Config } from '../Config';
import { EventMgr } from '../core/EventMgr';
import { HttpUtil } from '../core/HttpUtil';
import { langEnum } from '../dataEnum/LangEnum';
import type { ViewKey } from '../dataEnum/viewKeys';
import { LoginModel } from '../mod/login/LoginModel';
import { roadDialog } from '../mod/login/roadDialog';
import { ClientSocketType, protoLib } from '../proto/ProtoLib';
import { CS10250, type SC10370 } from '../proto/ProtoMessages';
import { MatchType } from '../proto/ProtoVO';
import { UIID } from '../ui/UIID';
import { uiManager } from '../ui/uiManager';
import { animationPool } from '../util/AnimationPool';
import { EDataUtil } from '../util/EDataUtil';
import { GameEvent } from '../util/GameEvent';
import { gameUtil } from '../util/gameUtil';
import { fightProtoMgr } from './FightProtoMgr';

/** The fonts of numbers in battle. */
export const FightNumberFontType = {
  HIT: 0,
  CRIT: 1,
  NORMAL: 2,
  LV: 3,
  PLANT: 4,
  COMPOSE: 5,
} as const;
export type FightNumberFontType = (typeof FightNumberFontType)[keyof typeof FightNumberFontType];

/** The character that stands for 0 in each of them; HIT writes plain digits. */
const ZEROS: Partial<Record<FightNumberFontType, string>> = {
  [FightNumberFontType.CRIT]: 'a',
  [FightNumberFontType.NORMAL]: 'l',
  [FightNumberFontType.LV]: '0',
  [FightNumberFontType.PLANT]: 'I',
  [FightNumberFontType.COMPOSE]: 'Q',
};

const MAPS: Partial<Record<MatchType, string>> = {
  [MatchType.BATTLE_TYPE_COORDINATION]: 'MapPVE',
  [MatchType.BATTLE_TYPE_TUTORIAL_C1]: 'MapPVE',
  [MatchType.BATTLE_TYPE_ADVENTURE]: 'MapRisk',
  [MatchType.BATTLE_TYPE_ADVENTURE1]: 'MapRisk',
  [MatchType.BATTLE_TYPE_CHAIN]: 'MapGuild',
  [MatchType.BATTLE_TYPE_LIFE]: 'MapGuild',
};

/** The battle manager. It also answers for the line to the game server. */
export class AssetMgr {
  /** The account is lost to this client: it tries no reconnection until the game starts anew. */
  isSwitchAccount = false;
  /** The dungeon whose map is loaded, 0 outside battles. */
  dungId = 0;
  /** The server has announced a battle to come back to. */
  readyInFight = false;
  private _roleReported = false;

  /** A whole number from `min` up to, but not with, `max`. The same within one ms. */
  randomRangeInt(min: number, max: number): number {
    const random = ((9301 * clock.now + 49297) % 233280) / 233280;
    return Math.floor(random * (max - min) + min);
  }

  /** Makes the battle's animations known. */
  initPool(): void {
    const table = EDataUtil.getEData('AniExEEData');
    if (table) animationPool.initConfig(table);
  }

  /** A number as its font writes it. A text instead of the font is shown where there is no number. */
  getFightNumber(
    value: number | string | null | undefined,
    option: FightNumberFontType | string = FightNumberFontType.NORMAL,
  ): string {
    const [font, fallback] =
      typeof option === 'string' ? [FightNumberFontType.NORMAL, option] : [option, '0'];
    const missing = value === null || value === undefined || value === '' || Number.isNaN(value);
    const digits = String(missing ? fallback : value);
    const zero = ZEROS[font]?.charCodeAt(0);
    if (zero === undefined) return digits;
    return digits.replace(/\d/g, (digit) => String.fromCharCode(zero + Number(digit)));
  }

  /** The prefab of the map on which a kind of battle is fought. */
  getMapURL(type: MatchType): string {
    return `fight/prefabs/map/${MAPS[type] ?? 'MapPVP'}`;
  }

  /** Asks the server to find an opponent or a partner. */
  doBattle(type: MatchType = MatchType.BATTLE_TYPE_AGAINST): void {
    fightProtoMgr.priorityInit(true);
    protoLib.send(CS10250.of({ type }));
  }

  /** Tells the account service of the role, once in a run. */
  reportRole(): void {
    if (this._roleReported || !Config.AccountURL) return;
    this._roleReported = true;
    HttpUtil.xhrGet(Config.mixUrl(Config.AccountURL));
  }

  showConnectView(type: ClientSocketType = ClientSocketType.NORMAL): void {
    if (this.isSwitchAccount || uiManager.isOpen(UIID.UIReconnection)) return;
    uiManager.open(UIID.UIReconnection, { type });
  }

  /** Code 1: the account was used to log in elsewhere. */
  switchAccountHandler({ code }: SC10370): void {
    if (code !== 1) return;
    this.isSwitchAccount = true;
    this.showDisconnectTips(langEnum.UI_ACCOUNT_SWITCH);
  }

  /** A dialog whose only way out leads to the launcher. */
  showDisconnectTips(key: ViewKey = langEnum.UI_WEBSOCKETCONNECTFAIL): void {
    canvas.child('guide')?.destroy();
    roadDialog(gameUtil.getI18nString(key), () => this.restart());
  }

  /** Leaves the battle. */
  unuse(): void {
    this.isSwitchAccount = false;
    this.readyInFight = false;
  }

  private restart(): void {
    this._roleReported = false;
    this.unuse();
    // Nothing may log the old account in again behind the launcher.
    LoginModel.clearData();
    protoLib.closeAllSockets();
    uiManager.closeAll();
    uiManager.open(UIID.UILauncher);
    uiManager.open(UIID.UIMessage);
    gameUtil.clearAllLaterCallBack();
    EventMgr.emit(GameEvent.GAME_RESTART);
  }
}

export const assetsMgr = new AssetMgr();
