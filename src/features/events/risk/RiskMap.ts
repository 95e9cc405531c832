import {
  Component,
  instantiate,
  type Node,
  NodeEvent,
  type Prefab,
  register,
  ScrollEvent,
  ScrollView,
  Sprite,
  stopTweens,
  tween,
} from '../../../../engine';
import { reader } from '../../../util/data/reader';
import { EDataUtil } from '../../../util/EDataUtil';
import { chunksBetween } from './chunksBetween';
import { lockOf } from './lockOf';
import { MapSprites } from './MapSprites';
import { NextStop, type Stop } from './NextStop';
import { type Chunk, type MapTaps, RiskItem } from './RiskItem';
import { RiskModel } from './RiskModel';

/** How many levels ahead are visible. */
const SIGHT = 3;
/** The height of the clouds in front. */
const CLOUDS = 330;
/** The clouds begin this far below the first level they hide. */
const EDGE = 12;
/** Above the last level, which stands in front of the clouds. */
const END = 0;
const [BEHIND, BEFORE] = [0, 4];
/** At the start, more levels than that are visible: up to this share of the window. */
const MOST_SKY = 0.72;
/** The path is extended first. */
const PART_DELAY = 1;
/** The ground below the first levels, which keeps them off the lower edge. */
const FOOT = 300;

const SEEKING = 0.5;

/** The map of the adventure. Only the pieces in view exist. */
export class RiskMap extends Component {
  static override readonly stored: readonly string[] = [
    ...['listItemPrefab', 'iconPrefab', 'iconBossPrefab', 'linePrefab', 'rewardPrefab'],
  ];

  listItemPrefab!: Prefab;
  iconPrefab!: Prefab;
  iconBossPrefab!: Prefab;
  linePrefab!: Prefab;
  rewardPrefab!: Prefab;

  private readonly scrollView = this.getComponent(ScrollView);
  private readonly content = this.bind('content');
  private readonly clouds = this.bind('clouds');
  private readonly sky = this.bind('clouds/sky');
  private readonly foot = this.bind('foot', Sprite);
  private readonly next = this.bind('content', NextStop);
  private readonly _renderItems = new Map<number, RiskItem>();
  private readonly _poolItems: RiskItem[] = [];
  private sprites: MapSprites | null = null;
  private taps: MapTaps | null = null;
  private chunks: readonly Chunk[] = [];
  private offsetY: readonly number[] = [];
  private _isDirty = false;

  override onLoad(): void {
    const { iconPrefab, iconBossPrefab, linePrefab, rewardPrefab } = this;
    this.sprites = new MapSprites(this.content, [
      iconPrefab,
      iconBossPrefab,
      linePrefab,
      rewardPrefab,
    ]);
    this.node.on(ScrollEvent.SCROLLING, this.scrollHandler, this);
    this.node.on(NodeEvent.SIZE_CHANGED, this.resize, this);
  }

  override onDestroy(): void {
    this.sprites?.destroy();
    for (const { node } of this._poolItems) node.destroy();
  }

  override lateUpdate(): void {
    if (!this._isDirty) return;
    this._isDirty = false;
    this.fill();
  }

  /** Draws the map for the player's progress, around the next level. */
  showAll(taps: MapTaps): void {
    this.taps = taps;
    const { info = [], offsetY = [] } = reader.getEData('RiskMainEData') ?? {};
    this.chunks = info;
    this.offsetY = offsetY.map((y) => y + FOOT);
    EDataUtil.setSpriteFrame(this.foot, info[0]?.url ?? '');
    this.foot.node.y = FOOT;
    this.clear();
    this.cover();
    this.showCurrent();
  }

  /** The window has been resized, or laid out for the first time. */
  private resize(): void {
    if (!this.taps || this._renderItems.size === 0) return;
    this.cover();
    this.scrollToNext();
  }

  /** Returns everything on the map to its pools. */
  clear(): void {
    this.next.hurry();
    for (const number of [...this._renderItems.keys()]) this.putItem(number);
  }

  /** Whether it is behind the clouds. */
  isHidden({ y }: Node): boolean {
    return this.clouds.z === BEFORE && y > this.clouds.y;
  }

  /** The chest of a level, if it is in view. */
  dressReward(level: number): void {
    for (const item of this._renderItems.values()) {
      const box = item.find('reward', level);
      if (box) item.dressReward(box, level);
    }
  }

  scrollHandler(): void {
    this._isDirty = true;
  }

  /** The height of a level on the map; undefined if there is no such level. */
  private heightOf(level: number): number | undefined {
    const number = this.chunks.findIndex(({ icons }) =>
      icons.some(({ name }) => name === String(level)),
    );
    const icon = this.chunks[number]?.icons.find(({ name }) => name === String(level));
    return icon && this.middleOf(number) + icon.y;
  }

  private middleOf(number: number): number {
    return (this.offsetY[number] ?? 0) - (this.chunks[number]?.height ?? 0) / 2;
  }

  /** Where the clouds begin that hide levels far ahead. After the last level there is only sky. */
  private skyAbove(next: number): number {
    const view = this.scrollView?.view?.height ?? 0;
    for (let level = next + SIGHT + 1; ; level++) {
      const height = this.heightOf(level);
      if (height === undefined) return (this.offsetY.at(-1) ?? 0) + END;
      // The first levels lie low: there should be more path than sky.
      if (height > MOST_SKY * view) return height - EDGE;
    }
  }

  /** The map ends in clouds, which part as the player advances. */
  private cover(): void {
    const { clouds, content, scrollView, sky } = this;
    stopTweens(clouds);
    clouds.y = this.skyAbove(RiskModel.getLastIndex());
    clouds.z = clouds.y >= (this.offsetY.at(-1) ?? 0) ? BEHIND : BEFORE;
    content.height = Math.max(scrollView?.view?.height ?? 0, clouds.y + EDGE + CLOUDS);
    // The clouds may start their movement further down.
    sky.height = content.height;
  }

  /** Centres the next level, with its light and the play button. */
  private showCurrent(): void {
    const { next } = this;
    const level = RiskModel.getLastIndex();
    const { hasWon, seenIndex: seen } = RiskModel;
    RiskModel.seenIndex = level;
    this.scrollToNext();
    const to = this.stopOf(level);
    const won = level - 1;
    const items = this.items();
    const from = this.stopOf(won);
    const chest = items.map((item) => item.find('reward', won)).find((box) => box);
    next.show(to, lockOf(level) > 0, from && chest && { boss: from.icon, chest });
    if (!hasWon) return;
    const stones = items.flatMap((item) => item.stonesFrom(won)).sort((a, b) => a.y - b.y);
    next.arrive({ from, to, stones, chest });
    this.part(this.skyAbove(seen));
  }

  /** Scrolls a level to the middle. */
  seek(level: number, seconds = SEEKING): void {
    const { content, scrollView } = this;
    const view = scrollView?.view?.height ?? 0;
    const middle = this.heightOf(level) ?? content.height;
    scrollView?.scrollTo({ y: content.height - middle - view / 2 }, seconds);
  }

  private scrollToNext(): void {
    this.seek(RiskModel.getLastIndex(), 0);
    this.fill();
  }

  /** Moves the clouds away from their earlier position. */
  private part(from: number): void {
    const { clouds } = this;
    const { y } = clouds;
    clouds.y = from;
    tween(clouds).wait(PART_DELAY).to(0.7, { y }, 'cubicOut').start();
  }

  /** From the lowest up. */
  private items(): RiskItem[] {
    return [...this._renderItems].sort(([a], [b]) => a - b).map(([, item]) => item);
  }

  private stopOf(level: number): Stop | undefined {
    for (const item of this._renderItems.values()) {
      const icon = item.find('icon', level);
      if (icon) return { level, icon, item };
    }
    return undefined;
  }

  /** Creates the pieces in view, and removes the others. */
  private fill(): void {
    const { chunks, content, offsetY, scrollView } = this;
    const view = scrollView?.view?.height ?? 0;
    const top = content.height - (scrollView?.place.y ?? 0);
    const [first, end] = chunksBetween(chunks, offsetY, top - view, top);
    for (const number of [...this._renderItems.keys()]) {
      if (number < first || number >= end) this.putItem(number);
    }
    for (let number = first; number < end; number++) {
      if (!this._renderItems.has(number)) this.addItem(number);
    }
  }

  private addItem(number: number): void {
    const { sprites, taps } = this;
    const chunk = this.chunks[number];
    if (!chunk || !sprites || !taps) return;
    const item = this._poolItems.pop() ?? instantiate(this.listItemPrefab).getComponent(RiskItem);
    if (!item) return;
    item.node.z = -2;
    this.content.addChild(item.node);
    item.setData(chunk, this.middleOf(number), sprites, taps);
    this._renderItems.set(number, item);
  }

  private putItem(number: number): void {
    const item = this._renderItems.get(number);
    if (!item) return;
    item.unuse();
    item.node.detach();
    this._renderItems.delete(number);
    this._poolItems.push(item);
  }
}

register({ RiskMap });
