/*
 * Draws the week's dungeon from the shared models and leads the player into a battle search. Each
 * time the view is enabled it requests fresh data, clears the traces of an earlier search and
 * draws what is already stored; update events redraw it later. A tap passes from `playGame`
 * through `startGame` to `search`, which sets `sought` and fades the view out. While `sought` is
 * set, further taps are ignored; `reset` clears it after a cancelled search or when the view is
 * enabled again. `showPlaces` remembers the union's place, so that a better one can be animated.
 */
import {
  Component,
  type Frame,
  Label,
  type Node,
  register,
  Sprite,
  stopTweens,
  type TouchEvent,
  tween,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { ActivityType } from '../../../dataEnum/ActivityEDataEnum';
import { langEnum } from '../../../dataEnum/LangEnum';
import { ShopType } from '../../../dataEnum/ShopEnum';
import type { MatchType } from '../../../proto/ProtoVO';
import { CountdownCP } from '../../../ui/components/CountdownCP';
import { countDown } from '../../../ui/components/countDown';
import { breathe } from '../../../ui/endless';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { onceCovered } from '../../battle/fightMatch/onceCovered';
import { MainEvent } from '../../main/main/MainEvent';
import { toShop } from '../../market/shop/toShop';
import { RankController } from '../../people/rank/RankController';
import { RankModel } from '../../people/rank/RankModel';
import { UnionModel } from '../../people/union/UnionModel';
import { ActivityEvent } from '../activity/ActivityEvent';
import { ActivityModel } from '../activity/ActivityModel';
import { UnionDungeonController } from './UnionDungeonController';
import { UnionDungeonEvent } from './UnionDungeonEvent';
import { UnionDungeonModel } from './UnionDungeonModel';
import { UnionDungeonRankItemUCP } from './UnionDungeonRankItemUCP';

/**
 * Seconds for the view to fade out for a search, and to fade back in when it is cancelled.
 */
const FADE = 0.5;
/** Seconds for each of the boss's two beats, and for climbing past another union. */
const BEAT = 0.1;
const CLIMB = 0.4;
/** The height of a place, and of the player's own. */
const [HEIGHT, OWN_HEIGHT] = [64, 90];
/** Seconds for the search to fade in or out. */
const COST_TIME = 0.3;

const text = (key: Parameters<typeof gameUtil.getI18nString>[0], ...values: (string | number)[]) =>
  gameUtil.getI18nString(key, ...values) ?? '';

/** This week's dungeon of the unions: its boss, the neighbouring places, and the way in. */
export class UnionDungeonView extends Component {
  static override readonly stored: readonly string[] = ['themeSp'];

  /** The week's theme selects one. */
  themeSp: Frame[] = [];

  private readonly titleName = this.bind('titleName', Label);
  private readonly themeTitle = this.bind('themeTitle', Label);
  private readonly themeDesc = this.bind('themeDesc', Label);
  private readonly themeIcon = this.bind('themeIcon', Sprite);
  private readonly places = this.bind('places').children;
  private readonly noPlace = this.bind('noPlace', Label);
  private readonly hurtDesc = this.bind('hurtDesc', Label);
  private readonly numDesc = this.bind('numDesc', Label);
  private readonly cost = this.bind('playBtn/cost');
  private readonly costNum = this.bind('playBtn/cost/num', Label);
  private readonly timeDesc = this.bind('timeDesc', Label);
  private countdown: CountdownCP | null = null;
  /** The place of the player's union when last shown. */
  private ownIndex = 0;
  /** The battle being searched for. */
  private sought: MatchType | null = null;

  override start(): void {
    this.titleName.text = gameUtil.getI18nConfigString('union_dung_name') ?? '';
    EventMgr.on(UnionDungeonEvent.UNION_DUNGEON_UPDATE, this.updateView, this);
    EventMgr.on(UnionDungeonEvent.UNION_DUNGEON_RANK_UPDATE, this.showPlaces, this);
    EventMgr.on(MainEvent.MAIN_CANCELMATCH, this.onCancelMatch, this);
    const { node } = this.themeIcon;
    breathe(node, 1.03, 0.9, 0.9);
  }

  override onEnable(): void {
    // Both requests are repeated at each opening, since points may have changed meanwhile. The
    // lines below don't wait for the replies.
    UnionDungeonController.send15725();
    RankController.send11104();
    this.reset();
    this.updateView();
  }

  updateView(): void {
    const { entries } = UnionDungeonModel;
    const { unionDungeon } = UnionModel;
    const theme = unionDungeon?.id ? EDataUtil.getUnionDungEData(unionDungeon.id) : undefined;
    // A player who has left their union has no dungeon.
    if (unionDungeon?.id === 0 && this.sought === null) this.onEscBtn();
    // Covers both a state that hasn't arrived and an id of 0; neither has anything to draw.
    if (!unionDungeon?.id) return;
    if (!EDataUtil.getActivityEData(ActivityType.UNION_DUNG)) {
      UnionModel.note('活动表没有公会副本数据');
      return;
    }
    if (!theme) {
      UnionModel.note('没有公会副本数据id:', unionDungeon.id);
      return;
    }
    this.themeTitle.text = gameUtil.getI18nConfigString(theme.name) ?? '';
    this.themeDesc.text = `${text(langEnum.UI_UNION_DUNGEON_THEME)}: ${gameUtil.getI18nConfigString(theme.desc)}`;
    // Matched by the end of the frame's name. If none fits, the icon keeps its current picture.
    const picture = this.themeSp.find(({ name }) => name.endsWith(theme.icon));
    if (picture) this.themeIcon.frame = picture;
    this.hurtDesc.text = text(langEnum.UI_UNION_DUNGEON_HURT, unionDungeon.score);
    // Added once and then reused, because this method runs again on every update.
    this.countdown ??= this.timeDesc.addComponent(CountdownCP);
    const { UI_UNION_DUNGEON_DAYS: days, UI_UNION_DUNGEON_TIME: hours } = langEnum;
    countDown(this.countdown, unionDungeon.time, [days, hours, hours]);
    // With 2 free entries of 5 in all and 3 used, `free` is 0, `left` is 2 and `paidOf` is 3, so
    // the label shows 2 and 3. After 1 entry, `free` is 1 and it shows 1 and 2.
    const { free, freeOf, left, paidOf, price } = entries;
    this.numDesc.text =
      free > 0
        ? text(langEnum.UI_UNION_DUNGEON_FREE_NUM, free, freeOf)
        : text(langEnum.UI_UNION_DUNGEON_DIA_NUM, left, paidOf);
    this.cost.active = free === 0;
    this.costNum.text = String(price);
    this.showPlaces();
  }

  playGame(event: TouchEvent): void {
    const { free, left, price } = UnionDungeonModel.entries;
    // Ignores the tap without a message while a search is on or when there is no dungeon to enter.
    if (!UnionDungeonModel.isMember || this.sought !== null) return;
    // `left` counts free and paid entries together, so this comes before the price: diamonds can't
    // buy an entry beyond the daily limit.
    if (left === 0) EventMgr.emit(MessageEvent.MESSAGE_TIP, text(langEnum.UI_UNION_DUNG_NO_CNT));
    else if (free > 0 || RoleModel.asset.diamond >= price) this.startGame(event);
    else {
      uiManager.open(UIID.UINotify, {
        desc: text(langEnum.UI_SHOP_NO_DIAMOND_TO_BUY),
        confirmCallback: () => toShop(ShopType.Diamond),
        autoClose: true,
      });
    }
  }

  startGame({ currentTarget }: TouchEvent): void {
    onceCovered(this, () => this.search(currentTarget));
  }

  private search(target: Node): void {
    const type = UnionModel.getNowUnionDungId();
    // Checked again because this runs from a callback: by then the union may be gone or another
    // tap may have started the search.
    if (!type || this.sought !== null) return;
    // Set before the search view opens, so that a cancellation can be matched to this search.
    this.sought = type;
    uiManager.open(UIID.UIFightMatchView, { type, target, costTime: COST_TIME });
    this.drum();
    stopTweens(this.node);
    // The wait of 0.2 seconds covers the two beats of `drum`, so the boss is seen shaking before
    // the fade.
    tween(this.node)
      .wait(2 * BEAT)
      .to(FADE, { opacity: 0 })
      .start();
  }

  /** Shakes the boss in answer to the challenge. */
  private drum(): void {
    const { node } = this.themeIcon;
    // The three parts last a quarter, a half and a quarter of `BEAT`. The middle one swings twice
    // as far, from 4 to -4 degrees, so the speed stays even.
    const beat = tween(node)
      .to(BEAT / 4, { angle: 4 })
      .to(BEAT / 2, { angle: -4 })
      .to(BEAT / 4, { angle: 0 });
    tween(node).repeat(beat, 2).start();
  }

  openAward(): void {
    uiManager.open(UIID.UIUnionDungeonAward);
  }

  openRank(): void {
    uiManager.open(UIID.UIUnionDungeonRank);
  }

  onEscBtn(): void {
    this.node.active = false;
    EventMgr.emit(ActivityEvent.ACTIVITY_RETURN_LIST);
  }

  onCancelMatch(type: MatchType): void {
    // The event carries the type of the cancelled search; one of another type leaves this view
    // alone.
    if (type !== this.sought) return;
    // Ends a fade-out still running, which would otherwise work against the fade-in. The new fade
    // starts from the opacity reached so far.
    stopTweens(this.node);
    tween(this.node)
      .to(FADE, { opacity: 255 })
      .call(() => {
        // Comes first because `updateView` closes the view of a player without a dungeon only when
        // `sought` is null. A union lost during the search is thus noticed here.
        this.reset();
        this.updateView();
      })
      .start();
  }

  private reset(): void {
    stopTweens(this.node);
    this.node.opacity = 255;
    // Must precede the clearing of `sought`: the main view is called back only if a search had
    // been started, not at an ordinary opening.
    if (this.sought !== null) EventMgr.emit(MainEvent.SHOW_MAIN, true);
    this.sought = null;
    ActivityModel.nowActivityId = 0;
  }

  /** Shows the place of the player's union, with its neighbours. */
  private showPlaces(): void {
    // With no ranked unions at all, the rows stay hidden, even the player's own, and `noPlace`
    // appears instead.
    const isEmpty = !RankModel.unionDungRankU?.roles.length;
    const unions = isEmpty ? [] : UnionDungeonModel.nextTo(this.places.length);
    const ownId = UnionDungeonModel.ownUnion?.id;
    for (const [i, cell] of this.places.entries()) {
      const union = unions[i];
      cell.active = !!union;
      if (!union) continue;
      const isOwn = union.id === ownId;
      const above = isOwn ? unions[i - 1] : undefined;
      const item = cell.getComponent(UnionDungeonRankItemUCP);
      item?.initData(union, isOwn);
      // One point more than the union above is needed to pass it: with 1200 above and 1150 here,
      // the gap is 51. Other unions' rows and a top row have no `above`, so both arguments are
      // undefined and the gap is hidden.
      item?.showGap(above && above.first - union.first + 1, above?.index);
      cell.height = isOwn ? OWN_HEIGHT : HEIGHT;
    }
    this.noPlace.node.active = isEmpty;
    // This is the position among the visible rows, while `index` is the place in the ranking. If
    // the player's union isn't shown, it is -1, which leaves `own` undefined and `index` 0.
    const place = unions.findIndex(({ id }) => id === ownId);
    const index = unions[place]?.index ?? 0;
    const passed = this.places[place + 1];
    const own = this.places[place];
    // A smaller index is a better place, so going from 5 to 3 animates. The first showing and a
    // first ranking don't, since `ownIndex` is then 0. The swap also needs a visible row below,
    // however many unions were passed.
    if (own && passed?.active && index > 0 && index < this.ownIndex) {
      // The rows have been laid out by then.
      this.scheduleOnce(() => climb(own, passed));
    }
    // Updated on every call, so that redrawing the same ranking doesn't repeat the climb.
    this.ownIndex = index;
  }
}

/** The player's union has overtaken another one. */
function climb(own: Node, passed: Node): void {
  // Both final heights are read before the tweens move the rows. With `own` at -64 and `passed` at
  // -154, `own` starts at -154 and rises while `passed` starts at -64 and sinks, so each ends
  // where the layout put it.
  const [high, low] = [own.y, passed.y];
  for (const [row, from, to] of [
    [own, low, high],
    [passed, high, low],
  ] as const) {
    stopTweens(row);
    tween(row).set({ y: from }).to(CLIMB, { y: to }, 'cubicOut').start();
  }
  const number = own.child('rankNum');
  // The number stays enlarged for the whole climb and shrinks to its normal size in the 0.2
  // seconds after it.
  if (number) tween(number).set({ scale: 1.6 }).wait(CLIMB).to(0.2, { scale: 1 }, 'sineIn').start();
}

register({ UnionDungeonView });
