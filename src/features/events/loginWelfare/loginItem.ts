/*
 * Draws one day of the login rewards and handles taps on it. A new day passes through `initInfo`,
 * which fixes the size at once and marks the cell dirty; the next `update` then redraws its board,
 * texts, reward and state. Taps read the same stored day. A day that becomes done while shown also
 * gets a stamp, held back by a flag until the login window is on top.
 */
import {
  Component,
  Label,
  type Node,
  register,
  Sprite,
  stopTweens,
  tween,
} from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { playSoundEffects } from '../../../core/playSoundEffects';
import { ItemType } from '../../../dataEnum/ItemType';
import { langEnum } from '../../../dataEnum/LangEnum';
import { LoginWelfareStae, LoginWelfareType } from '../../../dataEnum/LoginWelfareEnum';
import { LightSweep } from '../../../ui/components/LightSweep';
import { makeCell } from '../../../ui/makeCell';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RewardItemCP } from '../../common/components/RewardItemCP';
import { AdController } from '../../gains/ad/AdController';
import { AdType } from '../../gains/ad/AdEnum';
import { LoginWelfareCtrl } from './LoginWelfareCtrl';
import { type DayInfo, LoginWelfareModel } from './LoginWelfareModel';

const PREFAB = 'ui/prefabs/loginWelfare/LoginItem';
const { notPick, canReceive, normalReceive, doubleReceive } = LoginWelfareStae;

/** Each week numbers its days from 1. */
const WEEK = 7;
/** The look of a week's last day. */
const LARGE = 3;
/** From the right edge to the middle of the corner mark. */
const CORNER = 13;
/** Text colours: claimable, done, and still to come, which has no dark background. */
const [CLAIMABLE, DONE, AHEAD] = ['#9ee231', '#ffffff', '#7d5c36'];
/**
 * Opacity, out of 255, of the state text on days still to come.
 */
const PALE = 190;

/** A day that a video can still double isn't done. */
const isDone = ({ state, isDouble }: DayInfo): boolean =>
  state === doubleReceive || (state === normalReceive && !(Config.IsAD && isDouble));

/** A day with its reward. A tap claims it, or doubles it for a video. */
export class loginItem extends Component {
  private readonly dayLabel = this.bind('dayLabel', Label);
  private readonly numLabel = this.bind('numLabel', Label);
  private readonly ground = this.bind('state/ground');
  private readonly stateLabel = this.bind('stateLabel', Label);
  private readonly icon = this.bind('icon', Sprite);
  private readonly stateNode = this.bind('stateNode');
  private readonly videoNode = this.bind('videoNode');
  private readonly mask = this.bind('mask');
  private readonly flash = this.bind('flash', LightSweep);
  private readonly redPoint = this.bind('redPoint');
  private readonly lit = this.bind('lit');
  /**
   * Compared by identity in `initInfo`, so a changed day has to arrive as a new object to be
   * shown.
   */
  private data: DayInfo | undefined;
  /**
   * Set by `initInfo` and cleared by the next `update` that has a day; without a day it stays set.
   */
  private _isDirty = false;
  /** Just claimed: the stamp follows once the player sees the days again, after the gain. */
  private isUnstamped = false;
  /**
   * Created for the first plant reward and then kept; `showReward` hides it when the cell shows
   * something else.
   */
  private item: RewardItemCP | null = null;

  static create(parent: Node): loginItem {
    return makeCell(loginItem, PREFAB, parent);
  }

  override start(): void {
    UITouchListener.get(this.node).on('end', this.click, this);
  }

  initInfo(day: DayInfo | undefined): void {
    if (day === this.data) return;
    // Has to be read before `data` is overwritten below, as it describes the previous day.
    const wasOpen = !!this.data && !isDone(this.data);
    // The ids must match: day 3 going from claimable to done earns a stamp, but a cell switched
    // from day 3 to a finished day 2 does not. `||=` keeps a stamp that is still waiting when
    // further data arrives.
    this.isUnstamped ||= wasOpen && !!day && isDone(day) && day.id === this.data?.id;
    this.data = day;
    this._isDirty = true;
    // The parent lays out the days by their sizes.
    if (day) this.fit(day.bg === LARGE);
  }

  override update(): void {
    const { data } = this;
    // Comes before the dirty check, because the window can return to the top without new data. It
    // also clears the flag before `showState` runs, which would otherwise hide the mark again.
    if (this.isUnstamped && uiManager.isTopUI(UIID.UILoginWelfareWin)) this.stamp();
    if (!this._isDirty || !data) return;
    this._isDirty = false;
    EDataUtil.setLoginWelfareSprite(this.getComponent(Sprite), `board${data.bg}`);
    // The remainder is 0 on a week's last day, so `|| WEEK` turns it into 7: ids 7 and 14 show 7,
    // while id 8 shows 1.
    this.dayLabel.text = gameUtil.getI18nString(
      langEnum.UI_LOGIN_WELFARE_DAY,
      data.id % WEEK || WEEK,
    );
    this.showReward(data);
    this.showState(data);
  }

  click(): void {
    const { data } = this;
    if (!data) return;
    const { id, state } = data;
    if (state === notPick) {
      EventMgr.emit(
        MessageEvent.MESSAGE_TIP,
        gameUtil.getI18nString(langEnum.UI_LOGIN_WELFARE_DESC4),
      );
      this.explainBox(data);
    } else if (state === doubleReceive) {
      EventMgr.emit(
        MessageEvent.MESSAGE_TIP,
        gameUtil.getI18nString(langEnum.UI_LOGIN_WELFARE_DESC5),
      );
    } else {
      // `watchVideo` receives only the kind of ad, not the day, so the day is noted in the model
      // first.
      LoginWelfareModel.choeseDay = id;
      if (state === canReceive) LoginWelfareCtrl.onSend12401(id, LoginWelfareType.normal);
      else if (Config.IsAD) AdController.watchVideo(AdType.LoginWelfare);
    }
  }

  /**
   * The mark and the red point share one place near the right edge: x is 316 / 2 - 13 = 145 on a
   * large day and 154 / 2 - 13 = 64 on a small one.
   */
  private fit(large: boolean): void {
    const width = large ? 316 : 154;
    this.node.width = width;
    this.mask.width = this.lit.width = width;
    this.stateNode.x = this.redPoint.x = width / 2 - CORNER;
    this.flash.node.width = width - 12;
    // Hidden on small days, because its mask would split the row's draw call.
    this.flash.node.active = large;
    // Also undoes the 0.9 that `showReward` sets for a plant, should the cell now get another kind
    // of reward.
    this.icon.node.scale = large ? 0.8 : 0.7;
  }

  /**
   * Shows only the first reward. An empty list counts as item 0 with a count of 0.
   */
  private showReward({ reward }: DayInfo): void {
    const [item, count] = reward[0] ?? [0, 0];
    const isPlant = EDataUtil.getItemType(item) === ItemType.Plant;
    if (isPlant) {
      this.item ??= RewardItemCP.create(this.icon.node);
      this.icon.node.scale = 0.9;
      // The plant's cell is a child of this node, so the icon's own picture is removed, or it
      // would remain from an earlier reward.
      this.icon.frame = null;
      this.item.initArg({ bid: item, num: 0 }, false);
    } else EDataUtil.setItemSpriteFrame(this.icon, item);
    if (this.item) this.item.node.active = isPlant;
    this.numLabel.text = gameUtil.counted(count);
  }

  /**
   * With ads on, a normally claimed day that can be doubled shows the video sign, without mask or
   * mark. With ads off, the same day counts as done and gets the mask instead.
   */
  private showState(day: DayInfo): void {
    const { id, state } = day;
    const { node } = this.stateLabel;
    this.stateLabel.text = LoginWelfareModel.getStaueText(id, state);
    const isAhead = state === notPick;
    this.ground.active = !isAhead;
    node.color = isAhead ? AHEAD : state === canReceive ? CLAIMABLE : DONE;
    node.opacity = isAhead ? PALE : 255;
    this.mask.active = isDone(day);
    // While a stamp is due the mark stays hidden, so that `stamp` can bring it in.
    this.stateNode.active = isDone(day) && !this.isUnstamped;
    this.videoNode.active = state === normalReceive && !isDone(day);
    this.redPoint.active = this.lit.active = state === canReceive;
  }

  private stamp(): void {
    const { stateNode: mark } = this;
    // Cleared first, so the stamp plays once and later redraws leave the mark visible.
    this.isUnstamped = false;
    mark.active = true;
    // An earlier stamp still running would fight over the same scale and opacity.
    stopTweens(mark);
    mark.scale = 2.6;
    mark.opacity = 0;
    playSoundEffects('click');
    tween(mark)
      .to(0.16, { scale: 0.86, opacity: 255 }, 'sineIn')
      .to(0.12, { scale: 1 }, 'sineOut')
      .start();
  }

  /**
   * Opens the box's details only if the first reward is a box; a missing or zero item id ends
   * here.
   */
  private explainBox({ reward }: DayInfo): void {
    const bid = reward[0]?.[0];
    if (!bid || EDataUtil.getItemType(bid) !== ItemType.Box) return;
    const confirmText = gameUtil.getI18nString(langEnum.UI_CONFIRM);
    uiManager.open(UIID.UIBoxTip, { bid, confirmText });
  }
}

register({ loginItem });
