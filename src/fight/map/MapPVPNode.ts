import { Label, register, resources, tween } from '../../../engine';
import { RoundNews } from '../../dataEnum/battleNews';
import { langEnum } from '../../dataEnum/LangEnum';
import type { ViewKey } from '../../dataEnum/viewKeys';
import { MatchType } from '../../proto/codes';
import type { SC10217 } from '../../proto/ProtoMessages';
import { UICF } from '../../ui/UICF';
import { UIID } from '../../ui/UIID';
import { uiManager } from '../../ui/uiManager';
import { gameUtil } from '../../util/gameUtil';
import { UIUtil } from '../../util/UIUtil';
import { assetsMgr } from '../AssetMgr';
import { battleTime } from '../battleTime';
import { MapType, SIDES } from '../enums';
import { Meeting } from '../looks/Meeting';
import { MIRROR } from './MapBaseNode';
import { MapDuoNode } from './MapDuoNode';

/** Seconds from the start of a round until the list of bosses opens. */
const STRIP = 0.8;
/** Positions in the bar with the boss, relative to its centre. */
const CAPTION = { from: -126, toCountdown: -42, toBoss: 74, toEnd: 126 };

/** The map for two opponents. */
export class MapPVPNode extends MapDuoNode {
  private readonly bossLabel = this.bind('bossLabel', Label);
  private readonly remainLabel = this.bind('remainLabel', Label);
  private readonly surroundNode = this.bind('surroundNode');
  private readonly meeting = this.bind('meeting', Meeting);
  private shownSeconds = Number.NaN;
  /** Whether the opening has been shown. After a reconnect, the server sends the first round again. */
  private isOpened = false;
  _bossId = Number.NaN;

  override reuseSub(): void {
    super.reuseSub();
    this.isOpened = false;
    const isFirst = assetsMgr.dungType === MatchType.BATTLE_TYPE_TUTORIAL_A1;
    this.surroundNode.active = !isFirst;
    this.bossLabel.node.active = this.bossFlagSprite.node.active = !isFirst;
    this.caption(isFirst ? langEnum.UI_TUTORIALS_TIP : langEnum.UI_FIGHT_BOSS_WILL_TIME);
    this.noticeRefresh(MapType.MAP_SELF, true);
    this.noticeRefresh(MapType.MAP_TARGET, true);
  }

  override unuse(): void {
    this.meeting.stop();
    this.bossLabel.text = '';
    this.shownSeconds = Number.NaN;
    super.unuse();
  }

  override setExtInfo(message: SC10217, countdown = true, showBoss = true): void {
    super.setExtInfo(message, countdown);
    this._bossId = message.bid;
    if (showBoss && message.type !== RoundNews.AGAIN) {
      const open = () => openKnown(UIID.UIRandomBoss, message);
      this.scheduleOnce(() => this.afterBanner(open), STRIP);
    }
    if (message.round === 1 && !this.isOpened) {
      const open = () => this.openBattle();
      if (assetsMgr.playMirrorEffect()) this.scheduleOnce(open, MIRROR);
      else open();
    }
    this.isOpened = true;
    this.bossLabel.node.active = true;
    this.caption(langEnum.UI_FIGHT_BOSS_WILL_TIME);
  }

  /** Both names meet on the banner, which then announces the start. */
  private openBattle(): void {
    const [own, other] = SIDES.map((side) => assetsMgr.getCharacterData(side)?.name);
    const text = gameUtil.getI18nString(langEnum.UI_FIGHT_START);
    if (!own || !other || assetsMgr.checkIsTutorials()) {
      this.showTips(text);
      return;
    }
    const seconds = this.meeting.play(own, other);
    this.showTips(text, seconds);
    const { node } = this.tipLabel;
    node.opacity = 0;
    tween(node).wait(seconds).to(0.15, { opacity: 255 }).start();
  }

  /** Called every frame, but the text only changes once per second. */
  override updateBossDelSec(seconds: number): void {
    if (seconds > 0) {
      const whole = Math.floor(seconds);
      if (whole === this.shownSeconds) return;
      this.shownSeconds = whole;
      this.bossLabel.text = assetsMgr.getFightNumber(battleTime(whole));
      return;
    }
    this.bossLabel.node.active = false;
    this.caption(langEnum.UI_FIGHT_BOSS_BORN_TIME);
  }

  override openBossInfo(): void {
    openKnown(UIID.UIBossInfo, this._bossId);
  }

  /** Asks the player to confirm giving up. */
  surrender(): void {
    uiManager.open(UIID.UINotify, {
      desc: gameUtil.getI18nString(langEnum.UI_FIGHT_SURRENDER),
      confirmCallback: () => this.doSurrend(),
      cancelCallback: () => {},
    });
  }

  private caption(key: ViewKey): void {
    const { remainLabel: label, captionEnd: end } = this;
    label.maxWidth = end - CAPTION.from;
    label.node.x = (CAPTION.from + end) / 2;
    label.text = gameUtil.getI18nString(key) ?? '';
    UIUtil.updateLabel(label);
  }

  /** The caption extends as far as the countdown and the boss allow. */
  private get captionEnd(): number {
    if (this.bossLabel.node.active) return CAPTION.toCountdown;
    return this.bossFlagSprite.node.active ? CAPTION.toBoss : CAPTION.toEnd;
  }
}

/** Opens a view if it exists in this build. */
function openKnown(view: typeof UIID.UIRandomBoss | typeof UIID.UIBossInfo, args: unknown): void {
  if (resources.known(UICF[view].prefab, 'prefab')) uiManager.open(view, args);
}

register({ MapPVPNode });
