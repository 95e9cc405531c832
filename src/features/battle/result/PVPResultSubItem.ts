import { Component, clock, Label, type Node, register, Sprite } from '../../../../engine';
import { AssetVOCodeType } from '../../../proto/ProtoVO';
import { EDataUtil } from '../../../util/EDataUtil';
import { type Amount, signed } from './EndRole';

const { SCORE, GOLD, DIAMOND, BOSS_MEDAL } = AssetVOCodeType;
const COLOURS = ['#ffffff', '#fff0b0', '#00a2ff'];
const EMPTY = '#c5c5c5';

/** A row of rewards, one per slot. One of the rows also shows the winning streak. */
export class PVPResultSubItem extends Component {
  /** What the slots show while they are empty. */
  static readonly DEFAULT_IDS: readonly number[] = [SCORE, GOLD, DIAMOND];
  /** The steps of a count-up, and the length of each in hundredths of a second. */
  readonly ActionTime = 50;
  readonly allTime = 1;
  private readonly slots = this.bind('slots');
  /** The amounts that `saveData` counts up. */
  args: readonly Amount[] = [];
  /** A row without gains needn't be shown. */
  hasGains = false;

  /** Adds the amounts to `total`, if given; otherwise they are left to be counted up. */
  setArgs(streak: number, amounts: readonly Amount[], total?: Amount[]): void {
    this.unscheduleAll();
    const label = this.node.child('streak')?.getComponent(Label);
    if (label) label.text = streak > 0 ? `x${streak}` : '';
    const gains = amounts.filter(({ code, value }) => value !== 0 && code !== BOSS_MEDAL);
    const shown = this.fill(gains);
    this.hasGains = gains.length > 0;
    for (const [i, slot] of this.slots.children.entries()) {
      const amount = shown[i];
      slot.opacity = amount?.value ? 255 : 0;
      showIcon(slot, amount?.code, gains.length === 0);
      this.write(i, amount && total ? amount.value : 0);
      const num = slot.child('num');
      if (num) num.color = gains.length === 0 ? EMPTY : (COLOURS[i] ?? num.color);
    }
    if (total) for (const amount of gains) addTo(total, amount);
    else this.args = shown;
  }

  /**
   * Fills the remaining slots with the icons that brought nothing, so that a row has each icon
   * once, in its place.
   */
  private fill(gains: readonly Amount[]): readonly Amount[] {
    const others = PVPResultSubItem.DEFAULT_IDS.filter((id) =>
      gains.every(({ code }) => code !== id),
    );
    return [...gains, ...others.map((code) => ({ code, value: 0 }))]
      .slice(0, Math.max(gains.length, this.slots.childCount))
      .sort((a, b) => b.code - a.code);
  }

  /** Counts the amounts up from 0. */
  saveData(): void {
    for (const [i, { value }] of this.args.slice(0, this.slots.childCount).entries()) {
      this.countAddAction(0, Math.max(value / this.ActionTime, 1), this.allTime / 100, i);
    }
  }

  countAddAction(current: number, step: number, interval: number, slot: number): void {
    const value = this.args[slot]?.value ?? 0;
    const next = current + step;
    this.write(slot, next >= value ? value : Math.floor(next));
    if (next >= value) return;
    const since = clock.now;
    const goOn = () => {
      // A slow page skips steps.
      const missed = Math.max(Math.floor((clock.now - since) / 1000 / interval) - 1, 0);
      this.countAddAction(next + missed * step, step, interval, slot);
    };
    this.scheduleOnce(goOn, interval);
  }

  onClose(): void {
    this.unscheduleAll();
  }

  private write(slot: number, value: number): void {
    const label = this.slots.children[slot]?.child('num')?.getComponent(Label);
    if (label) label.text = signed(value);
  }
}

function showIcon(slot: Node, code: number | undefined, grey: boolean): void {
  const icon = slot.child('icon')?.getComponent(Sprite);
  if (!icon) return;
  icon.node.active = code !== undefined;
  icon.grey = grey;
  EDataUtil.setAssetSpriteFrame(icon, code);
}

/** Sums into records of its own: the amounts of a message must stay unchanged. */
function addTo(total: Amount[], { code, value }: Amount): void {
  const sum = total.find((other) => other.code === code);
  if (sum) sum.value += value;
  else total.push({ code, value });
}

register({ PVPResultSubItem });
