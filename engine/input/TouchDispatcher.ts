import { Matrix } from '../math/Matrix';
import type { Vec2 } from '../math/Vec2';
import { runStarts } from '../scene/lifecycle';
import type { Node } from '../scene/Node';
import { scene } from '../scene/scene';
import { Touch, TouchEvent, type TouchType } from './TouchEvent';
import type { TouchListeners } from './TouchListeners';

/** A touched node and the path its events travel. */
interface Track {
  readonly target: Node;
  /** Where the target lay when it was touched. */
  readonly place: Matrix;
  readonly path: readonly Node[];
  /** Index in `path` of the scroll view that took over the finger, if any. */
  taken: number;
}

/** Visits the nodes under a point, front to back and children first, until `visit` returns true. */
function visitHits(node: Node, point: Vec2, visit: (node: Node) => boolean): boolean {
  if (!node.live || node.scaleX === 0 || node.scaleY === 0) return false;
  const children = node.children;
  const matters = node.touches !== null || node.clip !== null;
  const local = matters ? node.fromWorld(point) : null;
  if (!local || !node.clip || node.clip(local.x, local.y)) {
    for (let i = children.length - 1; i >= 0; i--) {
      const child = children[i];
      if (child && visitHits(child, point, visit)) return true;
    }
  }
  return (
    local !== null && node.touches !== null && node.containsLocal(local.x, local.y) && visit(node)
  );
}

function pathOf(target: Node): Node[] {
  const path: Node[] = [];
  for (let node: Node | null = target; node; node = node.parent) path.push(node);
  return path;
}

/** A target that shrinks under the finger, alone or with the panel around it, keeps its original hit area. */
function isInside({ target, place }: Track, location: Vec2): boolean {
  if (target.destroyed || !target.isBelow(scene) || target.worldMatrix().flat) return false;
  const isAt = ({ x, y }: Vec2) => target.containsLocal(x, y);
  return isAt(target.fromWorld(location)) || isAt(place.applyInverse(location.x, location.y));
}

/** Delivers touches to nodes. Each finger is tracked separately. */
class TouchDispatcher {
  private readonly touches = new Map<number, { touch: Touch; tracks: Track[] }>();
  /** The touched node while its listeners run, for the code they call. */
  target: Node | null = null;

  start(id: number, location: Vec2): void {
    this.cancel(id);
    // A view that has just opened may hide some of its buttons in `start`.
    runStarts();
    const touch = new Touch(id, location);
    const tracks: Track[] = [];
    this.touches.set(id, { touch, tracks });
    visitHits(scene, location, (target) => {
      if (tracks.some((track) => track.path.includes(target))) return false;
      const listeners = target.touches as TouchListeners;
      const place = target.worldMatrix(new Matrix());
      const track = { target, place, path: pathOf(target), taken: -1 };
      tracks.push(track);
      this.send(track, touch, 'start');
      return listeners.swallow;
    });
  }

  /** The node that blocks touches at this point from everything beneath it. */
  ownerOf(location: Vec2): Node | null {
    let owner: Node | null = null;
    visitHits(scene, location, (node) => {
      if (node.touches?.swallow) owner = node;
      return owner !== null;
    });
    return owner;
  }

  move(id: number, location: Vec2): void {
    const entry = this.touches.get(id);
    if (!entry) return;
    entry.touch.moveTo(location);
    for (const track of entry.tracks) this.send(track, entry.touch, 'move');
  }

  end(id: number, location: Vec2): void {
    const entry = this.touches.get(id);
    if (!entry) return;
    this.touches.delete(id);
    entry.touch.moveTo(location);
    entry.touch.ended = true;
    for (const track of entry.tracks) {
      this.send(track, entry.touch, isInside(track, location) ? 'end' : 'cancel');
    }
  }

  /** The system took the touch away. */
  cancel(id: number): void {
    const entry = this.touches.get(id);
    if (!entry) return;
    this.touches.delete(id);
    entry.touch.ended = true;
    for (const track of entry.tracks) this.send(track, entry.touch, 'cancel');
  }

  private send(track: Track, touch: Touch, type: TouchType): void {
    const event = new TouchEvent(type, touch, track.target, track.path);
    this.target = track.target;
    deliver(track, event);
    this.target = null;
    if (!event.taker) return;
    const taken = track.path.indexOf(event.taker);
    if (taken <= track.taken) return;
    const cancel = new TouchEvent('cancel', touch, track.target, track.path);
    const from = Math.max(0, track.taken);
    track.taken = taken;
    walk(track.path, (node, step, index) => {
      if (index >= from && index < taken) run(node, cancel, step, false);
      return cancel.stopped;
    });
  }
}

type Step = 'capture' | 'target capture' | 'target' | 'bubble';

/** Goes down to the target and back up, until `visit` returns true. */
function walk(
  path: readonly Node[],
  visit: (node: Node, step: Step, index: number) => boolean,
): void {
  for (let i = path.length - 1; i > 0; i--) if (visit(path[i] as Node, 'capture', i)) return;
  const target = path[0] as Node;
  if (visit(target, 'target capture', 0) || visit(target, 'target', 0)) return;
  for (let i = 1; i < path.length; i++) if (visit(path[i] as Node, 'bubble', i)) return;
}

function run(node: Node, event: TouchEvent, step: Step, exempt: boolean): void {
  if (node.destroyed || !node.touches) return;
  event.currentTarget = node;
  event.phase = step === 'target capture' ? 'target' : step;
  node.touches.deliver(event, step === 'capture' || step === 'target capture', exempt);
}

/**
 * Once a scroll view has taken over the finger, it and everything above it get a cancel instead of
 * the end, and nothing inside it hears either. Scroll views themselves always get the real events.
 */
function deliver(track: Track, event: TouchEvent): void {
  const ending = event.type === 'end' || event.type === 'cancel';
  const taken = track.taken >= 0 && ending;
  const plain =
    taken && event.type === 'end'
      ? new TouchEvent('cancel', event.touch, event.target, event.path)
      : event;
  walk(track.path, (node, step, index) => {
    run(node, event, step, true);
    if (!taken || index >= track.taken) run(node, plain, step, false);
    return event.stopped || plain.stopped;
  });
}

export const touchDispatcher = new TouchDispatcher();
