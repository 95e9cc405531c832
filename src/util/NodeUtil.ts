import {
  type Component,
  type ComponentClass,
  canvas,
  classNameOf,
  clock,
  event,
  type Frame,
  HandlerRecord,
  Label,
  Node,
  type Rect,
  Sprite,
  scene,
  screen,
  TOUCH_TYPES,
  type TouchEvent,
  type Vec2,
} from '../../engine';
import { EventMgr } from '../core/EventMgr';
import { nodeOf } from './nodeOf';
import { UIUtil } from './UIUtil';

/** Sent on the bus for each touch on the screen while `enableGlobalTouch` is on. */
export const GLOBAL_TOUCH = event<[touch: TouchEvent]>('GLOBAL_TOUCH');
/** Sent just before `GLOBAL_TOUCH`, with the time in ms since 1970. */
export const GLOBAL_TOUCH_TIME = event<[ms: number]>('GLOBAL_TOUCH_TIME');

interface Box {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** Helpers for nodes: creating them, finding them, and their position in screen pixels. */
class NodeTools {
  /** Time of the last tracked touch, in ms since 1970. */
  touchTime: number | undefined;

  enableGlobalTouch(enable: boolean): void {
    for (const type of TOUCH_TYPES) {
      if (enable) canvas.onTouch(type, this._onTouch, this, { capture: true });
      else canvas.offTouch(type, this._onTouch, this, { capture: true });
    }
    this.touchTime = clock.wall();
  }

  private _onTouch(event: TouchEvent): void {
    this.touchTime = clock.wall();
    EventMgr.emit(GLOBAL_TOUCH_TIME, this.touchTime);
    EventMgr.emit(GLOBAL_TOUCH, event);
  }

  /** For lists and buttons that call a method of their owner by name. */
  createEventHandler(
    target: Node | Component,
    component: Component | string,
    handler: string,
    customData?: unknown,
  ): HandlerRecord {
    const name = typeof component === 'string' ? component : classNameOf(component);
    return new HandlerRecord(nodeOf(target), name, handler, customData);
  }

  createNode(
    size?: { width: number; height: number } | null,
    parent?: Node | null,
    zIndex?: number,
  ): Node {
    const node = new Node();
    if (size) node.setSize(size.width, size.height);
    if (zIndex !== undefined) node.z = zIndex;
    parent?.addChild(node);
    return node;
  }

  createSprite(frame?: Frame | null, parent?: Node | null): Sprite {
    const sprite = this.createNode(null, parent).addComponent(Sprite);
    if (frame) sprite.frame = frame;
    return sprite;
  }

  getSpriteCP(path: string, root: Node): Sprite | null {
    return root.child(path)?.getComponent(Sprite) ?? null;
  }

  getLabelCP(path: string, root: Node): Label | null {
    return root.child(path)?.getComponent(Label) ?? null;
  }

  /** On the nearest ancestor that has one, excluding the node itself. */
  getCompentInParent<T extends Component>(node: Node, type: ComponentClass<T>): T | null {
    return node.parent?.getComponentInParent(type) ?? null;
  }

  /** On all ancestors, nearest first. */
  getCompentsInParent<T extends Component>(node: Node, type: ComponentClass<T>): T[] {
    const found: T[] = [];
    for (let above = node.parent; above && above !== scene; above = above.parent) {
      found.push(...above.getComponents(type));
    }
    return found;
  }

  /** Screen pixels per design unit. */
  get frameScale(): { x: number; y: number } {
    const { frameSize, visibleSize } = screen;
    return {
      x: frameSize.width / visibleSize.width,
      y: frameSize.height / visibleSize.height,
    };
  }

  /** Position of a node on the screen, in pixels from the top left: for anything placed over the game. */
  nodeToFrameCanvas(node: Node): Box {
    const corner: Vec2 = UIUtil.getAnchorOffset(node, { x: 0, y: 1 });
    const { x, y } = node.toWorld(corner.x, corner.y);
    return this.toFrameCanvas(x, y, node.width * node.scaleX, node.height * node.scaleY);
  }

  /** `x` and `y` are the left and top edges. */
  rectToFrameCanvas({ x, y, width, height }: Rect | Box): Box {
    return this.toFrameCanvas(x, y, width, height);
  }

  toFrameCanvas(x: number, y: number, width: number, height: number): Box {
    const { x: sx, y: sy } = this.frameScale;
    const down = screen.visibleSize.height - y;
    return { x: x * sx, y: down * sy, width: width * sx, height: height * sy };
  }
}

export const NodeUtil = new NodeTools();
