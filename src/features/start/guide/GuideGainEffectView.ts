/*
 * Plays one timed effect: a picture flies from one endpoint to another, rests and fades while
 * three lights grow. The end of that tween and a tap lead to the same handler, which closes the
 * view and then emits SHOW_GAIN, the event that GuideGainView waits for. Endpoints are resolved
 * once, on opening, into positions in this view's own space.
 */
import { type Node, register, Sprite, stopTweens, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { BaseView } from '../../../ui/BaseView';
import { spin } from '../../../ui/endless';
import type { Point } from '../../../util/layout/place';
import { GUIDE_EVENTS } from './GuideEvent';
import { getRelativeNode, type NodeReference } from './nodeReference';
import { showModel } from './showModel';

/** A node, or a position relative to the middle of the screen. */
type Endpoint = NodeReference & Partial<Point>;

interface EffectArgs {
  readonly id: number;
  readonly from: Endpoint;
  readonly to: Endpoint;
}

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIGuideGainEffect]: EffectArgs;
  }
}

const FLIGHT = 0.5;
const REST = 3;
const FADE = 0.5;
const TURN = 50;

/** A picture flies to its place among turning lights, then disappears. A tap speeds it up. */
export class GuideGainEffectView extends BaseView {
  private readonly flyer = this.bind('flyer');
  private readonly lights = [this.bind('bg1'), this.bind('bg2'), this.bind('bg3')] as const;
  private readonly icon = this.bind('icon', Sprite);

  override getAnimaionNode(): Node {
    return this.icon.node;
  }

  override onOpen(_previous: number, { id, from, to }: EffectArgs): void {
    showModel(this.icon, id);
    this.shine();
    this.node.onTouch('end', this.end, this);
    const { flyer } = this;
    const start = this.getPos(from);
    flyer.setPosition(start.x, start.y);
    // Takes 0.5 + 3 + 0.5 = 4 s if nobody taps, less than the 5 s after which GuideGainView stops
    // waiting.
    tween(flyer)
      .to(FLIGHT, { position: this.getPos(to) })
      .wait(REST)
      .to(FADE, { opacity: 0 })
      .call(this.end)
      .start();
  }

  override onClose(): void {
    this.node.offTarget(this);
    // After a tap the flyer's tween may still be under way; left running, it would call end a
    // second time.
    for (const node of [this.flyer, ...this.lights]) stopTweens(node);
  }

  private readonly end = (): void => {
    this.close();
    EventMgr.emit(GUIDE_EVENTS.SHOW_GAIN);
  };

  private shine(): void {
    const [glow, inner, outer] = this.lights;
    glow.opacity = 100;
    tween(glow).to(1, { opacity: 255, scale: 4 }).start();
    inner.scale = 0;
    tween(inner).to(2, { scale: 1 }).start();
    spin(inner, 1, -TURN);
    tween(outer).to(1, { scale: 3 }).to(2, { opacity: 50 }).start();
    spin(outer, 1, TURN);
  }

  /**
   * Without a node the coordinates count, and a missing x or y is 0. A node that can't be found
   * gives the middle.
   */
  private getPos(endpoint: Endpoint): Point {
    if (endpoint.node === undefined) return { x: endpoint.x ?? 0, y: endpoint.y ?? 0 };
    const node = getRelativeNode(endpoint);
    return node ? this.node.fromWorld(node.toWorld()) : { x: 0, y: 0 };
  }
}

register({ GuideGainEffectView });
