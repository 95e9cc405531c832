/*
 * Shows one arena reward with the wins it takes, in a look that follows its claim state, and sends
 * the claim when tapped. `bindArgs` fills the cell and hands over to `gainItem`, which can also be
 * called alone when just the state changes. The state kept in `args` serves both the drawing and
 * the tap, and comparing it with the new one tells a fresh claim from a cell that is merely being
 * drawn.
 */
import {
  Component,
  Label,
  type Node,
  register,
  Sprite,
  stopTweens,
  type TouchEvent,
  tween,
} from '../../../../engine';
import { Sparks } from '../../../ui/components/Sparks';
import { breathe, spin } from '../../../ui/endless';
import { makeCell } from '../../../ui/makeCell';
import { FreshSense } from '../../../ui/taps/FreshSense';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { RewardItemCP } from '../../common/components/RewardItemCP';
import { ActivityController } from '../activity/ActivityController';
import { ArenaAwardGain } from './ArenaEnum';

interface ArenaAward {
  readonly bid: number;
  readonly num: number;
  /**
   * One of the `ArenaAwardGain` states, not a yes or no.
   */
  readonly isGain: number;
  /** The number of wins that earns it. */
  readonly rankNum: number;
}

const faces = {
  [ArenaAwardGain.none]: 'cell',
  [ArenaAwardGain.gain]: 'cellNow',
  [ArenaAwardGain.over]: 'cellDone',
};

const CELL = [112, 132] as const;
/** The size of the reward to claim. */
const LARGE = [128, 154] as const;
/** Seconds. */
const RAYS_TURN = 12;

/** A reward of the arena: still ahead, ready to claim, or claimed. */
export class ArenaAwardItem extends Component {
  private readonly bg = this.bind('bg', Sprite);
  private readonly rays = this.bind('rays');
  private readonly item = this.bind('item');
  private readonly mask = this.bind('mask');
  private readonly claim = this.bind('claim');
  private readonly barNode = this.bind('barNode');
  private readonly mark = this.bind('mark', Sprite);
  private readonly rankNumLab = this.bind('mark/rankNumLab', Label);
  private readonly sparks = this.bind('sparks', Sparks);
  /**
   * The picture's resting height, read once after `item` is bound. `gainItem` adds its offset to
   * this value, so repeated calls don't push the picture higher.
   */
  private readonly itemY = this.item.y;
  private readonly sense = new FreshSense();
  private reward: RewardItemCP | null = null;
  args: ArenaAward | null = null;

  static create(parent: Node): ArenaAwardItem {
    return makeCell(ArenaAwardItem, 'ui/prefabs/arena/ArenaAwardItem', parent);
  }

  override start(): void {
    UITouchListener.get(this.node).on('end', this.tap, this);
  }

  bindArgs(args: ArenaAward): void {
    // Stored before `gainItem` runs, which then finds the old and new state equal. Binding a
    // reward that is already claimed therefore plays no celebration.
    this.args = args;
    this.rankNumLab.text = String(args.rankNum);
    this.reward ??= RewardItemCP.create(this.item);
    this.reward.initArg({ bid: args.bid, num: args.num }, false);
    this.reward.showBG(false);
    this.gainItem(args.isGain);
  }

  /**
   * Does nothing until `bindArgs` has given the cell a reward.
   */
  gainItem(state: number): void {
    if (!this.args) return;
    const was = this.args.isGain;
    // A copy, so the object passed to `bindArgs` keeps its own state.
    this.args = { ...this.args, isGain: state };
    this.sense.set(`${state}`);
    const waits = state === ArenaAwardGain.gain;
    const isOver = state === ArenaAwardGain.over;
    // A state without a face of its own is drawn like a reward still ahead.
    const face = faces[state as keyof typeof faces] ?? faces[ArenaAwardGain.none];
    EDataUtil.setSpriteFrame(this.bg, `ui/atlas/season/${face}`);
    EDataUtil.setSpriteFrame(this.mark, `ui/atlas/season/${state ? 'markDone' : 'mark'}`);
    const [width, height] = waits ? LARGE : CELL;
    this.bg.node.setSize(width, height);
    this.item.opacity = isOver ? 130 : 255;
    this.mask.active = isOver;
    this.claim.active = waits;
    // The button covers the count's place.
    this.item.y = this.itemY + (waits ? 18 : 0);
    this.barNode.active = state !== ArenaAwardGain.none;
    this.breathe(waits);
    // Only the step from ready to claimed celebrates; drawing a claimed reward again doesn't.
    if (isOver && was === ArenaAwardGain.gain) this.celebrate();
  }

  /** A waiting reward sways in front of its light. */
  private breathe(waits: boolean): void {
    const { claim, rays } = this;
    // Both motions are stopped on every call. Otherwise a second call in the same state would
    // start them again on top of the old ones, and a claimed reward would keep moving. The scale
    // is reset because a stopped sway can end at any size.
    for (const node of [claim, rays]) stopTweens(node);
    claim.scale = 1;
    rays.active = waits;
    if (!waits) return;
    breathe(claim, 1.07);
    spin(rays, RAYS_TURN);
  }

  private celebrate(): void {
    this.sparks.play(8, 90);
    // The mask starts oversized and, after a quarter of a second, shrinks onto the cell.
    this.mask.scale = 1.8;
    tween(this.mask).wait(0.25).to(0.14, { scale: 1 }, 'sineIn').start();
  }

  /**
   * A tap on the picture explains the reward; anywhere else on the cell claims it, or says that
   * it's too early.
   */
  private tap({ touch }: TouchEvent): void {
    const { args, reward } = this;
    if (!args || this.sense.isNew) return;
    const { isGain, rankNum, bid } = args;
    const isOnPicture = reward?.node.worldBox().contains(touch.location);
    // A reward still ahead sends the request only for a tap beside the picture, and a tap on it
    // opens the tip. One that is ready is claimed wherever the cell is tapped, picture included.
    // One already claimed opens the tip everywhere.
    const claims = isGain === ArenaAwardGain.none ? !isOnPicture : isGain === ArenaAwardGain.gain;
    // The reward is named by its number of wins, not by its item id.
    if (claims) ActivityController.send12203(rankNum);
    else EDataUtil.openTip({ bid });
  }
}

register({ ArenaAwardItem });
