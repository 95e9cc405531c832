/*
 * Lays out gifts as tabs, and for the selected one its days and a button that either claims or
 * leads to the payment. updateView redraws the tabs and emits selected with the gift to show;
 * selectAct answers that event, as it does a tap on a tab, and draws the rest. Since start
 * registers that listener, updateView has to come later for its choice to be drawn. showButton
 * leaves in dayId which day charge will claim. Subclasses supply the gifts, their days and texts,
 * and the claim itself.
 */
import {
  type EventName,
  Label,
  type Node,
  RichText,
  Sprite,
  stopTweens,
  tween,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { ShopType } from '../../../dataEnum/ShopEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { BaseView } from '../../../ui/BaseView';
import { breathe } from '../../../ui/endless';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { toShop } from '../shop/toShop';
import { type DayOfGift, GiftDay } from './GiftDay';
import { GiftStatus, isActivated, readyDays, totalOf } from './GiftDays';
import { GiftMenu } from './GiftMenu';

const { CLAIMED, WAITS, READY } = GiftStatus;

export interface GiftArgs {
  /** Passed by a jump: the position of the gift to show, counted from 1. */
  readonly jumpArgs?: { readonly idx?: number };
}

/** The texts of a gift, as keys of the data tables. */
interface GiftTexts {
  readonly name: string;
  readonly pic1: string;
  readonly pic2: string;
  readonly pic3: string;
  readonly pic4: string;
  readonly icon: string;
}

const textOf = (key = '') => gameUtil.getI18nConfigString(key) ?? '';

/** Gifts that a payment activates and that are then spread over several days. */
export abstract class DayGiftView extends BaseView {
  protected aid = 0;
  /** Whether the gift has been activated. */
  protected done = false;
  private dayId = 0;
  private jumpParam = 0;
  private readonly points = this.bind('points').children;
  private readonly icon = this.bind('icon', Sprite);
  private readonly actsNode = this.bind('actsNode');
  private readonly itemsNode = this.bind('itemsNode');
  private readonly desc1 = this.bind('desc1', RichText);
  private readonly desc2 = this.bind('desc2', Label);
  private readonly desc3 = this.bind('desc3', RichText);
  private readonly desc4 = this.bind('desc4', Label);
  private readonly chargeNode = this.bind('chargeNode', Sprite);
  private readonly chargeDesc = this.bind('chargeDesc', Label);
  private readonly flashNode = this.bind('flashNode');
  /**
   * Grows with the longest list so far; tabs are reused by position and surplus ones hidden.
   */
  private readonly actMenus: GiftMenu[] = [];
  private readonly days: GiftDay[] = [];

  /**
   * Both this view and its tabs listen to it, so emitting it moves the mark and redraws the days
   * together.
   */
  protected abstract readonly selected: EventName<[id: number]>;

  override onOpen(_previous: number, args?: GiftArgs): void {
    this.jumpParam = args?.jumpArgs?.idx ?? 0;
  }

  override start(): void {
    EventMgr.on(this.selected, this.selectAct, this);
    for (const star of this.points) twinkle(star);
  }

  /** Selects the gift of the jump, or else one that can be claimed, or else the current one. */
  updateView(): void {
    const ids = this.findIds();
    for (const [i, id] of ids.entries()) {
      this.actMenus[i] ??= GiftMenu.create(this.actsNode, this.selected);
      const days = this.findDays(id);
      const isOver = days.every(({ status }) => status === CLAIMED);
      this.actMenus[i].initMenu(id, textOf(this.textsOf(id)?.name), readyDays(days), isOver);
      this.actMenus[i].showTotal(totalOf(days));
    }
    for (const [i, { node }] of this.actMenus.entries()) node.active = i < ids.length;
    const ready = ids.find((id) => readyDays(this.findDays(id)) > 0);
    const shown = ids.find((id) => id === this.aid);
    // A position of 2 picks ids[1]. Without a jump the position is 0, and ids[-1] is undefined, so
    // the choice falls to the next candidate.
    const next = ids[this.jumpParam - 1] ?? ready ?? shown ?? ids[0];
    if (next === undefined) this.close();
    else EventMgr.emit(this.selected, next);
  }

  selectAct(id: number): void {
    const days = this.findDays(id);
    const texts = this.textsOf(id);
    if (days.length === 0 || !texts) {
      this.close();
      return;
    }
    this.aid = id;
    // showButton reads done, so it has to be set before the calls below.
    this.done = isActivated(days);
    this.desc1.text = textOf(texts.pic1);
    this.desc2.text = textOf(texts.pic2);
    this.desc3.text = textOf(texts.pic3);
    this.desc4.text = textOf(texts.pic4);
    EDataUtil.setChargeFstSpriteFrame(this.icon, texts.icon);
    this.showDays(days);
    this.showButton(days);
  }

  /** Claims the day, or leads to where the gift is activated. */
  charge(): void {
    if (this.done) this.claim(this.aid, this.dayId);
    else this.activate();
  }

  /**
   * The order matters: it places the tabs, and a jump counts its position along it.
   */
  protected abstract findIds(): readonly number[];
  /** Empty for an unknown gift. */
  protected abstract findDays(id: number): readonly DayOfGift[];
  protected abstract textsOf(id: number): GiftTexts | undefined;
  protected abstract claim(id: number, day: number): void;

  protected activate(): void {
    toShop(ShopType.Diamond);
  }

  /** The text of the button before the gift is activated. */
  protected get offer(): string {
    return gameUtil.getI18nString(langEnum.UI_GIFT_RECEIVE_BTN_NAME);
  }

  protected setOffer(text: string): void {
    this.chargeDesc.text = text;
  }

  private showDays(days: readonly DayOfGift[]): void {
    for (const [i, day] of days.entries()) {
      this.days[i] ??= GiftDay.create(this.itemsNode);
      this.days[i].initDay(day, i, waitOf(days, i));
    }
    for (const [i, { node }] of this.days.entries()) node.active = i < days.length;
  }

  private showButton(days: readonly DayOfGift[]): void {
    const { chargeNode, done } = this;
    // Before activation the button stands for the first day. Afterwards it stands for the first
    // day not yet claimed: claimed, ready, waiting gives index 1, and that day's id goes into
    // dayId.
    const next = done ? days.findIndex(({ status }) => status !== CLAIMED) : 0;
    // findIndex gives -1 once all days are claimed; day 0 then serves, and its CLAIMED status
    // words the button.
    const day = days[Math.max(next, 0)];
    const isReady = day?.status === READY;
    this.dayId = day?.id ?? 0;
    const words = {
      [CLAIMED]: langEnum.UI_GIFT_BUY4,
      [READY]: langEnum.UI_GIFT_CAN_RECIVE,
      [WAITS]: waitOf(days, next),
    }[day?.status ?? WAITS];
    this.setOffer(done ? (gameUtil.getI18nString(words) ?? '') : this.offer);
    const colour = done ? (isReady ? 'green' : 'grey') : 'violet';
    EDataUtil.setSpriteFrame(chargeNode, `ui/frame/button/${colour}`);
    this.flashNode.active = !done || isReady;
    // An earlier breathe may still be running and may have left the node between two sizes, so it
    // is stopped and the scale put back before a new one starts.
    stopTweens(chargeNode.node);
    chargeNode.node.scale = 1;
    if (this.flashNode.active) breathe(chargeNode.node, 1.05, 0.4, 0.4);
  }
}

/** When a waiting day arrives: the first with the payment, each further one at midnight. */
function waitOf(days: readonly DayOfGift[], index: number): ViewKey {
  const { UI_GIFT_AT_ONCE, UI_GIFT_BUY2, UI_GIFT_BUY3 } = langEnum;
  // The last day that no longer waits, or -1 before activation, which the next line raises to 0.
  // With claimed, ready, waiting, waiting it is 1: index 2 gets UI_GIFT_BUY2 and index 3 gets
  // UI_GIFT_BUY3. Before activation index 0 gets UI_GIFT_AT_ONCE.
  const last = days.findLastIndex(({ status }) => status !== WAITS);
  return [UI_GIFT_AT_ONCE, UI_GIFT_BUY2][index - Math.max(last, 0)] ?? UI_GIFT_BUY3;
}

function twinkle(star: Node): void {
  const once = tween(star).to(1, { opacity: 0 }).to(1, { opacity: 255 });
  // The random wait of up to a second keeps the stars from blinking in step.
  tween(star).wait(Math.random()).repeat(once).start();
}
