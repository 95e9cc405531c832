/*
 * Draws the medal pass from BossBoxModel: the list of levels, the bar towards the next level, the
 * season's countdown, the purchase button and a panel that announces a coming major reward. Model
 * events lead to `refresh`, which puts off one `updateView` that redraws everything from the
 * model. Scrolling goes straight to `setTipsView`, because the panel depends on the position as
 * well as on the data. `start` has to draw before it scrolls, since the target is looked up in
 * `records`.
 */
import {
  Label,
  type Node,
  ProgressBar,
  register,
  ScrollEvent,
  ScrollView,
  Sprite,
  stopTweens,
  tween,
  VirtualList,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { BaseView } from '../../../ui/BaseView';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { countDown } from '../../../ui/components/countDown';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RewardItemCP } from '../../common/components/RewardItemCP';
import { ChargeModel } from '../../market/charge/ChargeModel';
import { NextClaim } from '../integral/NextClaim';
import { BossBoxEvent, BossBoxStatus, BossBoxType } from './BossBoxEvent';
import { BossBoxItemCP } from './BossBoxItemCP';
import { BossBoxModel, type MedalLevel } from './BossBoxModel';
import { BossCnafCP } from './BossCnafCP';

/**
 * The scroll distance that counts as one level when `setTipsView` turns the offset into a level
 * number.
 */
const ROW = 216;
const SCROLL_SECONDS = 0.5;

/** The medal pass with all its levels. */
export class BossBoxView extends BaseView {
  private readonly listView = this.bind('listView', VirtualList);
  private readonly scroll = this.bind('listView', ScrollView);
  private readonly levelLab = this.bind('levelLab', Label);
  private readonly bar = this.bind('bar', ProgressBar);
  private readonly parLab = this.bind('bar/label', Label);
  private readonly countdown = this.bind('timeLabel', CountdownCP);
  private readonly levelSpNode = this.bind('levelSpNode');
  private readonly buyBtn = this.bind('buyBtn', Sprite);
  private readonly buyLabel = this.bind('buyBtn/content/label', Label);
  private readonly topTips = this.bind('topTips');
  private readonly tipNode = this.bind('tipNode');
  private readonly tipsViewIcon = this.bind('tipNode/icon');
  private readonly tipsViewDesc = this.bind('tipNode/desc', Label);
  private tipsItem: RewardItemCP | null = null;
  private records: readonly MedalLevel[] = [];
  /**
   * Field initialisers run from top to bottom, so this has to stay below `listView`.
   */
  private readonly nextClaim = new NextClaim(this.listView, 1);
  /** The level that the panel describes. */
  private nowTipsLevel = 0;

  override start(): void {
    const { UPDATE_DATA, UPDATE_MEDAL, UPDATE_STATUS, UNLOCK_LEV, VIP_TIPS } = BossBoxEvent;
    for (const event of [UPDATE_DATA, UPDATE_MEDAL, UPDATE_STATUS, UNLOCK_LEV]) {
      EventMgr.on(event, this.refresh, this);
    }
    EventMgr.on(RoleEvent.UPDATE_ASSET, this.refresh, this);
    EventMgr.on(VIP_TIPS, this.playEffectAni, this);
    this.scroll.node.on(ScrollEvent.SCROLLING, this.setTipsView, this);
    if (this.listView.scrollView?.content) BossCnafCP.create(this.listView.scrollView.content);
    // Fills `records`, which `toGainItem` searches below. If the model has no data yet, `records`
    // stays empty, nothing scrolls, and UPDATE_DATA draws the page later.
    this.updateView();
    this.playEffectAni();
    this.toGainItem();
    EventMgr.emit(BossBoxEvent.INIT_END);
  }

  /** Several changes in a frame are shown together in the next one. */
  refresh(): void {
    // Dropping the pending call first leaves one redraw however many events arrive. This relies on
    // `updateView` being a field that keeps the same function, which also lets it run without a
    // bound `this`.
    this.unschedule(this.updateView);
    this.scheduleOnce(this.updateView);
  }

  renderItem(node: Node, index: number): void {
    const record = this.records[index];
    if (record) node.getComponent(BossBoxItemCP)?.initArg(record);
  }

  showLevelTips(): void {
    const desc = gameUtil.getI18nString(langEnum.UI_BOSS_BOX_TIPS1);
    uiManager.open(UIID.UIDescTip, { node: this.levelSpNode, desc });
  }

  buyPrivilege(): void {
    uiManager.open(UIID.UIBossBoxBuy);
  }

  /** Scrolls to the level that the panel describes. */
  scrollTo(): void {
    this.listView.scrollTo(this.nowTipsLevel - 1, 1);
  }

  private readonly updateView = (): void => {
    const { datas } = BossBoxModel;
    if (!datas) return;
    // These are the same level objects that the model keeps by level, so lanes changed by a status
    // message show up here without a copy.
    this.records = datas.medal_list;
    this.listView.numItems = this.records.length;
    this.updateBar();
    countDown(this.countdown, Number(datas.end_season), [
      langEnum.UI_BOSS_BOX_TIME1,
      langEnum.UI_BOSS_BOX_TIME2,
      langEnum.UI_BOSS_BOX_TIME3,
    ]);
    const isOwned = BossBoxModel.getPrivilege();
    this.topTips.active = !isOwned;
    this.buyLabel.text = isOwned ? gameUtil.getI18nString(langEnum.UI_BOSS_BOX_VIP) : this.offer;
    // Violet marks buttons that cost real money.
    EDataUtil.setSpriteFrame(this.buyBtn, `ui/frame/button/${isOwned ? 'gold' : 'violet'}`);
    // A claim or new medals can change which reward is announced even if nobody scrolls.
    this.setTipsView();
    this.nextClaim.update(this.records);
  };

  /** What the privilege costs. */
  private get offer(): string {
    // The first charge of this module sets the price. Its `show_price` serves as a text key, so it
    // is translated before it goes into the button's sentence.
    const [charge] = ChargeModel.getCharges(CliModIndex.BOSS_MEDAL_SEASON).values();
    const price = gameUtil.getI18nString(charge?.show_price ?? 0) ?? '';
    return gameUtil.getI18nString(langEnum.UI_BOSS_BOX_OPEN_FOR, price);
  }

  private updateBar(): void {
    const { level, gained, needed } = BossBoxModel.progress;
    this.levelLab.text = String(level);
    // At the top `needed` is 0, so the test also avoids a division by zero. With levels at 100 and
    // 250 medals and 130 owned, `gained` is 30 and `needed` 150, which fills 0.2 of the bar.
    this.bar.progress = needed > 0 ? gained / needed : 1;
    this.parLab.text = needed > 0 ? `${gained} / ${needed}` : 'Max';
  }

  /**
   * Scrolls to the first level with something to claim, else to the next one, else to the vault.
   * The preceding level stays in view.
   */
  private toGainItem(): void {
    const { Gain, NoGain } = BossBoxStatus;
    // Gain counts on either lane, but NoGain on the general lane alone, so a level where just the
    // other lane is NoGain is passed over.
    const index = this.records.findIndex(({ gain }) =>
      gain.some(
        ({ privilege, status }) =>
          status === Gain || (privilege === BossBoxType.General && status === NoGain),
      ),
    );
    // A match at index 6 scrolls to 5. Without a match in 30 records, `shown` is 30 and the list
    // goes to 29, the last level. A match at index 0 needs no scrolling, and neither does an empty
    // list.
    const shown = index < 0 ? this.records.length : index;
    if (shown > 0) this.listView.scrollTo(shown - 1, SCROLL_SECONDS);
  }

  /** Describes the next major reward that isn't in view yet. */
  private setTipsView(): void {
    // A fraction of levels scrolled past: an offset of 540 gives 2.5, so level 3 is the first that
    // can be announced.
    const passed = this.scroll.place.y / ROW;
    const levels = EDataUtil.getScreenRewardStaticEData('show_tips') ?? [];
    const next = levels.find((level) => {
      // Lanes can be picked by their type because the model stores each at the index of its
      // `privilege`. A level the model doesn't know yields undefined and is skipped.
      const lane = BossBoxModel.getBossBoxByScore(level)?.gain[BossBoxType.General];
      return level > passed && lane?.status === BossBoxStatus.NoGain;
    });
    // Scroll events come in quick succession. Without this return, each would restart the panel's
    // animation while the announced level stays the same.
    if (next === this.nowTipsLevel) return;
    this.nowTipsLevel = next ?? 0;
    this.tipNode.active = next !== undefined;
    if (next !== undefined) this.updateTipsView(next);
  }

  private updateTipsView(level: number): void {
    // The panel shows the first reward of the privilege lane, though the search above goes by the
    // status of the general lane. A missing row or an empty reward falls back to item 0.
    const [bid] = BossBoxModel.getLevelEData(level)?.privilege_reward[0] ?? [0];
    // Created for the first announcement, then refilled for later ones.
    this.tipsItem ??= RewardItemCP.create(this.tipsViewIcon);
    this.tipsItem.initArg({ bid }, false);
    const name = EDataUtil.getItemName(bid) ?? '';
    this.tipsViewDesc.text = gameUtil.getI18nString(langEnum.UI_BOSS_BOX_LEVEL_AWARD, level, name);
    stopTweens(this.tipNode);
    tween(this.tipNode).set({ scale: 0.9 }).to(0.2, { scale: 1 }, 'sineOut').start();
  }

  /** Draws attention to the privilege. */
  private playEffectAni(): void {
    // Ends a swing still under way, so that two don't turn the node at once. The new one starts
    // from angle 0, takes 0.6 seconds and ends upright.
    stopTweens(this.topTips);
    tween(this.topTips)
      .set({ angle: 0 })
      .to(0.15, { angle: 18 })
      .to(0.3, { angle: -18 })
      .to(0.15, { angle: 0 })
      .start();
  }
}

register({ BossBoxView });
