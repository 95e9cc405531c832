import {
  Component,
  clock,
  type Node,
  register,
  stopTweens,
  tween,
  Z_LOWEST,
} from '../../../../engine';
import { assetsMgr } from '../../../fight';
import { MapType } from '../../../fight/enums';
import type { Point } from '../../../util/layout/place';

export interface ArrowArgs {
  /** Takes the player's own path instead of the other one. */
  readonly isSelf?: boolean;
  /** In co-op, leaves out the stretch that both paths share. */
  readonly teamUse?: boolean;
  /** Ms between steps. */
  readonly delayTime?: number;
  /** How many times it runs from end to end. */
  readonly playTimes?: number;
}

const DEGREES = 180 / Math.PI;
const FLASH = 0.25;
const FAINTEST = 50;

/** A chain of arrows that runs along a path of the battle, the way the monsters will. */
export class GuideArrowAnim extends Component {
  private readonly arrows = ['arrowBg0', 'arrowBg1', 'arrowBg2'].map((name) => this.bind(name));
  private readonly speed = 100;
  private delayMS = 500;
  private points: readonly Point[] = [];
  /** The index of the point that the head is moving to. */
  private next = 1;
  private stepped = 0;
  private angle = 0;
  private walksLeft = Number.POSITIVE_INFINITY;

  collectNodes({ isSelf, teamUse, delayTime = 500, playTimes }: ArrowArgs): void {
    const side = isSelf ? MapType.MAP_SELF : MapType.MAP_TARGET;
    const layer = assetsMgr.getMapNode()?.fighterNode;
    const path: readonly Point[] = assetsMgr.getMap(side)?.getPath() ?? [];
    if (!layer || path.length === 0) return;
    this.node.z = Z_LOWEST;
    layer.addChild(this.node);
    const shared = assetsMgr.checkIsTeam() ? (teamUse ? 2 : 1) : 0;
    this.points = path.slice(0, path.length - shared).map(({ x, y }) => ({ x, y }));
    this.delayMS = delayTime;
    this.walksLeft = playTimes ?? Number.POSITIVE_INFINITY;
    this.gather(isSelf ? 0 : 180);
  }

  override update(): void {
    const { points, arrows } = this;
    const [head] = arrows;
    if (!head || points.length === 0 || clock.now - this.stepped < this.delayMS) return;
    this.stepped = clock.now;
    if (this.next < points.length) this.walk(head);
    else if (--this.walksLeft > 0) {
      this.next = 1;
      this.follow(points[0] as Point);
      head.angle = this.angle;
    } else this.node.active = false;
  }

  /** Puts all arrows on the first point. Each pulses between its opacity and the next one's. */
  private gather(angle: number): void {
    this.angle = angle;
    let faint = FAINTEST;
    for (const arrow of [...this.arrows].reverse()) {
      const full = arrow.opacity;
      arrow.setPosition(this.points[0]?.x ?? 0, this.points[0]?.y ?? 0);
      arrow.angle = angle;
      stopTweens(arrow);
      arrow.opacity = faint;
      const blink = tween(arrow).to(FLASH, { opacity: full }).to(FLASH, { opacity: faint });
      tween(arrow).repeat(blink).start();
      faint = full;
    }
  }

  private walk(head: Node): void {
    const { points, next } = this;
    let at: Point = { x: head.x, y: head.y };
    for (let left = this.speed; left > 0 && this.next < points.length; ) {
      const goal = points[this.next] as Point;
      const way = Math.hypot(goal.x - at.x, goal.y - at.y);
      if (way >= left) {
        at = { x: at.x + ((goal.x - at.x) * left) / way, y: at.y + ((goal.y - at.y) * left) / way };
        left = 0;
      } else {
        at = goal;
        left -= way;
        this.next++;
      }
    }
    this.follow(at);
    const goal = points[this.next];
    if (next !== this.next && goal) {
      head.angle = Math.atan2(goal.y - at.y, goal.x - at.x) * DEGREES - 90;
    }
  }

  /** Each arrow takes the place of the one ahead. */
  private follow(at: Point): void {
    const { arrows } = this;
    for (let i = arrows.length - 1; i > 0; i--) {
      const [arrow, ahead] = [arrows[i], arrows[i - 1]];
      if (!arrow || !ahead) continue;
      arrow.setPosition(ahead.x, ahead.y);
      arrow.angle = ahead.angle;
    }
    arrows[0]?.setPosition(at.x, at.y);
  }
}

register({ GuideArrowAnim });
