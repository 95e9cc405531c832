/*
 * Shows the player's head, name, level and currencies, and plays the flight of gains into the
 * counters. Several instances can exist at once, so a shared list tells which was enabled last,
 * and that one alone takes new gains. A gain is remembered from its start until its icons land,
 * then reported as flown; destroying the instance reports those still remembered. Friendship
 * points and diamonds take turns in being shown, depending on the chosen tab and on gains under
 * way.
 */
import {
  Component,
  canvas,
  Label,
  Node,
  ProgressBar,
  register,
  Sprite,
  type Vec2,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { playSoundEffects } from '../../../core/playSoundEffects';
import { ItemType } from '../../../dataEnum/ItemType';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { FlyIcons } from '../../../ui/components/FlyIcons';
import { UIID } from '../../../ui/UIID';
import { UILayer } from '../../../ui/UILayer';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { HeadAdornEvent } from '../../account/headAdorn/HeadAdornEvent';
import { HeadAdornModel } from '../../account/headAdorn/HeadAdornModel';
import { RoleEvent } from '../../account/role/RoleEvent';
import { RoleModel } from '../../account/role/RoleModel';
import { AssetCounter } from '../../common/components/AssetCounter';
import { HeadItemCP } from '../../common/components/HeadItemCP';
import { RedPoint } from '../../common/components/RedPoint';
import { type Gain, PushEvent } from '../../gains/push/PushEvent';
import { shopsOf, toShop } from '../../market/shop/toShop';
import { MainMenuID } from './MainEnum';
import { MainEvent } from './MainEvent';
import { MainModel } from './MainModel';

const { DIAMOND, GOLD, FRIEND_VALUE } = AssetVOCodeType;

/** The sound of each currency flying to its counter. */
const sounds: Readonly<Record<number, string>> = {
  [DIAMOND]: 'getDiamond',
  [GOLD]: 'getGlod',
  [FRIEND_VALUE]: 'getOrdinary',
};

/** The time for the flight and the rolling digits. */
const LENT_SECONDS = 3;

/** The player's head, level and currencies. Gains fly to the instance shown last. */
export class MainRoleInfo extends Component {
  /**
   * The enabled instances, in the order they were enabled. The last one receives the gains, and
   * when it is disabled the one before takes over.
   */
  private static readonly shown: MainRoleInfo[] = [];

  private readonly expBar = this.bind('expBar', ProgressBar);
  private readonly expLabel = this.bind('expLabel', Label);
  private readonly lev = this.bind('lev', Label);
  /** Gained experience flies here. */
  readonly levNode = this.bind('level', Sprite);
  private readonly roleName = this.bind('roleName', Label);
  private readonly headNode = this.bind('headNode');
  private readonly sexSpirte = this.bind('sexSpirte', Sprite);
  private readonly assetNodes = new Map([
    [DIAMOND, this.bind('diamond')],
    [GOLD, this.bind('gold')],
    [FRIEND_VALUE, this.bind('friendValue')],
  ]);
  /**
   * One flight per currency code. A currency without an icon or a label has no entry, and its
   * gains are ignored here.
   */
  private readonly _flys = new Map<number, FlyIcons>();
  /**
   * Gains whose flight has begun but not ended.
   */
  private readonly flying = new Set<Gain>();
  /** Above all windows, for the flying icons. */
  private readonly sky = new Node('sky');
  private headItem: HeadItemCP | null = null;

  override start(): void {
    gameUtil.addLaterCallback(this.fill, this);
    gameUtil.addLaterCallback(this.leadToProfile, this);
  }

  override onEnable(): void {
    MainRoleInfo.shown.push(this);
  }

  override onDisable(): void {
    // Relies on onEnable having added this instance: with an index of -1, splice would remove the
    // last entry, which belongs to another.
    MainRoleInfo.shown.splice(MainRoleInfo.shown.indexOf(this), 1);
  }

  /** Gains still flying to a window's wallet count now: the main view's wallet awaits them, too. */
  override onDestroy(): void {
    this.sky.destroy();
    for (const gain of this.flying) EventMgr.emit(PushEvent.FLOWN, gain);
  }

  /** Leads to the profile to change name and head, or without a profile to the adornments. */
  private leadToProfile(): void {
    const { RENAME_NUM, REFRESH_NAME, UPDATE_ASSET } = RoleEvent;
    const events = [HeadAdornEvent.UPDATE_DATA, RENAME_NUM, REFRESH_NAME, UPDATE_ASSET];
    RedPoint.createByUrl1(this.headNode, events, this.redNum);
    // The head and the whole area around the experience bar both open the profile.
    for (const node of [this.headNode, this.expBar.node.parent]) {
      if (node) UITouchListener.get(node).on('end', this.openProfile, this);
    }
  }

  private openProfile(): void {
    const hasProfile = uiManager.canOpen(UIID.UIPersonalInfo);
    uiManager.open(hasProfile ? UIID.UIPersonalInfo : UIID.UIHeadAdorn);
  }

  /**
   * Connects the listeners before the first display, so that no change in between is lost. Name
   * and head are queued separately to spread the work.
   */
  private fill(): void {
    EventMgr.on(PushEvent.PUSH_FLY, this.tryFly, this);
    EventMgr.on(PushEvent.FLIES_FROM, this.noteStarts, this);
    EventMgr.on(RoleEvent.UPDATE_EXP, this.updateAsset, this);
    EventMgr.on(RoleEvent.UPDATE_BASE, this.updateInfo, this);
    EventMgr.on(MainEvent.CHECK_FRIEND, this.onSelect, this);
    this.initListener();
    this.updateAsset();
    gameUtil.addLaterCallback(this.updateInfo, this);
  }

  private initListener(): void {
    this.sky.z = UILayer.Message;
    // Hangs on the canvas and not below this node, so it doesn't go away with it. That's why
    // onDestroy destroys it explicitly.
    canvas.addChild(this.sky);
    for (const [code, node] of this.assetNodes) {
      const icon = node.child('icon')?.getComponent(Sprite);
      const label = node.child('num')?.getComponent(Label);
      if (!icon || !label) continue;
      const counter = node.addComponent(AssetCounter);
      counter.bind(icon, label);
      counter.assetBid = code;
      counter.awaitsFlight = true;
      const fly = this.sky.addComponent(FlyIcons);
      fly.target = icon;
      // Flights start from the middle of this node unless starting points have been noted.
      fly.from = this.sky;
      this._flys.set(code, fly);
      const shop = shopsOf[code];
      if (shop) UITouchListener.get(node).on('end', () => toShop(shop), this);
    }
  }

  private get isSeen(): boolean {
    return this === MainRoleInfo.shown.at(-1);
  }

  private noteStarts(bid: number, starts: readonly Vec2[]): void {
    const fly = this._flys.get(bid);
    // Adds to the points already noted, so that several announcements before a flight add up: two
    // points and then three give five.
    if (fly && this.isSeen) fly.starts = [...fly.starts, ...starts];
  }

  /** Icons burst from the middle of the screen into the counter, which then rolls. */
  tryFly(gain: Gain): void {
    const fly = this._flys.get(gain.bid);
    if (!fly || !this.isSeen) return;
    // The friendship counter may be hidden behind the diamonds. It is shown first, so that the
    // flight aims at a visible target.
    if (gain.bid === FRIEND_VALUE) this.lendPlace();
    fly.recalcCenter();
    // Must come before the flight starts: the callback removes the gain again, and one added after
    // that would stay and be reported a second time on destruction.
    this.flying.add(gain);
    fly.fly(() => {
      this.flying.delete(gain);
      EventMgr.emit(PushEvent.FLOWN, gain);
    });
    const sound = sounds[gain.bid];
    if (sound) playSoundEffects(sound);
  }

  /** Where a gain of this kind belongs, if anywhere here. */
  landingOf(bid: number): Node | undefined {
    // Asking for the place of friendship points also shows them for a while, as the icons are
    // about to arrive there.
    if (bid === FRIEND_VALUE) this.lendPlace();
    if (EDataUtil.getItemType(bid) === ItemType.HeadAdorn) return this.headNode;
    return this.assetNodes.get(bid)?.child('icon') ?? undefined;
  }

  /**
   * Experience is a running total, so the current level's start is subtracted on both sides. With
   * 250 in total, a start of 100 and an end of 300, the label reads 150/200 and the bar stands at
   * 0.75. At the top level, or when the level's data is missing, nothing is needed: the bar is
   * full and reads Max.
   */
  private updateAsset(): void {
    const { lev, exp } = RoleModel;
    const last = RoleModel.getLastLevelData();
    const gained = (exp ?? 0) - last;
    const isTop = RoleModel.getNexLevelData()?.lev === lev;
    const needed = isTop ? 0 : (EDataUtil.getRoleLevelEdata(lev ?? 0)?.exp ?? last) - last;
    this.lev.text = String(lev ?? '');
    this.expBar.progress = needed > 0 ? gained / needed : 1;
    this.expLabel.text =
      needed > 0 ? `${gameUtil.grouped(gained)}/${gameUtil.grouped(needed)}` : 'Max';
  }

  private updateInfo(): void {
    const { name, headAdorn, sex } = RoleModel;
    this.roleName.text = name;
    // Created once; later updates refill the same head.
    this.headItem ??= HeadItemCP.create(this.headNode, -1);
    this.headItem.infoData(headAdorn, sex, false);
    const { sexSpirte } = this;
    gameUtil.addLaterCallback(() => {
      EDataUtil.setHeadAdornSprite(sexSpirte, `sex${sex}`, false);
    }, sexSpirte);
  }

  private onSelect(id: MainMenuID): void {
    // A return still pending from a gain is dropped, because the newly chosen tab now decides what
    // shows.
    this.unschedule(this.takePlaceBack);
    this.showPoints(id === MainMenuID.Friend);
  }

  /** Shows the friendship points while they grow. */
  private lendPlace(): void {
    this.showPoints(true);
    // Each further gain starts the time anew. With gains at 0 and 2 seconds, the points stay until
    // second 5, not 3.
    this.unschedule(this.takePlaceBack);
    this.scheduleOnce(this.takePlaceBack, LENT_SECONDS);
  }

  /**
   * A field holding an arrow function, so that scheduling and unscheduling get the same function.
   * The tab is read when the time is up, not when the gain came.
   */
  private readonly takePlaceBack = (): void => {
    this.showPoints(MainModel.menuID === MainMenuID.Friend);
  };

  /** On the friends' page, friendship points replace the diamonds. */
  private showPoints(friends: boolean): void {
    for (const [code, node] of this.assetNodes) {
      // Gold always stays. Of the other two, exactly one is active: friendship points if friends
      // is true, diamonds if not.
      if (code !== GOLD) node.active = (code === FRIEND_VALUE) === friends;
    }
  }

  /**
   * Adds up both reasons for a badge. A possible change of name counts only if the profile can be
   * opened, since a tap leads to the adornments otherwise.
   */
  private redNum(): number {
    const hasProfile = uiManager.canOpen(UIID.UIPersonalInfo);
    return HeadAdornModel.getIsRed() + (hasProfile ? RoleModel.changeNameRed() : 0);
  }
}

register({ MainRoleInfo });
