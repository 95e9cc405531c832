/*
 * Builds one piece of the map from its configuration and keeps its levels, stones and chests in
 * line with the player's progress. `setData` borrows nodes from the shared `MapSprites`, and
 * `unuse` gives them back before the piece is filled again. The nodes carry names made from their
 * levels, by which `find` and `stonesFrom` look them up later.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import type { DataFiles } from '../../../dataEnum/tables';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { lockOf } from './lockOf';
import { type MapSprites, RiskItemType } from './MapSprites';
import { RiskModel, RiskStatus } from './RiskModel';

export type Chunk = DataFiles['RiskMainEData']['info'][number];

/** Handles taps on the map. */
export interface MapTaps {
  /** The next level, or one already won. */
  onLevel(level: number): void;
  onReward(level: number, box: Node): void;
}

const { ICON_NORMAL, ICON_BOSS, PATH, REWARD } = RiskItemType;
type State = 'done' | 'now' | 'ahead';

/**
 * If the next level is 12, then 11 is done and 13 is ahead. Level 12 itself is "now", or still
 * "ahead" while a lock holds it back.
 */
function stateOf(level: number): State {
  const next = RiskModel.getLastIndex();
  if (level < next) return 'done';
  return level === next && !lockOf(level) ? 'now' : 'ahead';
}

/**
 * Draw order within the map's content: `RiskMap` puts the pieces at -2, so stones lie on the
 * background and under the icons and chests.
 */
const BELOW = -1;
const ABOVE = 2;

/** A piece of the map: its background, and the levels, stones and chests on it. */
export class RiskItem extends Component {
  private readonly bgSprite = this.bind('bgSprite', Sprite);
  /**
   * Every node borrowed from the pool, with its kind, which decides the pool it returns to.
   */
  private readonly taken: [kind: RiskItemType, node: Node][] = [];
  private _config: Chunk | null = null;
  private sprites: MapSprites | null = null;

  /** `y` is the position of its middle. */
  setData(config: Chunk, y: number, sprites: MapSprites, taps: MapTaps): void {
    // These fields and the node's height come first, because `take` needs them to place each spot.
    this._config = config;
    this.sprites = sprites;
    this.node.y = y;
    EDataUtil.setSpriteFrame(this.bgSprite, config.url);
    for (const spot of config.paths) this.addStone(spot);
    for (const spot of config.icons) this.addLevel(spot, taps);
    for (const spot of config.rewards) this.addReward(spot, taps);
  }

  /**
   * The borrowed nodes are children of the map's content, not of this piece, so detaching the
   * piece alone would leave them on the map.
   */
  unuse(): void {
    for (const [kind, node] of this.taken) this.sprites?.putPoolSprite(kind, node);
    this.taken.length = 0;
    this._config = null;
  }

  /** The icon or the chest of a level, if it is on this piece. */
  find(kind: 'icon' | 'reward', level: number): Node | undefined {
    const name = kind === 'icon' ? String(level) : `reward_${level}`;
    return this.taken.find(([, node]) => node.name === name)?.[1];
  }

  /** The stones leading on from a level, as far as they are on this piece. */
  stonesFrom(level: number): Node[] {
    return this.taken.flatMap(([, node]) => (node.name === `stone_${level}` ? node : []));
  }

  /** Shows a level in its current state, or in the given one. */
  dressLevel(icon: Node, level: number, state = stateOf(level)): void {
    for (const name of ['done', 'now', 'ahead']) {
      const face = icon.child(name);
      if (face) face.active = name === state;
    }
    const tick = icon.child('tick');
    if (tick) {
      tick.active = state === 'done';
      // `NextStop` enlarges the tick to animate it, and an icon reused midway would keep that
      // size.
      tick.scale = 1;
    }
    const number = icon.child('number');
    if (number) number.scale = state === 'now' ? 1.45 : 1;
    if (icon.child('boss')) icon.opacity = state === 'ahead' ? 205 : 255;
  }

  /** Shows a chest in its current state. */
  dressReward(box: Node, level: number): void {
    const status = RiskModel.rewardStatus(level);
    const isOpen = status === RiskStatus.GET;
    const waits = status === RiskStatus.FINISH;
    const show = (name: string, shown: boolean) => {
      const part = box.child(name);
      if (part) part.active = shown;
    };
    show('closed', !isOpen);
    show('open', isOpen);
    show('tick', isOpen);
    show('light', waits);
    // The opacity is set on both paths, since the box may come from the pool with another chest's
    // look.
    const closed = box.child('closed');
    // Chests ahead keep most of their colour, to stay tempting.
    if (closed) closed.opacity = status === RiskStatus.NORMAL ? 190 : 255;
  }

  private take(kind: RiskItemType, { x, y }: { x: number; y: number }, z: number): Node {
    const { _config: config, sprites } = this;
    if (!config || !sprites) throw new Error('The chunk has no map');
    const node = sprites.getPoolSpriteNode(kind, z);
    // Spots are relative to the piece, but the node sits in the map's content, so the piece's
    // offset is added.
    node.setPosition(x + config.x, y + this.node.y);
    this.taken.push([kind, node]);
    return node;
  }

  private addStone(spot: Chunk['paths'][number]): void {
    const stone = this.take(PATH, spot, BELOW);
    // Picks the highest level at or below the stone, which relies on the icons being listed from
    // the lowest up. With level 7 at y 100 and level 8 at y 300, a stone at y 200 belongs to 7.
    // One at y 50 has no level below it here and belongs to 6, on the path up to this piece.
    const before = this._config?.icons.findLast(({ y }) => y <= spot.y);
    const first = Number(this._config?.icons[0]?.name ?? 0);
    const level = before ? Number(before.name) : first - 1;
    stone.name = `stone_${level}`;
    const lit = stone.child('lit');
    // Lit once its level is won: if the next level is 8, the stones leading on from 7 are lit and
    // those from 8 are not.
    if (lit) lit.active = level < RiskModel.getLastIndex();
  }

  private addLevel(spot: Chunk['icons'][number], taps: MapTaps): void {
    const level = Number(spot.name);
    const isBoss = !!EDataUtil.getRiskData(level)?.is_boss;
    const icon = this.take(isBoss ? ICON_BOSS : ICON_NORMAL, spot, ABOVE);
    icon.name = spot.name;
    this.dressLevel(icon, level);
    const number = icon.child('number')?.getComponent(Label);
    if (number) number.text = spot.name;
    const boss = icon.child('boss')?.getComponent(Sprite);
    if (boss) EDataUtil.setSpriteFrame(boss, `ui/atlas/risk/boss${level}`);
    const touch = UITouchListener.get(icon);
    // Set both ways, as a reused icon still has the setting of its former level.
    touch.enableScale = touch.enabled = RiskModel.canChallenge(level);
    touch.on('end', () => taps.onLevel(level));
  }

  private addReward(spot: Chunk['rewards'][number], taps: MapTaps): void {
    const level = Number(spot.name);
    // Levels without anything to show in `drop_view` get no chest, so `find` returns nothing for
    // them.
    if (!EDataUtil.getRiskData(level)?.drop_view?.length) return;
    const box = this.take(REWARD, spot, ABOVE);
    box.name = `reward_${level}`;
    this.dressReward(box, level);
    UITouchListener.get(box).on('end', () => taps.onReward(level, box));
  }
}

register({ RiskItem });
