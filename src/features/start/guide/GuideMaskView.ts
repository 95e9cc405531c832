import {
  Alignment,
  Label,
  Mask,
  type Node,
  Rect,
  register,
  Sprite,
  stopTweens,
  type TouchEvent,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { assetsMgr } from '../../../fight';
import { MapType } from '../../../fight/enums';
import { BaseView } from '../../../ui/BaseView';
import type { Point } from '../../../util/layout/place';
import { GUIDE_MASK_TYPE as Type } from './GuideEnum';
import { GUIDE_EVENTS } from './GuideEvent';
import { getText, type Words } from './guideData';
import { getRelativeNode, type NodeReference, pictureAt } from './nodeReference';
import { appear, bob, carry, closeIn, darken, tapOn } from './pointing';
import { showModel } from './showModel';

/** Where an item of the mask is, and how it looks. */
export interface MaskItem extends NodeReference {
  readonly text?: Words;
  /** A single cell, or the range between two cells. */
  readonly grid_id?: number | string;
  readonly from_grid?: number | string;
  readonly to_grid?: number | string;
  /** Moves from one cell to the other and back. */
  readonly move?: boolean;
  readonly offset?: { x?: number; y?: number; width?: number; height?: number };
  /** Enlarges the mask and the frame; for other items, sets the size or the wrapping width. */
  readonly width?: number;
  readonly height?: number;
  /** The mask stays hidden until its hole is in place. */
  readonly maskShow?: boolean;
  /** Touches on the target reach it and advance the tutorial. */
  readonly useCapture?: boolean;
  /** Touches elsewhere advance it, too. */
  readonly canIgnoreCapture?: boolean;
  readonly tweenX?: boolean;
  readonly scaleX?: number;
  readonly scaleY?: number;
  readonly angle?: number;
}

export interface MaskArgs {
  readonly attr?: Readonly<Record<string, MaskItem>>;
  /** An event of the game advances the tutorial, not the touch. */
  readonly eventNext?: boolean;
  readonly closeSelf?: boolean;
  readonly maskHide?: boolean;
  readonly delayAttr?: number;
  /** For display only: all touches pass through. */
  readonly isNormal?: boolean;
  readonly delayAddEvents?: number;
  readonly addAllEvents?: boolean;
}

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIGuideMask]: MaskArgs;
  }
}

/** The point is the target's anchor. */
interface Place extends Point {
  readonly box: Rect;
}

/** `edge`: the width of the glow around the line in the ring's picture. */
const LIGHT = { radius: 36, edge: 26 };
const SHADE = 173;
/** Seconds between checks of the target, which may have moved or disappeared. */
const LOOK = 0.1;
const HEAD = 60;
/** The space above and below the text. */
const ROOM = 47;
/** How much wider it is than the text's background. */
const HEAD_BEYOND = 36;

/**
 * The target's size plus an offset. The tip, the finger and the arrows have no target and use only
 * the offset.
 */
const sizeOf = ({ width = 0, height = 0, offset = {} }: MaskItem) =>
  [width + (offset.width ?? 0), height + (offset.height ?? 0)] as const;

/** Dims everything but one thing, points at it and adds a short text. */
export class GuideMaskView extends BaseView {
  private readonly mask = this.bind('mask', Mask);
  private readonly shade = this.bind('shade');
  private readonly ring = this.bind('ring');
  private readonly rectNode = this.bind('rectNode');
  private readonly arrowNode = this.bind('arrowNode');
  private readonly arrowNode2 = this.bind('arrowNode2');
  private readonly finger = this.bind('finger');
  private readonly hand = this.bind('hand');
  private readonly cargo = this.bind('cargo', Sprite);
  private readonly talk = this.bind('talk', Label);
  private readonly tip = this.talk.node.parent as Node;
  private readonly items: Readonly<Record<string, Node>> = {
    [Type.ARROW]: this.arrowNode,
    [Type.ARROW2]: this.arrowNode2,
    [Type.FINGER]: this.finger,
    [Type.RECT]: this.rectNode,
    [Type.TIP]: this.tip,
  };
  private args: MaskArgs = {};
  private targetNode: Node | null = null;
  private canIgnoreCapture = false;
  private hole: Rect | null = null;

  override getAnimaionNode(): Node {
    return this.tip;
  }

  override onOpen(_previous: number, args: MaskArgs): void {
    this.args = args;
    this.hole = null;
    this.mask.drawing.clear();
    this.mask.node.active = !args.maskHide;
    darken(this.shade, SHADE);
    this.ring.active = false;
    for (const item of Object.values(this.items)) item.active = false;
    const { delayAttr = 0 } = args;
    if (delayAttr > 0) {
      this.node.onTouch('start', this.ignore, this);
      this.scheduleOnce(this.setAttr, delayAttr / 1000);
    } else this.setAttr();
  }

  override onClose(): void {
    this.clear();
  }

  private readonly setAttr = (): void => {
    const { isNormal, delayAddEvents = 0 } = this.args;
    this.look();
    this.schedule(this.look, LOOK);
    if (isNormal) return;
    if (delayAddEvents > 0) this.scheduleOnce(this.addEvents, delayAddEvents / 1000);
    else this.addEvents();
  };

  /** Follows the target. While the target is missing, nothing is pointed at or dimmed. */
  private readonly look = (): void => {
    for (const [type, item] of Object.entries(this.args.attr ?? {})) {
      const place = this.placeOf(item);
      if (type === Type.MASK) this.cut(place, item);
      else {
        if (item.from_grid && item.to_grid) this.aim(item);
        this.put(type, place, item);
      }
    }
  };

  /** Touches on the item's target advance the tutorial. */
  private aim(item: MaskItem): void {
    const target = item.useCapture && getRelativeNode(item);
    if (!target) return;
    this.targetNode = target;
    this.canIgnoreCapture = !!item.canIgnoreCapture;
  }

  private put(type: string, place: Place | null, item: MaskItem): void {
    const node = this.items[type];
    if (!node) return;
    const isNew = !node.active;
    node.active = place !== null;
    if (!place) return;
    const [width, height] = sizeOf(item);
    if (type === Type.RECT) node.setSize(place.box.width, place.box.height);
    else if (type !== Type.TIP) node.setSize(width || node.width, height || node.height);
    else if (isNew) this.write(item, width);
    const { scaleX = 1, scaleY = 1, angle = 0, move } = item;
    Object.assign(node, { scaleX, scaleY, angle });
    if (isNew) this.animate(node, item);
    if (move) return;
    node.setPosition(place.x, place.y);
    this.keepInside(node, node === this.tip ? HEAD_BEYOND : 0);
  }

  /** Only the pictures are animated: the nodes themselves follow the target. */
  private animate(node: Node, item: MaskItem): void {
    const { finger, hand, cargo, arrowNode, arrowNode2 } = this;
    if (node === finger) {
      appear(finger);
      if (item.move) this.travel(item);
      else tapOn(hand, cargo.node);
    } else if (node === arrowNode || node === arrowNode2) {
      const picture = node.children[0];
      if (picture) bob(picture, item.tweenX ? 'x' : 'y');
    }
  }

  private write({ text }: MaskItem, width: number): void {
    const { talk, tip } = this;
    talk.text = getText(text);
    talk.sizing = width > 0 ? 'width' : 'natural';
    if (width > 0) talk.node.width = width;
    talk.updateNow();
    tip.setSize(talk.node.width + HEAD * 2, talk.node.height + ROOM);
    for (const part of this.tip.getComponentsInChildren(Alignment)) part.alignNow();
  }

  private travel({ from_grid, to_grid, mapType, offset }: MaskItem): void {
    const [from, to] = [from_grid, to_grid].map((cell) => this.cellAt(cell, mapType, offset));
    if (!from || !to) return;
    showModel(this.cargo, pictureAt(Number(from_grid), mapType));
    carry(this.finger, this.hand, this.cargo.node, from, to);
  }

  /** Cuts the hole, with a light around it. */
  private cut(place: Place | null, item: MaskItem): void {
    const { mask, ring, hole } = this;
    const { maskHide = false } = this.args;
    mask.node.active = place !== null && (!maskHide || !!item.maskShow);
    ring.active = place !== null;
    if (!place) return;
    this.aim(item);
    const { x, y, width, height } = place.box;
    if (hole && hole.x === x && hole.y === y && hole.width === width) return;
    if (!hole) closeIn(ring);
    this.hole = place.box;
    mask.drawing.clear();
    mask.drawing.roundRect(x, y, width, height, LIGHT.radius);
    mask.drawing.fill();
    ring.setPosition(x + width / 2, y + height / 2);
    ring.setSize(width + 2 * LIGHT.edge, height + 2 * LIGHT.edge);
  }

  /** In this view's coordinates; the box is enlarged as the item specifies. */
  private placeOf(item: MaskItem): Place | null {
    const { grid_id, from_grid, to_grid, mapType, offset = {} } = item;
    const [first, last] = Number(grid_id) ? [grid_id, grid_id] : [from_grid, to_grid];
    const [wide, high] = sizeOf(item);
    if (first !== undefined && last !== undefined) {
      const [from, to] = [first, last].map((cell) => this.cellAt(cell, mapType, offset));
      if (!from || !to) return null;
      const { PLANT_WIDTH, PLANT_HEIGHT } = assetsMgr;
      const width = Math.abs(to.x - from.x) + PLANT_WIDTH + wide;
      const height = Math.abs(to.y - from.y) + PLANT_HEIGHT + high;
      const [x, y] = [(from.x + to.x) / 2, (from.y + to.y) / 2];
      return { x, y, box: new Rect(x - width / 2, y - height / 2, width, height) };
    }
    const target = getRelativeNode(item);
    if (!target?.live) return null;
    const { x: dx = 0, y: dy = 0 } = offset;
    const at = this.node.fromWorld(target.toWorld());
    const { x, y, width, height } = target.worldBox();
    const corner = this.node.fromWorld({ x, y });
    const box = new Rect(
      corner.x + dx - wide / 2,
      corner.y + dy - high / 2,
      width + wide,
      height + high,
    );
    return { x: at.x + dx, y: at.y + dy, box };
  }

  private cellAt(
    cell: number | string | undefined,
    side: MapType = MapType.MAP_SELF,
    { x = 0, y = 0 }: NonNullable<MaskItem['offset']> = {},
  ): Point | null {
    const panel = assetsMgr.getMapTypeNode?.(side);
    if (!panel) return null;
    const place = this.node.fromWorld(panel.getPanelPosByGridIndex(Number(cell)));
    return { x: place.x + x, y: place.y + y };
  }

  private keepInside(node: Node, margin: number): void {
    const { width, height } = this.node;
    const roomX = width / 2 - margin - node.width * Math.max(node.anchorX, 1 - node.anchorX);
    const roomY = height / 2 - node.height * Math.max(node.anchorY, 1 - node.anchorY);
    node.x = Math.min(Math.max(node.x, -roomX), roomX);
    node.y = Math.min(Math.max(node.y, -roomY), roomY);
  }

  // Touches

  private readonly addEvents = (): void => {
    this.node.offTouch('start', this.ignore, this);
    const types = this.args.addAllEvents ? (['start', 'move', 'end', 'cancel'] as const) : [];
    for (const type of ['start', ...types] as const) {
      this.node.onTouch(type, this.onTouchHandler, this, { capture: true });
    }
  };

  private ignore(): void {}

  private onTouchHandler({ touch }: TouchEvent): void {
    const { args, targetNode: target, node, ring } = this;
    const isHit = !!target?.live && target.worldBox().contains(touch.location);
    // While the target is missing, the player can act freely.
    const isMissing = !!args.attr?.[Type.MASK] && !ring.active;
    if (node.touches && (isHit || isMissing)) node.touches.swallow = false;
    if (!target || isHit || this.canIgnoreCapture) this.doNext();
  }

  private doNext(): void {
    if (!this.args.eventNext) {
      this.clear();
      EventMgr.emit(GUIDE_EVENTS.DO_NEXT);
    }
    if (this.args.closeSelf) this.close();
  }

  private clear(): void {
    this.node.offTarget(this);
    this.unscheduleAll();
    for (const item of Object.values(this.items)) stopTweens(item);
    this.targetNode = null;
    this.canIgnoreCapture = false;
  }
}

register({ GuideMaskView });
