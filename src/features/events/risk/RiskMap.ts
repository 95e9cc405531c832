import {
  Component,
  instantiate,
  type Node,
  NodeEvent,
  type Prefab,
  register,
  ScrollEvent,
  ScrollView,
  stopTweens,
  tween,
} from '../../../../engine';
import { reader } from '../../../util/data/reader';
import { chunksBetween } from './chunksBetween';
import { MapSprites } from './MapSprites';
import { type Chunk, type MapTaps, RiskItem } from './RiskItem';
import { RiskModel } from './RiskModel';

/** So many levels ahead can be seen. */
const SIGHT = 3;
/** Of the clouds in front of the others. */
const CLOUDS = 330;
/** They begin below the first level that they hide. */
const EDGE = 70;
/** So high above the next level is the way into it. */
const PLAY = 116;
/** And so far below it what is advised. */
const HINT = 84;
const DROP = 60;
/** Seconds for a turn of the light. */
const LIGHT_TURN = 12;

/** The map of the adventure: only the chunks in view exist. */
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
  private readonly here = this.bind('here');
  private readonly light = this.bind('here/light');
  private readonly play = this.bind('play');
  private readonly bob = this.bind('play/bob');
  private readonly suggest = this.bind('suggest');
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
    const { light, bob } = this;
    tween(light)
      .repeat(tween(light).by(LIGHT_TURN, { angle: -360 }))
      .start();
    tween(bob)
      .repeat(tween(bob).by(0.5, { y: 10 }, 'sineOut').by(0.5, { y: -10 }, 'sineIn'))
      .start();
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

  /** Draws the map as the player's levels stand, around the one that comes next. */
  showAll(taps: MapTaps): void {
    this.taps = taps;
    const { info = [], offsetY = [] } = reader.getEData('RiskMainEData') ?? {};
    this.chunks = info;
    this.offsetY = offsetY;
    this.clear();
    this.cover();
    this.showCurrent();
  }

  /** The window has changed, or has just got its size. */
  private resize(): void {
    if (!this.taps || this._renderItems.size === 0) return;
    this.cover();
    this.showCurrent();
  }

  /** Gives all that stands on the map back. */
  clear(): void {
    for (const number of [...this._renderItems.keys()]) this.putItem(number);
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

  /** The height of a level on the map; nothing when there is none. */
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

  /** The map ends in clouds, which open as the player gets on. */
  private cover(): void {
    const { clouds, content, offsetY, scrollView, sky } = this;
    const view = scrollView?.view?.height ?? 0;
    const hidden = this.heightOf(RiskModel.getLastIndex() + SIGHT + 1);
    clouds.active = hidden !== undefined;
    content.height = Math.max(view, hidden === undefined ? (offsetY.at(-1) ?? 0) : hidden + CLOUDS);
    if (hidden === undefined) return;
    clouds.y = hidden - EDGE;
    sky.height = content.height - clouds.y;
  }

  /** The next level is in the middle, with its light and the way in. After the last win there is none. */
  private showCurrent(): void {
    const { content, here, play, scrollView } = this;
    const level = RiskModel.getLastIndex();
    const height = this.heightOf(level);
    here.active = play.active = height !== undefined;
    const view = scrollView?.view?.height ?? 0;
    const middle = height ?? content.height;
    scrollView?.scrollTo({ y: content.height - middle - view / 2 });
    this.fill();
    const icon = this.iconOf(level);
    if (!icon) return;
    here.setPosition(icon.x, icon.y);
    play.setPosition(icon.x, icon.y + PLAY);
    this.suggest.setPosition(icon.x, icon.y - HINT);
    if (RiskModel.seenIndex > 0 && level > RiskModel.seenIndex) this.celebrate(icon);
    RiskModel.seenIndex = level;
  }

  /** The way goes on: the next stop pops up, then the way in drops onto it. */
  private celebrate(icon: Node): void {
    const { here, play } = this;
    const { y } = play;
    for (const node of [icon, here]) {
      stopTweens(node);
      node.scale = 0.7;
      tween(node).wait(0.4).to(0.14, { scale: 1.2 }, 'sineOut').to(0.1, { scale: 1 }).start();
    }
    stopTweens(play);
    play.opacity = 0;
    play.y = y + DROP;
    tween(play).wait(0.65).to(0.18, { y, opacity: 255 }, 'sineIn').start();
  }

  private iconOf(level: number): Node | undefined {
    for (const item of this._renderItems.values()) {
      const icon = item.find('icon', level);
      if (icon) return icon;
    }
    return undefined;
  }

  /** Makes the chunks in view, and takes the others away. */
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
