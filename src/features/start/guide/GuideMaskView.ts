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

/** Where an item of the mask stands, and how it looks there. */
export interface MaskItem extends NodeReference {
  readonly text?: Words;
  /** A cell, or two of them with all that lies between. */
  readonly grid_id?: number | string;
  readonly from_grid?: number | string;
  readonly to_grid?: number | string;
  /** From one cell to the other and back. */
  readonly move?: boolean;
  readonly offset?: { x?: number; y?: number; width?: number; height?: number };
  /** Mask and frame grow by these; others are so large, and words wrap at the width. */
  readonly width?: number;
  readonly height?: number;
  /** The mask stays hidden until its hole is there. */
  readonly maskShow?: boolean;
  /** Touches on the target reach it, and lead on. */
  readonly useCapture?: boolean;
  /** Those beside it lead on, too. */
  readonly canIgnoreCapture?: boolean;
  readonly tweenX?: boolean;
  readonly scaleX?: number;
  readonly scaleY?: number;
  readonly angle?: number;
}

export interface MaskArgs {
  readonly attr?: Readonly<Record<string, MaskItem>>;
  /** An event of the game leads on, not the touch. */
  readonly eventNext?: boolean;
  readonly closeSelf?: boolean;
  readonly maskHide?: boolean;
  readonly delayAttr?: number;
  /** It only shows: all touches go through. */
  readonly isNormal?: boolean;
  readonly delayAddEvents?: number;
  readonly addAllEvents?: boolean;
}

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIGuideMask]: MaskArgs;
  }
}

/** Its middle is that of the target: its anchor. */
interface Place extends Point {
  readonly box: Rect;
}

/** `edge`: of the ring's picture, which glows around its line. */
const LIGHT = { radius: 36, edge: 26 };
const SHADE = 173;
/** Seconds between two looks at what is pointed at: it may have moved, or gone. */
const LOOK = 0.1;
const HEAD = 60;
/** Above and below the words. */
const ROOM = 47;
/** By which it is wider than its words' background. */
const HEAD_BEYOND = 36;

/** So much larger than its target is an item; tip, finger and arrows are so large themselves. */
const sizeOf = ({ width = 0, height = 0, offset = {} }: MaskItem) =>
  [width + (offset.width ?? 0), height + (offset.height ?? 0)] as const;

/** Dims all but one thing, points at it and says a few words. */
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

  /** Follows what it points at. What isn't there is not pointed at, and then nothing is dimmed. */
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

  /** Touches on the item's target lead on. */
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

  /** Their pictures move: the nodes themselves follow what they point at. */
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

  /** The hole, with light around it. */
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

  /** In this view's space; the box is grown as the item wants it. */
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
    // As long as what it points at isn't there, the player goes on as he likes.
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
