/*
 * Plays the opening of a box, each stage starting the next: the fall, a rattle until the tap, the
 * burst of light, the contents and at last the buttons. `GainCards` lays out and reveals the
 * plants, while other gains are copied into plain cells here. Taps on the view first open the box
 * and later skip the reveal, so each stage removes its listener when it ends. Closing either
 * unpacks the gains or postpones the whole box.
 */
import {
  ClipEvent,
  ClipPlayer,
  Label,
  register,
  Sprite,
  stopTweens,
  tween,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { playSoundEffects } from '../../../core/playSoundEffects';
import { ItemType } from '../../../dataEnum/ItemType';
import { assetsMgr } from '../../../fight';
import { BaseView } from '../../../ui/BaseView';
import { copyCell } from '../../../ui/copyCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { TaskEvent } from '../../events/task/TaskEvent';
import { WishGain } from '../../market/shop/WishGain';
import { AdOffer } from '../ad/AdOffer';
import type { Gain } from '../push/PushEvent';
import { PushModel } from '../push/PushModel';
import { GainCards } from './GainCards';

interface BoxGainArgs {
  /** The box. */
  readonly bid: number;
  /**
   * `num` is the new total and `cur` what the player held before the box, so the difference is the
   * gain. A plant never owned has a `cur` of -1.
   */
  readonly rewards: readonly Gain[];
  /** Shows the box again later. */
  readonly postpone?: () => void;
}

const DROP_SECONDS = 0.6;
/** How many times the box is heard rattling. */
const HEARD = 3;
/** The open box's scale, below its contents. */
const BELOW = 0.6;
/** The scale of contents without plants, and how far below them the names are. */
const ALONE = { scale: 2.4, half: 130 };

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIBoxGain]: BoxGainArgs;
  }
}

/** A box falls in, opens at a tap and shows its contents. */
export class BoxGainView extends BaseView {
  private readonly boxRoot = this.bind('boxRoot');
  private readonly box = this.bind('box', Sprite);
  private readonly lid = this.bind('lid', Sprite);
  private readonly hint = this.bind('hint');
  private readonly light = this.bind('light', ClipPlayer);
  private readonly content = this.bind('content');
  private readonly gainDesc = this.bind('gainDesc');
  private readonly gains = this.bind('gains', GainCards);
  private readonly assetGains = this.bind('assetGains');
  private readonly assetNode = this.bind('assetNode');
  private readonly names = this.bind('names', Label);
  private readonly wish = this.bind('wish', WishGain);
  private readonly btns = this.bind('btns');
  private readonly more = this.bind('adNode', AdOffer);
  private arg: BoxGainArgs = { bid: 0, rewards: [] };
  /**
   * Stays true through the tap and the burst, until the contents appear; `onClose` depends on it.
   */
  private isSealed = true;

  override init(arg: BoxGainArgs): void {
    this.arg = arg;
  }

  override start(): void {
    this.content.opacity = 0;
    this.btns.active = this.more.node.active = this.hint.active = false;
    this.drop();
  }

  /** Drops the box from above. Taps count once it has landed. */
  private drop(): void {
    const { boxRoot } = this;
    // This is the landing place, so it must be read before the box is moved up for the fall.
    const { x, y } = boxRoot;
    EDataUtil.setItemSpriteFrame(this.box, EDataUtil.getItemEData(this.arg.bid)?.icon, false);
    boxRoot.position = UIUtil.getRelativeTop(null, boxRoot, { x: 0.5, y: 0 });
    tween(boxRoot)
      .to(DROP_SECONDS, { x, y }, 'sineIn')
      .to(0.08, { scaleX: 1.12, scaleY: 0.86 })
      .to(0.12, { scale: 1 }, 'sineOut')
      .call(() => {
        this.hint.active = true;
        this.node.onTouch('end', this.open, this);
        this.rattle();
      })
      .start();
  }

  /** Rattles until it is opened. */
  private rattle(): void {
    const { node } = this.box;
    let times = 0;
    const shake = tween(node).to(0.06, { angle: 7 }).to(0.06, { angle: -7 });
    // A round takes 0.66 + 4 × 0.06 + 0.04 = 0.94 seconds. `times` is 0, 1 and 2 in the first
    // three, which click; later rounds shake silently.
    const round = tween(node)
      .wait(0.66)
      .call(() => times++ < HEARD && playSoundEffects('click'))
      .repeat(shake, 2)
      .to(0.04, { angle: 0 });
    tween(node).repeat(round).start();
  }

  private open(): void {
    // Otherwise a second tap would restart the opening, and so would taps meant to skip the
    // reveal.
    this.node.offTouch('end', this.open, this);
    this.hint.active = false;
    // The rattle repeats without end and may be stopped in mid-swing, so the angle is reset by
    // hand.
    stopTweens(this.box.node);
    this.box.node.angle = 0;
    tween(this.boxRoot)
      .to(0.14, { scaleX: 1.16, scaleY: 0.82 }, 'sineOut')
      .call(() => this.burst())
      .to(0.1, { scaleX: 0.92, scaleY: 1.12 }, 'sineOut')
      .to(0.14, { scale: 1 })
      .start();
  }

  /** The lid flies off and light bursts out. */
  private burst(): void {
    const { icon, icon2 } = EDataUtil.getItemEData(this.arg.bid) ?? {};
    EDataUtil.setItemSpriteFrame(this.box, icon2, false);
    EDataUtil.setItemSpriteFrame(this.lid, icon && `${icon}Lid`, false);
    const { node } = this.lid;
    node.active = true;
    tween(node)
      .to(0.45, { x: 150, y: 400, angle: 130 }, 'sineOut')
      .to(0.4, { x: 260, y: 120, angle: 260, opacity: 0 }, 'sineIn')
      .start();
    playSoundEffects('OpenBox');
    // The second clip plays on the same node, so `once` keeps its end from showing the gains
    // again.
    this.light.node.once(ClipEvent.FINISHED, () => {
      this.light.play('1002');
      this.showGains();
    });
    this.light.play('1001');
  }

  /**
   * Places everything by `half`, half the height of the cards. Three plants already owned make one
   * row 236 high, so `half` is 118: the description is at 188, other gains at -168, the wish at
   * -230, and the buttons at -298, or at -324 with a wish.
   */
  private showGains(): void {
    this.isSealed = false;
    const isPlant = ({ bid }: Gain) => EDataUtil.getItemType(bid) === ItemType.Plant;
    const { rewards } = this.arg;
    const plants = rewards.filter(isPlant);
    const others = rewards.filter((gain) => !isPlant(gain));
    const half = plants.length > 0 ? this.gains.lay(plants) / 2 : ALONE.half;
    this.showOthers(others);
    if (plants.length === 0) this.praise(others);
    this.gainDesc.y = half + 70;
    this.assetGains.y = plants.length === 0 ? 0 : -half - 50;
    this.wish.node.y = -half - 112;
    this.btns.y = -half - (this.wish.show(this.arg.bid) ? 206 : 180);
    tween(this.content).to(0.2, { opacity: 255 }).start();
    // The box waits where the buttons will be, which is why `onAllShown` fades it out before
    // showing them.
    const y = this.content.y + this.btns.y;
    tween(this.boxRoot).to(0.2, { y, scale: BELOW }, 'sineOut').start();
    this.node.onTouch('end', this.gains.showAll, this);
    // Without plants there are no cards to wait for, and the callback runs after 0.2 seconds
    // unless a tap comes sooner.
    this.gains.reveal(this.boxRoot, () => this.onAllShown());
  }

  /** All gains are shown: the box makes room for the buttons. */
  private onAllShown(): void {
    this.node.offTouch('end', this.gains.showAll, this);
    tween(this.boxRoot)
      .to(0.15, { opacity: 0 })
      .call(() => this.showButtons())
      .start();
  }

  /**
   * The template is hidden only after the last copy, and the layout runs on the final set of
   * cells. A gain from 250 to 300 shows 50.
   */
  private showOthers(gains: readonly Gain[]): void {
    for (const { bid, num, cur } of gains) {
      const cell = copyCell(this.assetNode);
      EDataUtil.setItemSpriteFrame(cell.getComponentInChildren(Sprite), bid);
      UIUtil.setText(cell, gameUtil.grouped(num - cur));
    }
    this.assetNode.active = false;
    UIUtil.doLayouts(this.assetGains);
  }

  /** Without plants, other contents such as an evolution stone are the main thing. */
  private praise(gains: readonly Gain[]): void {
    this.assetGains.scale = ALONE.scale;
    this.names.text = gains.map(({ bid }) => EDataUtil.getItemName(bid) ?? '').join(', ');
    this.names.node.y = -ALONE.half;
  }

  private showButtons(): void {
    this.more.show(() => this.onOK());
    this.btns.active = true;
  }

  onOK(): void {
    // Closing starts the next display, which would inherit an offer that hasn't ended.
    this.more.end();
    EventMgr.emit(TaskEvent.PLAY_PAR_ACTION);
    this.close();
  }

  /** A battle may have begun before the player could open the box. */
  override onClose(): void {
    const { rewards, postpone } = this.arg;
    // A postponed box goes back among the waiting displays with its gains still packed. Once the
    // contents have appeared, they are unpacked even if a battle has begun.
    if (postpone && this.isSealed && assetsMgr.dungId !== 0) postpone();
    else PushModel.unpack(rewards);
  }
}

register({ BoxGainView });
