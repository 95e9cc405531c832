/*
 * Animates claimed gains from the tapped place to their counters. A CLAIMED event starts play,
 * which lines the gains up; each then runs through jump, fly and land on its own. Everything
 * moving lives in a separate node on the canvas, above the windows, together with the wallet that
 * stands in for the main screen's counters when another view is on top. Landing emits FLOWN, on
 * which the wallet rolls its digits.
 */
import {
  Component,
  canvas,
  copyNode,
  Label,
  Node,
  register,
  Sprite,
  stopTweens,
  tween,
  Vec2,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { playSoundEffects } from '../../../core/playSoundEffects';
import { ItemType } from '../../../dataEnum/ItemType';
import { Sparks } from '../../../ui/components/Sparks';
import { copyCell } from '../../../ui/copyCell';
import { UIID } from '../../../ui/UIID';
import { UILayer } from '../../../ui/UILayer';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { showPicture } from '../../common/components/showPicture';
import { type Gain, PushEvent } from '../../gains/push/PushEvent';
import { soundOf } from '../../gains/push/soundOf';
import { PlantItem } from '../../garden/plant/PlantItem';
import { ClaimPurse } from './ClaimPurse';
import { landingOf } from './landingOf';

/** Seconds for the jump, the pause before the flight, the flight, and between copies. */
const [JUMP, REST, FLIGHT, APART] = [0.14, 0.06, 0.45, 0.06];
const BURST_SECONDS = 0.8;
const JUMP_HEIGHT = 40;
const [SMALL, LARGE] = [0.5, 1.5];
/** The distance between gains, and to the edge of the screen. */
const [GAP, MARGIN] = [96, 60];
const PICTURE = 48;
const PICTURES = 6;
const CARD = 0.5;

/** Claimed gains jump out of the tapped place and fly to where they are kept, above all windows. */
export class ClaimShow extends Component {
  /** The template of a gain. */
  private readonly gain = this.bind('gain');
  private readonly burst = this.bind('burst');
  private readonly purse = this.bind('purse', ClaimPurse);
  /**
   * Belongs to the canvas and not to this component's node, so it has to be destroyed separately
   * in onDestroy.
   */
  private readonly sky = new Node('claims');

  override start(): void {
    this.sky.z = UILayer.Message;
    canvas.addChild(this.sky);
    this.sky.addChild(this.purse.node);
    EventMgr.on(PushEvent.CLAIMED, this.play, this);
  }

  override onDestroy(): void {
    this.sky.destroy();
  }

  private play(gains: readonly Gain[], place: Vec2, ms: number): void {
    // Has to happen before the gains fly, because the wallet offers a landing place only while it
    // is shown.
    if (!uiManager.isTopUI(UIID.UIMain)) {
      this.purse.show(gains, (code) => landingOf(this.node, code));
    }
    const { x, y } = this.sky.fromWorld(place);
    const half = ((gains.length - 1) / 2) * GAP;
    const room = canvas.width / 2 - MARGIN - half;
    // Keeps the whole row on the screen, with x = 0 in the middle. Three gains on a canvas 720
    // wide have half = 96 and room = 360 - 60 - 96 = 204, so a tap at x = 300 moves the middle to
    // 204 and the gains to 108, 204 and 300.
    const middle = Math.max(-room, Math.min(x, room));
    const pause = Math.max(0, ms / 1000);
    for (const [i, gain] of gains.entries()) {
      this.jump(gain, new Vec2(middle - half + i * GAP, y), pause);
    }
  }

  private jump(gain: Gain, place: Vec2, pause: number): void {
    const node = copyCell(this.gain, this.sky);
    node.position = place;
    // Keeps the gain invisible during the pause, until the tween sets its first size.
    node.scale = 0;
    const count = node.child('num');
    const label = count?.getComponent(Label);
    // A gain carries the totals before and after, so the difference is what was received: cur 120
    // and num 150 show 30.
    if (label) label.text = gameUtil.counted(gain.num - gain.cur);
    this.picture(node, gain);
    // The amount is removed before fly runs, because fly copies this node and the flying icons
    // should not carry the number.
    tween(node)
      .wait(pause)
      .call(() => this.sparkle(place))
      .set({ scale: SMALL })
      .to(JUMP, { y: place.y + JUMP_HEIGHT, scale: LARGE }, 'sineOut')
      .wait(REST)
      .call(() => count?.destroy())
      .call(() => this.fly(node, gain))
      .start();
  }

  /** Stars that stay behind. */
  private sparkle(place: Vec2): void {
    // A node of its own beside the gain, so it neither moves nor scales with it and has to remove
    // itself.
    const burst = copyCell(this.burst, this.sky);
    burst.position = place;
    burst.getComponent(Sparks)?.play(8, 80);
    tween(burst)
      .wait(BURST_SECONDS)
      .call(() => burst.destroy())
      .start();
  }

  private picture(node: Node, { bid }: Gain): void {
    const icon = node.child('icon')?.getComponent(Sprite);
    if (EDataUtil.getItemType(bid) === ItemType.Plant) {
      const card = PlantItem.create(node);
      card.node.scale = CARD;
      // Puts the card behind the template's other children, so that it doesn't cover the amount.
      card.node.siblingIndex = 0;
      card.bindArgs({ bid }, false);
    } else if (icon) showPicture(icon, bid, PICTURE);
  }

  /** Currencies fly as several icons, everything else as one. */
  private fly(node: Node, gain: Gain): void {
    // The wallet comes first, as it covers for the main screen's counters while shown. If neither
    // has a place for the gain, it stays where it is and just shrinks before it goes.
    const landing = this.purse.landingOf(gain.bid) ?? landingOf(this.node, gain.bid);
    const box = landing?.worldBox();
    const end = box
      ? this.sky.fromWorld({ x: box.x + box.width / 2, y: box.y + box.height / 2 })
      : node.position;
    const isAsset = EDataUtil.getItemType(gain.bid) === ItemType.Asset;
    // A gain of 3 diamonds flies as 3 icons, one of 500 as 6. The sixth leaves 5 × 0.06 = 0.3
    // seconds after the first and lands at 0.75 seconds.
    const copies = isAsset ? Math.min(gain.num - gain.cur, PICTURES) : 1;
    for (let i = 0; i < copies; i++) {
      const one = i === 0 ? node : copyNode(node);
      if (i > 0) this.sky.addChild(one);
      tween(one)
        .wait(i * APART)
        .to(FLIGHT, { position: end, scale: 0.8 }, 'cubicOut')
        .call(() => {
          // Only the first icon reports the landing, so the sound and FLOWN come once for each
          // gain, however many icons follow.
          if (i === 0) this.land(gain, landing);
          one.destroy();
        })
        .start();
    }
  }

  private land(gain: Gain, landing: Node | undefined): void {
    playSoundEffects(soundOf(gain));
    EventMgr.emit(PushEvent.FLOWN, gain);
    if (!landing) return;
    // Another gain may have landed here a moment ago. Its pulse is stopped so that two tweens
    // don't pull at the same scale; the new one ends at 1 again.
    stopTweens(landing);
    tween(landing).to(0.1, { scale: 1.15 }).to(0.2, { scale: 1 }).start();
  }
}

register({ ClaimShow });
