/*
 * Shows one box of the day's track and handles its taps. The panel calls show with an id, which
 * sets the pictures and works out whether the box can be opened, then reads waits to decide which
 * box gets shine. A tap on a ready box sends the claim and hops at once. The opening itself is
 * celebrated when a later show finds the box claimed.
 */
import { Component, Label, register, Sprite, stopTweens, tween } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { Sparks } from '../../../ui/components/Sparks';
import { breathe, spin } from '../../../ui/endless';
import { FreshSense } from '../../../ui/taps/FreshSense';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { TaskController } from './TaskController';
import { TaskModel } from './TaskModel';

const BEST_CHEST = 5;
const OPENED = 100;
/** The chest's size when it can be opened, and otherwise. */
const [LARGE, SMALL] = [138, 106];
const HOP = 38;
/** Seconds. */
const RAYS_TURN = 12;

/** A box on the track of the day's points. A tap opens it, or shows what is in it. */
export class TaskBoxCP extends Component {
  private readonly bg2 = this.bind('bg2', Sprite);
  private readonly chest = this.bind('chest');
  private readonly icon = this.bind('bubble/icon', Sprite);
  private readonly bubble = this.bind('bubble');
  private readonly num = this.bind('num', Label);
  private readonly take = this.bind('take');
  private readonly rays = this.bind('rays');
  private readonly sparks = this.bind('sparks', Sparks);
  private readonly threshold = this.bind('threshold', Sprite);
  private readonly vitalityLabel = this.bind('vitalityLabel', Label);
  private readonly sense = new FreshSense();
  private box = 0;

  override start(): void {
    UITouchListener.get(this.node).on('end', this.click, this);
  }

  /** Whether the player can open it. */
  waits = false;

  show(id: number): void {
    const row = EDataUtil.getTaskRewardEdata(id);
    if (!row) return;
    // The id is stored before the getters are read, since isClaimed and isReached look up the
    // stored box.
    this.box = id;
    const { bg2, isClaimed, isReached } = this;
    const [item, count] = row.reward[0] ?? [0, 0];
    const waits = isReached && !isClaimed;
    // The key changes when another box is shown here or when this one becomes or stops being
    // claimable. While the sense reports it as new, click doesn't open the contents.
    this.sense.set(`${id} ${waits}`);
    // The box could be opened until now.
    const isOpened = isClaimed && this.waits;
    this.take.active = isClaimed;
    this.bubble.active = this.num.node.active = !isClaimed;
    this.num.text = gameUtil.counted(count);
    this.vitalityLabel.text = String(row.score);
    EDataUtil.setItemSpriteFrame(this.icon, item);
    // Boxes 1 to 5 have pictures of their own; any later one, such as 7, uses the fifth.
    const kind = Math.min(id, BEST_CHEST);
    EDataUtil.setSpriteFrame(bg2, `ui/icons/item/chest${kind}${isClaimed ? 'Open' : ''}`);
    bg2.node.opacity = isClaimed ? OPENED : 255;
    EDataUtil.setSpriteFrame(this.threshold, `ui/atlas/season/mark${isReached ? 'Done' : ''}`);
    // This is replaced only after isOpened has read the old value. A box that is already claimed
    // when first shown was never waiting here, so it doesn't celebrate.
    this.waits = waits;
    bg2.node.setSize(waits ? LARGE : SMALL, waits ? LARGE : SMALL);
    if (isOpened) this.celebrate();
  }

  /** Only the first thing to claim moves, in front of a turning light. */
  shine(on: boolean): void {
    const { bg2, rays } = this;
    // The panel calls this for each box at every update. The active rays serve as the memory of
    // the state, so an unchanged box keeps its animation instead of starting over.
    if (on === rays.active) return;
    rays.active = on;
    for (const node of [bg2.node, rays]) stopTweens(node);
    // A stopped breath can leave the chest at any size, so it goes back to 1 before resting or
    // breathing again.
    bg2.node.scale = 1;
    if (!on) return;
    breathe(bg2.node, 1.06);
    spin(rays, RAYS_TURN);
  }

  /** The chest reacts to the tap before the answer arrives. */
  private hop(): void {
    const { chest } = this;
    // The hop moves the chest's node, while breathing scales the picture's node, so neither stops
    // the other's tween.
    stopTweens(chest);
    tween(chest)
      .to(0.08, { scaleX: 1.12, scaleY: 0.86 }, 'sineOut')
      .to(0.1, { scale: 1, y: HOP }, 'sineOut')
      .to(0.1, { y: 0 }, 'sineIn')
      .start();
  }

  private celebrate(): void {
    const { sparks, take } = this;
    sparks.play(8);
    stopTweens(take);
    // The mark is invisible for a quarter of a second while the sparks play, then appears at 1.8
    // and shrinks to its size like a stamp.
    take.scale = 0;
    tween(take).wait(0.25).set({ scale: 1.8 }).to(0.14, { scale: 1 }, 'sineIn').start();
  }

  private get isClaimed(): boolean {
    return TaskModel.isGetReward(this.box);
  }

  private get isReached(): boolean {
    // A box without a row needs infinitely many points, so it never counts as reached.
    const { score = Number.POSITIVE_INFINITY } = EDataUtil.getTaskRewardEdata(this.box) ?? {};
    return (TaskModel.data?.score ?? 0) >= score;
  }

  private click(): void {
    if (this.isReached && !this.isClaimed) {
      TaskController.send13002(this.box, this.icon.node);
      this.hop();
      return;
    }
    if (this.sense.isNew) return;
    const rewards = EDataUtil.getTaskRewardEdata(this.box)?.reward ?? [];
    const [[item] = [0]] = rewards;
    // A single reward opens its own tip; several, or none, open the list.
    if (rewards.length === 1) EDataUtil.openTip({ bid: item });
    else {
      const confirmText = gameUtil.getI18nString(langEnum.UI_CONFIRM);
      uiManager.open(UIID.UIITEMDESC, { arg: rewards, confirmText });
    }
  }
}

register({ TaskBoxCP });
