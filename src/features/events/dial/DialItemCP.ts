/*
 * Draws one prize slot on the ring, together with its light. initArg keeps the prize and redraws
 * it; DialSpin moves the light by calling noSelect on one slot and selectItem on the next, and
 * calls jump where the run ends.
 */
import { Component, Label, type Node, register, stopTweens, tween } from '../../../../engine';
import { Sparks } from '../../../ui/components/Sparks';
import { makeCell } from '../../../ui/makeCell';
import { gameUtil } from '../../../util/gameUtil';
import { RewardItemCP } from '../../common/components/RewardItemCP';
import type { Wheel } from './DialModel';

const PREFAB = 'ui/prefabs/dial/DialItem';

const FADE = 0.12;

type Prize = Wheel['gain'][number];

/** A prize on the wheel. */
export class DialItemCP extends Component {
  private readonly itemNode = this.bind('itemNode');
  private readonly thing = this.bind('itemNode/thing');
  private readonly num = this.bind('num', Label);
  readonly selectSp = this.bind('selectSp');
  private readonly sparks = this.bind('sparks', Sparks);
  private data: Prize | null = null;
  private item: RewardItemCP | null = null;

  static create(parent?: Node | null): DialItemCP {
    return makeCell(DialItemCP, PREFAB, parent);
  }

  initArg(gain: Prize | undefined): void {
    if (!gain) return;
    this.data = gain;
    this.updateView();
  }

  updateView(): void {
    if (!this.data) return;
    // The cell is created once and reused when a new wheel arrives.
    this.item ??= RewardItemCP.create(this.thing);
    this.item.initArg({ bid: this.data.bid });
    this.item.showBG(false);
    this.num.text = gameUtil.counted(this.data.num);
  }

  selectItem(): void {
    // A fade from noSelect may still be running; left alone, it would dim the light again and its
    // last step would switch the node off.
    stopTweens(this.selectSp);
    this.selectSp.opacity = 255;
    this.selectSp.active = true;
  }

  /** The light has moved on. */
  noSelect(): void {
    const light = this.selectSp;
    stopTweens(light);
    tween(light)
      .to(FADE, { opacity: 0 })
      .call(() => {
        light.active = false;
      })
      .start();
  }

  setItemScale(scale: number): void {
    this.itemNode.scale = scale;
  }

  /**
   * Compares the prize's own `index`, not its place on the ring, and is false while the slot has
   * no prize.
   */
  isWinIndex(index: number): boolean {
    return this.data?.index === index;
  }

  /** The wheel has stopped here. */
  jump(): void {
    stopTweens(this.node);
    this.sparks.play(12, 130);
    tween(this.node).to(0.15, { scale: 1.25 }, 'sineOut').to(0.15, { scale: 1 }, 'sineIn').start();
  }
}

register({ DialItemCP });
