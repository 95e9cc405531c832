/*
 * Shows a profile in one of two modes, chosen by the argument on opening. Without one, it reads
 * the player's own data from the models, follows their events, and adds the union, the ladder and
 * what can be changed. With an `SC12010`, it shows that message and offers buttons for friendship,
 * chat and unblocking. Both modes bring their data into the same form and end in `showWho`,
 * `showFigures`, `showHead` and `showPlants`. `otherInfo` remembers the mode; actions that need
 * another player stop without it.
 */
import { clipboard, Label, type Node, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import type { SC12010 } from '../../../proto/ProtoMessages';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { BaseView } from '../../../ui/BaseView';
import { ListView2 } from '../../../ui/lists/ListView2';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { HeadItemCP } from '../../common/components/HeadItemCP';
import { RedPoint } from '../../common/components/RedPoint';
import { type PlantCard, PlantItem } from '../../garden/plant/PlantItem';
import { PlantModel } from '../../garden/plant/PlantModel';
import { ChatEvent } from '../../people/chat/ChatEvent';
import { ChatModel } from '../../people/chat/ChatModel';
import { RoomController } from '../../people/chat/RoomController';
import { talkTo } from '../../people/chat/talkTo';
import { FriendController } from '../../people/friend/FriendController';
import { FriendEvent } from '../../people/friend/FriendEvent';
import { FriendModel } from '../../people/friend/FriendModel';
import { UnionModel } from '../../people/union/UnionModel';
import { wordsOf } from '../../people/union/wordsOf';
import { HeadAdornEvent } from '../headAdorn/HeadAdornEvent';
import { HeadAdornModel } from '../headAdorn/HeadAdornModel';
import { RoleController } from '../role/RoleController';
import { RoleEvent } from '../role/RoleEvent';
import { RoleModel } from '../role/RoleModel';
import { LadderItem } from './LadderItem';

/**
 * Merged into the interface in `UIID`, which ties this view's id to the type of its argument.
 */
declare module '../../../ui/UIID' {
  interface ViewArgs {
    /** Another player; undefined for the player's own profile. */
    [UIID.UIPersonalInfo]: SC12010 | undefined;
  }
}

/** The positions of the figures. */
export enum InfoType {
  /**
   * The values double as indexes into `numArr` and as the numbers in the node names `stats/num0`
   * to `stats/num5`. Renumbering them would move figures to other labels.
   */
  WIN = 0,
  LOSS = 1,
  WIN_RATE = 2,
  MAX_CUP = 3,
  ROUND = 4,
  PLANT = 5,
}

/**
 * What both modes can supply: another player's `asset` fits as it is, while the player's own is
 * put together in `updateOwn`.
 */
type Deeds = Pick<SC12010['asset'], 'win' | 'loss' | 'max_score' | 'max_round' | 'plant_num'>;

const CARD = 1.06;
const text = (key: ViewKey, ...values: (string | number)[]) =>
  gameUtil.getI18nString(key, ...values);

/**
 * Turns the numbers into texts, keyed by their position. The win rate is taken from wins and games
 * played: 30 wins and 20 losses pass 30 and 50 to `percent`.
 */
function figuresOf({ win, loss, max_score, max_round, plant_num }: Deeds) {
  const { grouped, percent } = gameUtil;
  return {
    [InfoType.WIN]: grouped(win),
    [InfoType.LOSS]: grouped(loss),
    [InfoType.WIN_RATE]: percent(win, win + loss),
    [InfoType.MAX_CUP]: grouped(max_score),
    [InfoType.ROUND]: String(max_round),
    [InfoType.PLANT]: String(plant_num),
  };
}

/** A player's profile: their own, or somebody else's. */
export class PersonalInfoView extends BaseView {
  private readonly playerNameLab = this.bind('playerNameLab', Label);
  private readonly playerIdLab = this.bind('playerIdLab', Label);
  private readonly lvLab = this.bind('lvLab', Label);
  private readonly headContent = this.bind('headContent');
  private readonly sexSprite = this.bind('sexSprite', Sprite);
  /** What players can change about themselves. */
  private readonly own = this.bind('own');
  private readonly adornBtn = this.bind('own/adornBtn');
  private readonly refreshNameNode = this.bind('refreshNameNode');
  private readonly resetWinNode = this.bind('own/resetWinNode');
  private readonly refreshCostLab = this.bind('own/resetWinNode/refreshCostLab', Label);
  private readonly union = this.bind('union');
  private readonly unionLogo = this.bind('union/unionLogo', Sprite);
  private readonly unionName = this.bind('union/unionName', Label);
  /**
   * Indexed by `InfoType`.
   */
  private readonly numArr = [0, 1, 2, 3, 4, 5].map((i) => this.bind(`stats/num${i}`, Label));
  private readonly ladderTitle = this.bind('ladderTitle');
  private readonly listView = this.bind('listView', ListView2);
  private readonly fightPlantNode = this.bind('fightPlantNode');
  private readonly collectPlantNode = this.bind('collectPlantNode');
  private readonly collectPlantTitle = this.bind('collectPlantTitle', Label);
  private readonly bottomBtnNode = this.bind('bottomBtnNode');
  private readonly unblockBtn = this.bind('bottomBtnNode/buttons/unblock');
  private readonly addFriendBtnNode = this.bind('bottomBtnNode/buttons/addFriendBtn');
  private readonly talkBtn = this.bind('bottomBtnNode/buttons/talk');
  private readonly removeBtn = this.bind('bottomBtnNode/buttons/remove');
  private headItem: HeadItemCP | null = null;
  private otherInfo: SC12010 | null = null;

  override onOpen(_previous: number, other?: SC12010): void {
    // Set before anything is shown, because `showUnion` and `showButtons` read it. Null means the
    // player's own profile.
    this.otherInfo = other ?? null;
    this.setRootTitle(text(langEnum.UI_INFO_TITLE));
    this.root?.showLightBG(false);
    for (const node of [this.own, this.refreshNameNode]) node.active = !other;
    this.showUnion();
    if (other) this.showOther(other);
    else this.showOwn();
    // Other players' season progress isn't known.
    this.ladderTitle.active = this.listView.node.active = !other;
    // One entry per row of the level data, so the list grows with the data.
    this.listView.count = Object.keys(EDataUtil.getLevelEData() ?? {}).length;
    // The tier in progress is the last of the four in view.
    this.listView.scrollToIndex(Math.max((RoleModel.danLev ?? 0) - 1, 0), 0);
  }

  /** Fills a tier. Tiers are numbered from 1. */
  renderHandler(node: Node, index: number): void {
    // The index is used as the tier's number without conversion.
    node.getComponent(LadderItem)?.showTier(index);
  }

  /** For messages to customer support. */
  setCopyText(): void {
    // Copies the labels as shown, so the id keeps its prefix: `Name&ID:42`. The notice opens from
    // the callback, not right away.
    clipboard.write(`${this.playerNameLab.text}&${this.playerIdLab.text}`, () =>
      uiManager.open(UIID.UINotify, { desc: text(langEnum.UI_COPY_NAME_ID) }),
    );
  }

  onResetNameBtn(): void {
    uiManager.open(UIID.UILoginCreateRole);
  }

  onResetWinBtn(): void {
    // The price comes from the same `re_win` entry as the label on the button, so the two agree.
    // The request is sent from the dialog's callback, not by the tap itself.
    uiManager.open(UIID.UICostTip, {
      title: text(langEnum.UI_INFO_WIN_RATE),
      desc: text(langEnum.UI_REFRESH_WIN_RATE),
      costType: AssetVOCodeType.DIAMOND,
      costNum: EDataUtil.getLevelStaticEData('re_win') ?? 0,
      callback: () => RoleController.send10393(),
    });
  }

  openAdorn(): void {
    uiManager.open(UIID.UIHeadAdorn);
  }

  addFriendBtn(): void {
    // The request waits for the player's confirmation; `askBefore` supplies the id.
    this.askBefore(langEnum.UI_IS_ADD_FRIEND, (id) => FriendController.send11405(id));
  }

  deleteFriendBtn(): void {
    this.askBefore(langEnum.UI_IS_DELE_FRIEND, (id) => FriendController.send11409(id));
  }

  PrivateChat(): void {
    const { otherInfo } = this;
    if (!otherInfo) return;
    // Talking is for friends. Anyone else leads to a notice, and the profile stays open.
    if (!FriendModel.checkHasFriend(otherInfo.id)) {
      uiManager.open(UIID.UINotify, { desc: text(langEnum.UI_NO_HAS_FRIEND) });
      return;
    }
    this.close();
    // Uses the local `otherInfo` taken before closing, so it doesn't depend on the state of the
    // closed view.
    talkTo(otherInfo);
  }

  unblock(): void {
    // The buttons aren't changed here; `showButtons` runs again on `CHAT_SHIELD`.
    if (this.otherInfo) RoomController.send12109(this.otherInfo.id);
  }

  private askBefore(question: ViewKey, act: (id: string) => void): void {
    // Read when the question opens, so confirming acts on the player who was shown then. On the
    // player's own profile there is no id and nothing is asked.
    const { id } = this.otherInfo ?? {};
    if (!id) return;
    uiManager.open(UIID.UINotify, {
      desc: text(question),
      cancelText: text(langEnum.UI_CANCEL),
      // Cancelling changes nothing: `act` is called from the confirmation alone.
      cancelCallback: () => {},
      confirmCallback: () => act(id),
    });
  }

  private showOther(other: SC12010): void {
    // Blocking and friendship can change while the profile is open. These events redraw just the
    // buttons, as the rest comes from the message received on opening.
    EventMgr.on(ChatEvent.CHAT_SHIELD, this.showButtons, this);
    EventMgr.on(FriendEvent.UPDATE_FRIEND, this.showButtons, this);
    this.showButtons();
    this.lvLab.text = String(other.lev);
    this.showWho(other.id, other.name);
    this.showFigures(other.asset);
    // Turns the message's list into a map by type, the form in which the role's own pieces are
    // kept.
    this.showHead(HeadAdornModel.getChatHeadAdornData(other.adorn_list), other.sex);
    // In this message a `num` above 0 means evolved, so a plant with `num` 1 gets the evolved card
    // and one with 0 the normal card.
    const collected = other.plants.map(({ bid, num }) => ({ bid, evolved: num > 0 }));
    // The deck lists ids alone, so the form is looked up among the collected plants. A plant that
    // isn't found there is still shown, as not evolved.
    const deck = other.plant_bids.map(
      (bid) => collected.find((plant) => plant.bid === bid) ?? { bid, evolved: false },
    );
    this.showPlants(deck, collected);
  }

  /** A blocked player can only be unblocked. */
  private showButtons(): void {
    const { id = '' } = this.otherInfo ?? {};
    const isBlocked = ChatModel.isShield(id);
    const isFriend = FriendModel.checkHasFriend(id);
    this.unblockBtn.active = isBlocked;
    this.addFriendBtnNode.active = !isBlocked && FriendModel.canAsk(id);
    this.talkBtn.active = !isBlocked && isFriend;
    this.removeBtn.active = isFriend;
    // The bar is needed as soon as one button is. `isFriend` covers both talking and removing,
    // since talking requires friendship.
    this.bottomBtnNode.active = isBlocked || isFriend || this.addFriendBtnNode.active;
  }

  /** Other players' unions aren't shown. */
  private showUnion(): void {
    const { inUnion } = UnionModel;
    this.union.active = !this.otherInfo && inUnion;
    // The defaults let the name be built without a union; the whole node is hidden then.
    const { name = '', icon } = UnionModel.getUnion() ?? {};
    this.unionName.text = wordsOf({ name }).name;
    // The logo is set only inside a union, as there may be no icon otherwise.
    if (inUnion) EDataUtil.setUnionIconSprite(this.unionLogo, icon);
  }

  /** Keeps the player's own profile up to date while it is open. */
  private showOwn(): void {
    // Renaming, resetting the win rate and changes to the assets arrive as these events. Each one
    // runs `updateOwn` in full, so it must be fit to run repeatedly.
    EventMgr.on(RoleEvent.REFRESH_NAME, this.updateOwn, this);
    EventMgr.on(RoleEvent.REFRESH_WIN_RATE, this.updateOwn, this);
    EventMgr.on(RoleEvent.UPDATE_BASE, this.updateOwn, this);
    EventMgr.on(RoleEvent.INIT_ASSET, this.updateOwn, this);
    this.refreshCostLab.text = String(EDataUtil.getLevelStaticEData('re_win') ?? 0);
    // Counts the pieces still marked new. The model emits `UPDATE_DATA` after storing a change, so
    // the count it gives is current by then.
    RedPoint.createByUrl1(this.adornBtn, [HeadAdornEvent.UPDATE_DATA], () =>
      HeadAdornModel.getIsRed(),
    );
    RedPoint.createByUrl1(
      this.refreshNameNode,
      [RoleEvent.RENAME_NUM, RoleEvent.REFRESH_NAME],
      () => RoleModel.changeNameRed(),
    );
    // The events above only report later changes, so the first drawing is done here.
    this.updateOwn();
    const cardsOf = (groups: readonly number[]) =>
      groups.flatMap((group) => {
        // Decks and collections name plants by group, while a card needs the `bid` of the plant
        // found for it. A group without one yields an empty list, which `flatMap` drops: three
        // groups with one unknown give two cards.
        const bid = PlantModel.getPlant(group)?.bid;
        return bid ? { bid, evolved: PlantModel.isEvolved(group) } : [];
      });
    // Without a deck for the current `groupID`, the upper row stays empty.
    const deck = PlantModel.getGroups(PlantModel.groupID) ?? [];
    this.showPlants(cardsOf(deck), cardsOf(PlantModel.getCollectGroups()));
  }

  private updateOwn(): void {
    // Shows level 1 as long as the role's level isn't known.
    this.lvLab.text = String(RoleModel.lev ?? 1);
    this.showWho(RoleModel.id, RoleModel.name);
    const { win, loss, max_score, max_round } = RoleModel.asset;
    // Counts groups and not levels, so a plant counts once however far it has been raised. The
    // asset doesn't supply this number here, unlike in another player's message.
    const plant_num = PlantModel.getCollectGroups().length;
    this.showFigures({ win, loss, max_score, max_round, plant_num });
    // There is nothing to reset at zero.
    this.resetWinNode.active = win + loss > 0;
    this.showHead(RoleModel.headAdorn, RoleModel.sex);
  }

  private showWho(id: string, name: string): void {
    this.playerNameLab.text = name;
    // The prefix is part of what `setCopyText` copies.
    this.playerIdLab.text = `ID:${id}`;
  }

  private showFigures(deeds: Deeds): void {
    for (const [place, figure] of Object.entries(figuresOf(deeds))) {
      // `Object.entries` gives the positions as strings, hence the conversion. A position without
      // a label is skipped.
      const label = this.numArr[Number(place)];
      if (label) label.text = figure;
    }
  }

  private showHead(adorn: ReadonlyMap<number, number> | null, sex: number): void {
    // `updateOwn` gets here on each of its events, so the head is created once and then only given
    // new data.
    this.headItem ??= HeadItemCP.create(this.headContent);
    this.headItem.infoData(adorn, sex, false);
    // The picture's key is built from the number: sex 1 uses `sex1`.
    EDataUtil.setHeadAdornSprite(this.sexSprite, `sex${sex}`, false);
  }

  /**
   * Adds cards without removing earlier ones, so a second call would show the plants twice. That
   * is why it is called on opening and not from `updateOwn`.
   */
  private showPlants(deck: readonly PlantCard[], collected: readonly PlantCard[]): void {
    for (const [place, plants] of [
      [this.fightPlantNode, deck],
      [this.collectPlantNode, collected],
    ] as const) {
      // Cards appear in the order of the array, so the deck keeps its order.
      for (const plant of plants) {
        const card = PlantItem.create(place);
        card.node.scale = CARD;
        card.bindArgs({ ...plant, click: true });
      }
    }
    // The total comes from the local `PlantModel` in both modes; only the number collected depends
    // on whose profile it is.
    const { count } = PlantModel;
    this.collectPlantTitle.text = text(langEnum.UI_INFO_COLLECT_PLANT, collected.length, count);
  }
}

register({ PersonalInfoView });
