/*
 * Shows how many co-op entries are left and covers the button while there are none. Changes of the
 * assets and purchases lead to `setTeamCnt`, which writes the count, removes or sets the cover and
 * decides about the video button. The cover comes with a countdown made by `teamCntCD`; its end,
 * or a count above zero, takes both away. `countdown` is non-null exactly while such a component
 * is in use, so it has to be removed through `stopCountdown`.
 */
import { Component, Label, register } from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';
import { AdController } from '../../gains/ad/AdController';
import { AdEvent } from '../../gains/ad/AdEvent';
import { AdModel } from '../../gains/ad/AdModel';

/**
 * The co-op button with its entries. With none left it is covered until they refill, by time or for
 * diamonds.
 */
export class TeamButton extends Component {
  private readonly shareModelLabel = this.bind('shareModelLabel', Label);
  private readonly countLabel = this.bind('countLabel', Label);
  private readonly adBtn = this.bind('adBtn');
  private readonly adLabel = this.bind('adBtn/content/label', Label);
  /**
   * Public because the fight panel uses it as the pressed node when a search begins without a
   * touch.
   */
  readonly teamCDNode = this.bind('teamCDNode');
  private readonly cost = this.bind('teamCDNode/cost/num', Label);
  private readonly time = this.bind('teamCDNode/time');
  private countdown: CountdownCP | null = null;

  /** Set this early: the lock copies the name. */
  override onLoad(): void {
    // The text's final line break is for a count that has its own label here.
    this.shareModelLabel.text = gameUtil.getI18nString(langEnum.UI_UIID_FIGHTMAIN_SM_S).trimEnd();
  }

  override start(): void {
    const { CO_TIMES, CO_MAX } = AssetVOCodeType;
    for (const code of [CO_TIMES, CO_MAX]) {
      EventMgr.on(RoleEvent.UPDATE_ASSET_(code), this.setTeamCnt, this);
    }
    EventMgr.on(RoleEvent.INIT_ASSET, this.setTeamCnt, this);
    EventMgr.on(AdEvent.TEAM_BUY, this.setTeamCnt, this);
    EventMgr.on(AdEvent.TEAM_VIDEOS_OVER, this.setTeamCnt, this);
    EventMgr.on(AdEvent.TEAM_CD, this.teamCntCD, this);
    EventMgr.on(AdEvent.TEAM_CNT_ADD, this.addTeamCnt, this);
    UITouchListener.get(this.teamCDNode).on('end', this.buyTeamCnt, this);
    this.cost.text = EDataUtil.getAdStaticEData('support_time_price')?.[1] ?? '';
    // Hidden until the first `setTeamCnt`, which shows it only if `Config.IsAD` is set.
    this.adBtn.active = false;
    this.adLabel.text = `+${EDataUtil.getAdStaticEData('addtimes') ?? 1}`;
    // Fills in the count without waiting for an event.
    gameUtil.addLaterCallback(this.setTeamCnt, this);
  }

  setTeamCnt(): void {
    const { co_times, co_max } = RoleModel.asset;
    this.countLabel.text = `(${co_times}/${co_max})`;
    if (co_times > 0) {
      this.stopCountdown();
      // The cover goes as soon as one entry is left, even if the countdown still had time to run.
      this.teamCDNode.active = false;
    } else if (AdModel.teamTime) this.teamCntCD(AdModel.teamTime);
    // Everything below concerns the video button, which stays hidden without ads.
    if (!Config.IsAD) return;
    const few = EDataUtil.getAdStaticEData('support_times') ?? 0;
    // With `support_times` at 1, the button shows at 0 or 1 entries and not at 2. `teamVideosFrom`
    // is the first moment at which videos are offered again, that moment included.
    this.adBtn.active = co_times <= few && ServerTime.now >= AdModel.teamVideosFrom;
  }

  /** Covers the button until the entries refill. A countdown already running continues. */
  teamCntCD(timestamp: number | string): void {
    this.teamCDNode.active = true;
    // `setTeamCnt` comes through here on each update without entries, so a second component must
    // not be added. A new timestamp therefore has no effect until the old countdown is stopped.
    if (this.countdown) return;
    this.countdown = this.time.addComponent(CountdownCP);
    this.countdown.setTimestamp(Number(timestamp), null, () => {
      this.stopCountdown();
      this.teamCDNode.active = false;
      // Otherwise the next `setTeamCnt` with no entries would cover the button again for a time
      // that has passed.
      AdModel.teamTime = null;
    });
  }

  addTeamCnt(): void {
    // Dropping the countdown first lets `setTeamCnt` start a new one from the current `teamTime`
    // if there are still no entries.
    this.stopCountdown();
    this.setTeamCnt();
  }

  buyTeamCnt(): void {
    // The setting holds the count first and the price second, while the text takes them the other
    // way round.
    const [count, price] = EDataUtil.getAdStaticEData('support_time_price') ?? [0, 0];
    uiManager.open(UIID.UINotify, {
      desc: gameUtil.getI18nString(langEnum.UI_COST_DIAMOND_GAIN_CNT, price, count),
      // Nothing is changed here on confirming; the new count arrives through the events registered
      // in `start`.
      confirmCallback: () => AdController.send10605(),
    });
  }

  private stopCountdown(): void {
    this.countdown?.destroy();
    // Without this, `teamCntCD` would take the destroyed component for a running one and start no
    // other.
    this.countdown = null;
  }
}

register({ TeamButton });
