/*
 * Draws the arena's card and handles taps on it. The owner passes the list's entry to `setDate`,
 * which chooses between three looks: no entry, a fee to pay, or a run with its wins and losses.
 * The prize comes from the model's awards instead, so award and enter events refresh it
 * separately. A tap on a paid entry requests the run's record; on an unpaid one it checks the
 * price and asks for confirmation before ordering the payment.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { makeCell } from '../../../ui/makeCell';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { priceOfAsset } from '../../market/shop/priceOf';
import { tellMissing } from '../../market/shop/tellMissing';
import { ArenaAwardGain } from '../arena/ArenaEnum';
import { ArenaEvent } from '../arena/ArenaEvent';
import { arenaLimits } from '../arena/arenaLevel';
import { ActivityController } from './ActivityController';
import { ACTIVITY_STATUS, ActivityId } from './ActivityEnum';
import { ActivityEvent } from './ActivityEvent';
import { ActivityModel, type ArenaEntry } from './ActivityModel';
import { callPrize } from './callPrize';
import { lockPlace } from './lockPlace';

/** The arena on the events' page: its entry fee, or the state of the run. */
export class ActivitysItem extends Component {
  private readonly tips = this.bind('tips');
  private readonly activityNode = this.bind('activityNode');
  private readonly activitySp = this.bind('activityNode/activitySp', Sprite);
  private readonly noActivityDesc = this.bind('noActivityDesc', Label);
  private readonly title = this.bind('title', Label);
  private readonly playing = this.bind('playing');
  private readonly titlelb = this.bind('titlelb', Label);
  private readonly winNum = this.bind('winNum', Label);
  /** Lives are lost from the last one on. */
  private readonly lossNode = this.bind('lossNode').children.toReversed();
  private readonly fee = this.bind('fee');
  private readonly costSp = this.bind('fee/costSp', Sprite);
  private readonly costNum = this.bind('fee/costNum', Label);
  private readonly prize = this.bind('prize', Sprite);
  private readonly shine = this.bind('shine');
  private readonly red = this.bind('red');
  private _itemDate: ArenaEntry | undefined;

  static create(parent: Node): ActivitysItem {
    return makeCell(ActivitysItem, 'ui/prefabs/activity/ActivitysItem', parent);
  }

  override start(): void {
    UITouchListener.get(this.tips).on('end', this.onTipsBtn, this);
    UITouchListener.get(this.activityNode).on('end', this.enterActivity, this);
    this.titlelb.text = gameUtil.getI18nString(langEnum.UI_ARENA_PROS);
    EventMgr.on(ArenaEvent.ARENA_GAIN_AWARD, this.showPrize, this);
    // The run's rewards come with its record, after the list.
    EventMgr.on(ActivityEvent.ACTIVITY_ENTER_ACTIVITY, this.showPrize, this);
    const prize = [this.prize.node, this.bind('disc')];
    // The order matters: the lock's sign takes its height from the first node, the fee. The lock
    // hides these nodes by opacity, so it doesn't interfere with `setDate`, which switches the fee
    // and the run through `active`.
    lockPlace(this.activityNode, CliModIndex.ARENA, [this.fee, this.playing, ...prize]);
  }

  /** Without an entry, the place is still being prepared. */
  setDate(entry: ArenaEntry | undefined): void {
    this._itemDate = entry;
    const row = EDataUtil.getActivityEData(ActivityId.Arena);
    if (row) EDataUtil.setActivitySprite(this.activitySp, row.icon);
    // Both paid states count as playing, even when the run hasn't been entered yet.
    const isPlaying = !!entry && entry.status !== ACTIVITY_STATUS.NO_OPEN;
    this.noActivityDesc.node.active = !entry;
    this.noActivityDesc.text = gameUtil.getI18nString(langEnum.UI_ACTIVITY_NO);
    this.title.text = gameUtil.getI18nConfigString(row?.name[0] ?? '') ?? '';
    this.title.node.active = this.tips.active = !!entry;
    this.playing.active = isPlaying;
    this.fee.active = !!entry && !isPlaying;
    // Called before the early return, because the prize is drawn with or without an entry.
    this.showPrize();
    if (!entry) return;
    EDataUtil.setItemSpriteFrame(this.costSp, entry.con_type, false);
    this.costNum.text = String(entry.con_need);
    this.winNum.text = String(entry.show_win);
    // The marks are in reverse order, so index 0 is the last child. With `show_loss` 1, only that
    // one is marked as lost; with 2, the one before it as well.
    for (const [i, mark] of this.lossNode.entries()) {
      const lost = mark.child('lost');
      if (lost) lost.active = i < entry.show_loss;
    }
  }

  /** Shows the reward to claim, or else that of the next win. */
  private showPrize(): void {
    const { awards } = ActivityModel;
    const waiting = awards.filter(({ get_status }) => get_status === ArenaAwardGain.gain);
    // A waiting reward goes before one still to be won. With two waiting, the first of them is
    // shown and the badge reads 2. If neither kind is found, as with no awards at all, the golden
    // key is shown.
    const next = waiting[0] ?? awards.find(({ get_status }) => get_status === ArenaAwardGain.none);
    EDataUtil.setItemSpriteFrame(this.prize, next?.gains[0]?.bid ?? AssetVOCodeType.GOLD_KEY);
    this.red.active = waiting.length > 0;
    UIUtil.setText(this.red, waiting.length);
    // `callPrize` returns early if the light already matches, so repeated refreshes don't restart
    // the animation.
    callPrize(this.prize.node, this.shine, waiting.length > 0);
  }

  enterActivity(): void {
    const { _itemDate: entry } = this;
    // While a payment is on its way, further taps are ignored, so the player can't be asked to pay
    // twice for one entry.
    if (!entry || ActivityController.isEntering(entry.id)) return;
    const { id, status, con_type, con_need } = entry;
    // Once the fee is paid, the price no longer matters. Only an unpaid entry is checked against
    // what the player owns, and the dialog opens only if that is enough.
    if (status !== ACTIVITY_STATUS.NO_OPEN) ActivityController.send12201(id);
    else if (!priceOfAsset([con_type, con_need]).isEnough) tellMissing(con_type);
    else this.askForEntry(entry);
  }

  onTipsBtn(): void {
    if (this._itemDate) uiManager.open(UIID.UIArenaTipsView, this._itemDate.id);
  }

  private askForEntry({ id, con_type, con_need }: ArenaEntry): void {
    // The limits appear only in the text for other currencies, along with the item's name and the
    // price. The text for diamonds takes the price alone.
    const { wins, losses } = arenaLimits();
    const desc =
      con_type === AssetVOCodeType.DIAMOND
        ? gameUtil.getI18nString(langEnum.UI_IS_COST_DIAMOND, con_need)
        : gameUtil.getI18nString(
            langEnum.UI_ARENA_ENTER,
            wins,
            losses,
            EDataUtil.getItemName(con_type) ?? '',
            con_need,
          );
    uiManager.open(UIID.UINotify, {
      title: this.title.text,
      desc,
      cancelText: gameUtil.getI18nString(langEnum.UI_CANCEL),
      // The option defaults to `ENTER` and is kept in the model. The controller reads it back when
      // the answer comes and, on success, requests the record that opens the panel.
      confirmCallback: () => ActivityController.send12204(id),
    });
  }
}

register({ ActivitysItem });
