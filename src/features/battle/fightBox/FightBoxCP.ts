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
import { ChestAction, ChestState } from '../../../dataEnum/ChestEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { FreshSense } from '../../../ui/FreshSense';
import { makeCell } from '../../../ui/makeCell';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { ServerTime } from '../../../util/ServerTime';
import { chestPrice, payChest } from './chestPrice';
import { FightBoxController } from './FightBoxController';
import { FightBoxEvent } from './FightBoxEvent';
import { type ChestSlot, FightBoxModel } from './FightBoxModel';

export const CHEST_PREFAB = 'ui/prefabs/fightBox/FightBox';

/** Where a countdown stands on its ribbon. */
const BESIDE_CLOCK = 14;
const ABOVE_COST = -30;
const GREEN = '#62f74a';
const GREY = '#d0c4b0';
const WHITE = '#ffffff';
const GOLD = '#f6c01a';

interface Look {
  readonly bg: string;
  /** The ribbon above the chest, with a fixed text or a countdown. */
  readonly ribbon?: string;
  readonly title?: ViewKey;
  readonly state?: ViewKey;
  readonly color?: string;
  /** Height of the state's words where there is nothing below them. */
  readonly place?: number;
}

const looks: Readonly<Record<number, Look>> = {
  [ChestState.EMPTY]: { bg: 'bg0', state: langEnum.UI_FIGHT_BOX_DESC, color: WHITE, place: 0 },
  [ChestState.LOCKED]: { bg: 'bg1', ribbon: 'title1', title: langEnum.UI_FIGHT_BOX_UNLOCK },
  [ChestState.UNLOCKING]: {
    bg: 'bg2',
    ribbon: 'title2',
    state: langEnum.UI_FIGHT_BOX_OPEN,
    color: GREEN,
  },
  [ChestState.WAITING]: { bg: 'bg1', state: langEnum.UI_FIGHT_BOX_LINE_UP1, color: WHITE },
  [ChestState.QUEUED]: { bg: 'bg1', state: langEnum.UI_FIGHT_BOX_LINE_UP, color: GREY },
  [ChestState.READY]: {
    bg: 'bg3',
    ribbon: 'title3',
    state: langEnum.UI_FIGHT_BOX_GET,
    color: GOLD,
    place: -44,
  },
  [ChestState.BLOCKED]: { bg: 'bg1', state: langEnum.UI_FIGHT_BOX_NO_LINE, color: GREY },
};

/** How long a chest takes, in its largest unit. */
function duration(seconds: number): string {
  const { UI_FIGHT_BOX_TIME1, UI_FIGHT_BOX_TIME2, UI_FIGHT_BOX_TIME3 } = langEnum;
  const minutes = seconds < 3600 ? UI_FIGHT_BOX_TIME1 : UI_FIGHT_BOX_TIME3;
  const pattern = gameUtil.getI18nString(seconds < 60 ? UI_FIGHT_BOX_TIME2 : minutes);
  return gameUtil.timeFormat(seconds, pattern);
}

/** A slot for a battle chest: what is in it, how it stands, and what a tap can do. */
export class FightBoxCP extends Component {
  static readonly guideChecks = ['isNext'];

  readonly icon = this.bind('icon', Sprite);
  private readonly bg = this.bind('bg', Sprite);
  private readonly title = this.bind('title', Sprite);
  private readonly clock = this.bind('clock');
  private readonly titleLabel = this.bind('titleLabel', Label);
  private readonly stateLabel = this.bind('stateLabel', Label);
  private readonly cost = this.bind('cost');
  private readonly assetIcon = this.bind('cost/icon', Sprite);
  private readonly numLabel = this.bind('cost/num', Label);
  private countdown: CountdownCP | null = null;
  data: ChestSlot | null = null;
  /** The item that stands for the chest. */
  itemID = 0;
  /** The present price for opening it at once. */
  num = 0;
  private readonly places = { title: 0, icon: 0 };
  private readonly sense = new FreshSense();

  static create(parent: Node, z: number): FightBoxCP {
    return makeCell(FightBoxCP, CHEST_PREFAB, parent, z);
  }

  override onLoad(): void {
    this.countdown = this.titleLabel.addComponent(CountdownCP);
    this.places.title = this.title.node.y;
    this.places.icon = this.icon.node.y;
  }

  override start(): void {
    UITouchListener.get(this.node).on('end', this.clickBox, this);
  }

  initData(data: ChestSlot): void {
    const { chest_state: state, chest_id, time } = data;
    const look = looks[state] ?? (looks[ChestState.EMPTY] as Look);
    this.data = data;
    this.sense.set(`${chest_id} ${state}`);
    this.rest();
    this.itemID = EDataUtil.getFightBoxEdata(chest_id)?.reward ?? 0;
    this.icon.node.active = state !== ChestState.EMPTY;
    if (state !== ChestState.EMPTY) EDataUtil.setItemSpriteFrame(this.icon, this.itemID);
    EDataUtil.setFightBoxSprite(this.bg, look.bg);
    EDataUtil.setFightBoxSprite(this.title, look.ribbon);
    this.titleLabel.text = look.title ? gameUtil.getI18nString(look.title) : '';
    this.stateLabel.text = look.state ? gameUtil.getI18nString(look.state) : '';
    this.stateLabel.node.color = look.color ?? WHITE;
    this.stateLabel.node.y = look.place ?? ABOVE_COST;
    const showsTime = state !== ChestState.EMPTY && state !== ChestState.READY;
    this.cost.active = showsTime;
    this.assetIcon.node.active = state === ChestState.UNLOCKING;
    if (showsTime) this.numLabel.text = duration(time);
    this.title.node.active = !!look.ribbon;
    if (state === ChestState.UNLOCKING) this.countDown(time);
    else if (state === ChestState.READY) this.showReady(time);
    else if (data.chest_pos === FightBoxModel.getPos()) this.bob();
  }

  clickBox(): void {
    const { data } = this;
    if (!data || this.sense.isNew) return;
    const { chest_state: state, chest_id, chest_pos } = data;
    if (state === ChestState.EMPTY) EventMgr.emit(FightBoxEvent.FightBoxTip);
    else if (state === ChestState.READY) {
      FightBoxController.send16401(chest_id, chest_pos, ChestAction.CLAIM);
    } else if (state === ChestState.UNLOCKING && this.hasNoVideo(data)) this.askPayment();
    else {
      const args = { bid: this.itemID, num: 1, costNum: 0, data };
      uiManager.open(UIID.UIFightBoxTipView, args);
    }
  }

  /** Everything that moves stands still again. */
  private rest(): void {
    this.countdown?.clear();
    this.countdown?.setCallback(null);
    this.clock.active = false;
    this.titleLabel.node.x = 0;
    for (const { node } of [this.title, this.icon]) {
      stopTweens(node);
      node.scale = 1;
    }
    this.title.node.y = this.places.title;
    this.icon.node.y = this.places.icon;
  }

  private countDown(end: number): void {
    this.countdown?.setCallback((left) => this.showPrice(left));
    this.showClock(end);
  }

  private showClock(end: number): void {
    this.clock.active = true;
    this.titleLabel.node.x = BESIDE_CLOCK;
    this.countdown?.setTimestamp(end);
  }

  private showPrice(seconds: number): void {
    const { item, amount } = chestPrice(seconds);
    this.num = amount;
    this.numLabel.text = amount;
    EDataUtil.setItemSpriteFrame(this.assetIcon, item);
  }

  /** A ready chest hops now and then. Its ribbon shows only if it has to be claimed by some time. */
  private showReady(end: number): void {
    this.title.node.active = end > ServerTime.now;
    if (this.title.node.active) this.showClock(end);
    const { icon: y } = this.places;
    const { node } = this.icon;
    const hop = tween(node)
      .to(0.1, { scaleX: 1.1, scaleY: 0.88 })
      .to(0.16, { y: y + 16, scaleX: 0.95, scaleY: 1.06 }, 'sineOut')
      .to(0.14, { y, scaleX: 1.06, scaleY: 0.94 }, 'sineIn')
      .to(0.12, { scale: 1 })
      .wait(1.4);
    tween(node).repeat(hop).start();
  }

  /** Points out the chest that can be unlocked next. */
  private bob(): void {
    const { title: y } = this.places;
    const { node } = this.title;
    const swing = tween(node)
      .to(0.6, { y: y + 5 }, 'sineOut')
      .to(0.6, { y: y - 5 }, 'sineIn');
    tween(node).repeat(swing).start();
  }

  /** An arrow points here: there is most to be had from this chest now. */
  isNext(): boolean {
    return this.data?.chest_pos === FightBoxModel.nextPos;
  }

  private hasNoVideo({ chest_id, times }: ChestSlot): boolean {
    const videos = EDataUtil.getFightBoxEdata(chest_id)?.ad_times ?? 0;
    return Config.IsAD && videos - times <= 0;
  }

  private askPayment(): void {
    uiManager.open(UIID.UINotify, {
      desc: gameUtil.getI18nString(langEnum.UI_FIGHT_BOX_OPEN_DESC),
      cancelText: gameUtil.getI18nString(langEnum.UI_CANCEL),
      confirmCallback: () => this.data && payChest(this.data),
    });
  }
}

register({ FightBoxCP });
