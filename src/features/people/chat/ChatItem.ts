/*
 * Draws a chat message as a text bubble or as a card with plants, and mirrors it for the player's
 * own messages. The init method fills in the sender, then picks handleMsg or handleRoom, which set
 * the size of the bubble. After that, turn places everything by that size, and the height of the
 * whole cell follows from it. Taps on the head or name open the sender's info.
 */
import { Component, Label, type Node, RichText, register, Sprite, tween } from '../../../../engine';
import { ChatMsgType } from '../../../dataEnum/ChatEnum';
import { HeadAdornType } from '../../../dataEnum/HeadAdornType';
import { langEnum } from '../../../dataEnum/LangEnum';
import { makeCell } from '../../../ui/makeCell';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { HeadAdornModel } from '../../account/headAdorn/HeadAdornModel';
import { RoleModel } from '../../account/role/RoleModel';
import { HeadItemCP } from '../../common/components/HeadItemCP';
import { DeckCards } from '../rank/DeckCards';
import type { ChatMsg } from './ChatEvent';
import { ChatModel } from './ChatModel';
import { invitationText, RoomController } from './RoomController';

/** The widest line of a message, and the bubble's size beyond its text. */
const WIDEST = 400;
const MARGINS = { width: 50, height: 30 };
/**
 * A bubble is never lower than this, so that a single line of text still gets a full bubble.
 */
const LOWEST = 60;
/** The space above and below the bubble. */
const AROUND = 80;
const HEAD_SCALE = 0.73;
/** The size of a card with a button, and of one that only shows a deck. */
const CARD = { width: 496, height: 150 };
const SHARED = { width: 296, height: 84 };

/** A message: a text, a deck, or a room with a free place. */
export class ChatItem extends Component {
  private readonly levIcon = this.bind('name/levIcon', Sprite);
  private readonly roleName = this.bind('name/roleName', Label);
  private readonly nameNode = this.bind('name');
  private readonly msgNode = this.bind('msgNode');
  private readonly bubbleSprite = this.bind('msgNode', Sprite);
  private readonly richText = this.bind('msgNode/richText', RichText);
  private readonly roomNode = this.bind('msgNode/roomNode');
  private readonly roomDesc = this.bind('msgNode/roomNode/roomDesc', Label);
  private readonly items = this.bind('msgNode/roomNode/items', DeckCards);
  private readonly roomBtn = this.bind('msgNode/roomNode/roomBtn');
  private readonly headItemNode = this.bind('headItemNode');
  private headItem: HeadItemCP | null = null;
  private msg: ChatMsg | null = null;

  static create(parent?: Node | null): ChatItem {
    return makeCell(ChatItem, 'ui/prefabs/chat/ChatItem', parent);
  }

  override start(): void {
    UITouchListener.get(this.headItemNode).on('end', this.click, this);
    UITouchListener.get(this.roleName.node).on('end', this.click, this);
  }

  init(msg: ChatMsg | undefined): void {
    // Drawing the same message object twice is skipped, so changes made inside that object don't
    // show up by calling init again.
    if (!msg || msg === this.msg) return;
    this.msg = msg;
    const isOwn = msg.from_id === RoleModel.id;
    this.roleName.text = msg.name;
    EDataUtil.setLevSpriteFrame(this.levIcon, msg.lev);
    this.headItem ??= HeadItemCP.create(this.headItemNode);
    this.headItem.node.scale = HEAD_SCALE;
    this.headItem.infoData(HeadAdornModel.getChatHeadAdornData(msg.adorn_list), msg.sex);
    // An empty text marks a message that carries a deck or a room.
    if (msg.msg) this.handleMsg(msg, isOwn);
    else this.handleRoom(msg);
    // This must follow the two handlers, because turn reads the width and height they give to the
    // bubble.
    this.turn(isOwn);
    this.node.height = this.msgNode.height + AROUND;
  }

  /** Animates a new message. */
  pop(): void {
    const { msgNode } = this;
    msgNode.scale = 0.9;
    msgNode.opacity = 0;
    tween(msgNode).to(0.12, { scale: 1, opacity: 255 }, 'sineOut').start();
  }

  /** Takes the free place in the room. */
  joinGame(): void {
    // A roomid of '0' means there is no room to join. It is compared as a string.
    if (this.msg && this.msg.roomid !== '0') {
      RoomController.send12102(this.msg.roomid, this.msg.battle_type);
    }
  }

  private click(): void {
    const { headItemNode: node, msg } = this;
    // The head's node goes along with the message, while the player's own messages open nothing.
    if (msg && msg.from_id !== RoleModel.id) uiManager.open(UIID.UIChatPlayerInfo, { node, msg });
  }

  private handleMsg(msg: ChatMsg, isOwn: boolean): void {
    const { richText, msgNode } = this;
    const worn = HeadAdornModel.getChatHeadAdornData(msg.adorn_list).get(HeadAdornType.chatBubble);
    const bubble = worn === undefined ? undefined : EDataUtil.getAdornEData(worn);
    // A bubble with a pos of 1 uses the plain pictures, which differ by side, but its text colour
    // and extra width below still apply.
    const isPlain = !bubble || bubble.pos === 1;
    if (isPlain) this.setBubble(isOwn ? 'own' : 'other');
    else EDataUtil.setHeadAdornSprite(this.bubbleSprite, worn);
    richText.node.active = true;
    this.roomNode.active = false;
    // An empty labelcolor falls back to the default as well, which ?? would not do.
    richText.node.color = `#${bubble?.labelcolor || '5b3a1a'}`;
    // A cell may be drawn again, so the limit of the previous text is lifted first. The text is
    // then measured unwrapped, and gets a limit only if it is too wide. Short texts thus keep a
    // narrow bubble.
    richText.maxWidth = 0;
    richText.text = ChatModel.withEmojis(msg.msg);
    richText.updateNow();
    const widest = WIDEST + (bubble?.offestwidth ?? 0);
    if (richText.node.width > widest) {
      richText.maxWidth = widest;
      richText.updateNow();
    }
    const { width, height } = richText.node;
    // A text of 100 by 24 gives a bubble of 150 by 60, since 24 + 30 is below LOWEST. One of 400
    // by 72 gives 450 by 102.
    msgNode.setSize(width + MARGINS.width, Math.max(height + MARGINS.height, LOWEST));
  }

  private handleRoom(msg: ChatMsg): void {
    const isShared = msg.battle_type === ChatMsgType.Share;
    this.setBubble('card');
    this.richText.node.active = false;
    this.roomNode.active = true;
    this.roomDesc.node.active = !isShared;
    // A shared deck has nothing to join, and the player can't join their own room.
    this.roomBtn.active = !isShared && msg.from_id !== RoleModel.id;
    // Anybody can join, so the text names nobody.
    const isVersus = msg.battle_type === ChatMsgType.PVP;
    this.roomDesc.text = isVersus
      ? gameUtil.getI18nString(langEnum.UI_CHAT_ITEM_TITLE)
      : invitationText(msg);
    this.items.show(msg.plant_bids.map((bids) => ({ bids })));
    const { width, height } = isShared ? SHARED : CARD;
    // Starts the plants at the left edge of the card: x is -148 for a shared deck and -248 for a
    // card with a button, where they also sit 24 lower to leave room for the description.
    this.items.node.setPosition(-width / 2, isShared ? 0 : -24);
    this.msgNode.setSize(width, height);
  }

  private setBubble(name: 'own' | 'other' | 'card'): void {
    EDataUtil.setSpriteFrame(this.bubbleSprite, UIUtil.getAtlasImagePath('chat', name));
  }

  /** The player's own messages are on the right, and so are their heads. */
  private turn(isOwn: boolean): void {
    const side = isOwn ? 1 : -1;
    const { headItemNode, msgNode, nameNode, richText, roomNode } = this;
    // Using the absolute value makes this repeatable: a cell that showed an own message before
    // ends up on the correct side whatever its sign was.
    headItemNode.x = side * Math.abs(headItemNode.x);
    nameNode.x = side * Math.abs(nameNode.x);
    // Inside the name node the direction is reversed, so that icon and name extend from the head
    // towards the middle.
    for (const node of [this.levIcon.node, this.roleName.node]) node.x = -side * Math.abs(node.x);
    // Own names and bubbles are anchored at their right edge, others at their left, so longer ones
    // grow away from the head.
    for (const node of [this.roleName.node, msgNode]) node.setAnchor(isOwn ? 1 : 0, node.anchorY);
    msgNode.x = side * Math.abs(msgNode.x);
    // The left edge of the bubble, seen from its anchor. With a width of 150, an own bubble has
    // left at -150, its text at -125 and its room node at -75; for others these are 0, 25 and 75.
    const left = isOwn ? -msgNode.width : 0;
    richText.node.setPosition(left + MARGINS.width / 2, -msgNode.height / 2);
    roomNode.setPosition(left + msgNode.width / 2, -msgNode.height / 2);
  }
}

register({ ChatItem });
