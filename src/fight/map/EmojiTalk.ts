import {
  Button,
  ClipPlayer,
  Component,
  type Node,
  register,
  Sprite,
  stopTweens,
  tween,
  WrapMode,
} from '../../../engine';
import { EventMgr } from '../../core/EventMgr';
import { playSoundEffects } from '../../core/playSoundEffects';
import { ShopEvent } from '../../features/market/shop/ShopEvent';
import { ShopModel } from '../../features/market/shop/ShopModel';
import { ClientSocketType, protoLib } from '../../proto/ProtoLib';
import { CS10207, type SC10207 } from '../../proto/ProtoMessages';
import { copyCell } from '../../ui/copyCell';
import { animationPool } from '../../util/AnimationPool';
import { EDataUtil } from '../../util/EDataUtil';
import { assetsMgr } from '../AssetMgr';

const QUICK = 0.2;
/** Seconds for which an emoji is shown. */
const STAY = 2.5;
/** Buttons don't pass touches on to the nodes around them, so listen in the capture phase. */
const ANYWHERE = { capture: true };

/** The emojis that players send each other. */
export class EmojiTalk extends Component {
  private readonly emojiPanel = this.bind('emojiPanel');
  private readonly emojiCell = this.bind('emojiCell');
  private readonly selectEmojiNode = this.bind('selectEmojiNode');
  private readonly recEmojiNode = this.bind('recEmojiNode');
  /** Companion pictures shown along with the emojis. */
  private readonly selectReflectSprite = this.bind('selectReflectSprite', Sprite);
  private readonly recReflectSprite = this.bind('recReflectSprite', Sprite);
  /** Shown while the other player is muted. That setting outlasts the battle. */
  private readonly disableChatNode = this.bind('disableChatNode');
  private ids: readonly string[] = [];

  /** Prepares for a new battle. */
  open(): void {
    for (const node of [this.emojiPanel, ...this.bubbles()]) {
      node.active = false;
      node.scale = 0;
    }
    this.renderEmojis();
    if (!ShopModel.getHighEmoji) EventMgr.on(ShopEvent.BUY_EMOJI, this.renderEmojis, this);
    protoLib.on(10207, this.onRecSC10207, this);
  }

  close(): void {
    protoLib.off(10207, this.onRecSC10207, this);
    EventMgr.off(ShopEvent.BUY_EMOJI, this.renderEmojis, this);
    this.closeEmojiPanel();
    for (const bubble of this.bubbles()) stopTweens(bubble);
  }

  onRecSC10207({ emoji }: SC10207): void {
    if (this.disableChatNode.active) return;
    const [, bubble] = this.bubbles();
    if (bubble) bubble.scale = 0;
    this.showEmojiPanel(emoji, this.recEmojiNode, this.recReflectSprite);
  }

  /** Mutes or unmutes the other player. */
  changeChatDisable(): void {
    this.disableChatNode.active = !this.disableChatNode.active;
  }

  showEmojiListHandler(): void {
    const { emojiPanel: panel } = this;
    if (panel.scaleX >= 1) {
      this.closeEmojiPanel();
      return;
    }
    stopTweens(panel);
    panel.active = true;
    panel.scale = 0;
    // Not sooner, as the touch that opens the panel still ends on the map.
    const listen = () => this.node.parent?.onTouch('end', this.closeEmojiPanel, this, ANYWHERE);
    tween(panel).to(QUICK, { scale: 1 }, 'sineOut').call(listen).start();
  }

  selectEmojiHandler(index: number): void {
    const emoji = Number(this.ids[index]);
    this.closeEmojiPanel();
    this.showEmojiPanel(emoji, this.selectEmojiNode, this.selectReflectSprite);
    protoLib.send(CS10207.of({ emoji }), ClientSocketType.BATTLE);
  }

  private closeEmojiPanel(): void {
    const { emojiPanel: panel } = this;
    this.node.parent?.offTouch('end', this.closeEmojiPanel, this, ANYWHERE);
    stopTweens(panel);
    const hide = () => {
      panel.active = false;
    };
    tween(panel).to(QUICK, { scale: 0 }).call(hide).start();
  }

  /** The player's own bubble first. */
  private bubbles(): Node[] {
    return [this.selectEmojiNode, this.recEmojiNode].flatMap(({ parent }) => parent ?? []);
  }

  /** Leaves out emojis sold in the shop that the player hasn't bought. */
  private renderEmojis(): void {
    const all = EDataUtil.getEData('AniExEEData', 'autoAnim/emoji')?.keys ?? [];
    const sold = EDataUtil.getShopGoodStaticEData('buy_emoji_ids') ?? [];
    const isOwned = (id: string) => ShopModel.getHighEmoji || !sold.includes(Number(id));
    this.ids = all.filter(isOwned);
    const { parent } = this.emojiCell;
    this.emojiCell.active = false;
    if (!parent || parent.childCount === this.ids.length + 1) return;
    for (const cell of parent.children.slice(1)) cell.destroy();
    for (const [index, id] of this.ids.entries()) {
      const cell = copyCell(this.emojiCell);
      EDataUtil.setSpriteFrame(cell.getComponent(Sprite), `ui/icons/emoji/emoji/${id}`);
      const button = cell.getComponent(Button);
      if (button) button.clicks = [{ handler: () => this.selectEmojiHandler(index) }];
    }
  }

  /** Shows an emoji in the bubble around the node. */
  private showEmojiPanel(id: number, node: Node, companion: Sprite): void {
    const bubble = node.parent;
    if (!bubble) return;
    bubble.active = true;
    const clip = assetsMgr.getAnimPlayName(id);
    const path = assetsMgr.getAnimURL(clip, 'autoAnim/emoji/');
    animationPool.playAnimByNode(node, clip, path, WrapMode.LOOP, ClipPlayer);
    const { sound, rel } = EDataUtil.getEmojiEData(id) ?? {};
    if (sound) playSoundEffects(sound);
    companion.node.active = !!rel;
    if (rel) animationPool.getAndPlayLoopByNode('fight/emoji', rel, companion.node);
    stopTweens(bubble);
    tween(bubble).to(QUICK, { scale: 1 }, 'sineOut').wait(STAY).to(QUICK, { scale: 0 }).start();
  }
}

register({ EmojiTalk });
