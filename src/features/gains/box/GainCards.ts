import { Component, finishTweens, Label, type Node, register, tween } from '../../../../engine';
import { playSoundEffects } from '../../../core/playSoundEffects';
import { EDataUtil } from '../../../util/EDataUtil';
import { UIUtil } from '../../../util/UIUtil';
import type { Gain } from '../push/PushEvent';
import { GainItem } from './GainItem';

const ITEM_SCALE = 0.6;
/** Up to this many plants are shown in rows of three with their names; more are packed closer. */
const FEW = 6;
const [WIDE, NARROW] = [230, 172];
const ROW_HEIGHT = 236;
const ROOM = { width: 690, height: 830 };
const MOST_COLUMNS = 10;
/** The best card, below the others: the height of its area, and its middle within it. */
const BEST = { scale: 0.95, height: 350, middle: 205, light: 0.78 };
/** Two lines below the card. */
const NAME = { y: -190, height: 92 };
/** The scale of the light behind a plant, which mustn't cover its neighbours. */
const LIGHT_SCALE = 0.62;
/** Seconds between cards, at most for all of them, and of silence before the best one. */
const [STEP, ALL, HUSH] = [0.18, 0.9, 0.65];
const [SHADE, FADED] = [150, 90];

const isNew = ({ cur }: Gain) => cur === -1;
const qualityOf = ({ bid }: Gain) => EDataUtil.getPlantEData(bid)?.quality ?? 1;
const byWorth = (a: Gain, b: Gain) =>
  Number(isNew(a)) - Number(isNew(b)) || qualityOf(a) - qualityOf(b);

/** The number of columns that makes this many cards largest within this height. */
function arrange(count: number, height: number) {
  let best = { columns: 1, rows: 0, width: WIDE, scale: 0 };
  if (count === 0) return best;
  const width = count > FEW ? NARROW : WIDE;
  for (let columns = count > FEW ? 4 : 3; columns <= MOST_COLUMNS; columns++) {
    const rows = Math.ceil(count / columns);
    const scale = Math.min(1, height / (rows * ROW_HEIGHT), ROOM.width / (columns * width));
    // Rows of nearly equal length.
    if (scale > best.scale) best = { columns: Math.ceil(count / rows), rows, width, scale };
  }
  return best;
}

function shrinkLight({ node }: GainItem, scale: number): void {
  const light = node.child('bgLight');
  if (light) light.scale = scale;
}

type Plan = ReturnType<typeof arrange>;

/** The plants from a box. Their cards appear one by one; the best new one comes last, and large. */
export class GainCards extends Component {
  /** Behind the best card. */
  private readonly rays = this.bind('rays');
  private readonly place = this.bind('cards');
  private readonly shade = this.bind('shade');
  private readonly finale = this.bind('finale');
  private readonly best = this.bind('best');
  private readonly cards: Node[] = [];
  private hasBest = false;
  private cardScale = ITEM_SCALE;
  private done: (() => void) | null = null;

  /** Positions the cards. Returns their total height. */
  lay(gains: readonly Gain[]): number {
    const plants = gains.toSorted(byWorth);
    const last = plants.at(-1);
    this.hasBest = !!last && isNew(last);
    const others = this.hasBest ? plants.slice(0, -1) : plants;
    const below = this.hasBest ? BEST.height : 0;
    const plan = arrange(others.length, ROOM.height - below);
    const height = plan.rows * ROW_HEIGHT * plan.scale + below;
    this.layRows(others, plan, height / 2);
    if (last && this.hasBest) {
      const item = GainItem.create(this.best);
      item.init(last);
      shrinkLight(item, BEST.light);
      this.finale.y = this.rays.y = BEST.middle - height / 2;
    }
    return height;
  }

  /** The cards fly out of the box. `done` runs when the last one has landed. */
  reveal(box: Node, done: () => void): void {
    this.done = done;
    const step = Math.min(STEP, ALL / Math.max(this.cards.length, 1));
    for (const [i, card] of this.cards.entries()) this.send(card, box, i * step);
    const seconds = this.cards.length * step;
    if (this.hasBest) this.scheduleOnce(() => this.hush(box), seconds);
    else this.scheduleOnce(this.showAll, seconds + 0.2);
  }

  /** Skips to the end of the animation. */
  readonly showAll = (): void => {
    const { done } = this;
    if (!done) return;
    this.done = null;
    this.unscheduleAll();
    for (const card of this.cards) {
      finishTweens(card);
      tween(card).to(0.2, { opacity: 255 }).start();
    }
    if (this.hasBest && !this.finale.active) this.showBest();
    tween(this.shade).to(0.2, { opacity: 0 }).start();
    done();
  };

  private layRows(gains: readonly Gain[], { columns, width, scale }: Plan, top: number): void {
    this.cardScale = ITEM_SCALE * scale;
    for (const [i, gain] of gains.entries()) {
      const row = Math.floor(i / columns);
      const inRow = Math.min(columns, gains.length - row * columns);
      const card = this.makeCard(gain, width);
      const x = ((i % columns) - (inRow - 1) / 2) * width;
      card.setPosition(x * scale, top - ((row + 0.5) * ROW_HEIGHT - 20) * scale);
      this.cards.push(card);
    }
  }

  private makeCard(gain: Gain, width: number): Node {
    const item = GainItem.create(this.place);
    const { node } = item;
    item.init(gain);
    node.scale = 0;
    shrinkLight(item, LIGHT_SCALE);
    const name = node.child('num')?.getComponent(Label);
    if (name) {
      Object.assign(name, { sizing: 'box', shrink: true, vertical: 'top' });
      name.node.setSize((width - 12) / ITEM_SCALE, NAME.height);
      name.node.y = NAME.y;
    }
    return node;
  }

  private send(card: Node, box: Node, after: number): void {
    const { x, y } = card;
    tween(card)
      .wait(after)
      .call(() => {
        card.position = UIUtil.localToLocal(box, { x: 0, y: 0 }, this.node);
        playSoundEffects(after === 0 ? 'getOrdinary' : 'click');
      })
      .to(0.18, { x, y, scale: 1.15 * this.cardScale }, 'sineOut')
      .to(0.1, { scale: this.cardScale })
      .start();
  }

  /** The screen darkens, and the box stirs once more. */
  private hush(box: Node): void {
    tween(this.shade).wait(0.2).to(0.15, { opacity: SHADE }).start();
    for (const card of this.cards) tween(card).wait(0.2).to(0.15, { opacity: FADED }).start();
    const stir = tween(box).to(0.04, { angle: 9 }).to(0.08, { angle: -9 }).to(0.04, { angle: 0 });
    tween(box).wait(0.25).repeat(stir, 2).start();
    this.scheduleOnce(() => {
      this.showBest();
      this.scheduleOnce(this.showAll, 0.6);
    }, HUSH);
  }

  private showBest(): void {
    const { best, finale, rays } = this;
    finale.active = rays.active = true;
    best.scale = 0.3;
    tween(best)
      .to(0.2, { scale: 1.2 * BEST.scale }, 'sineOut')
      .to(0.12, { scale: BEST.scale })
      .start();
    playSoundEffects('getLegend');
  }
}

register({ GainCards });
