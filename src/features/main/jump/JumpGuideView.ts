/*
 * Places an arrow over a given node, keeps it there and makes it bob. It closes when another view
 * opens or, unless keepOpen is set, when its time has run out.
 */
import { type Node, register, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { BaseView } from '../../../ui/BaseView';
import { FollowNode } from '../../../ui/components/FollowNode';
import { UIEvent } from '../../../ui/UIEvent';
import { UIUtil } from '../../../util/UIUtil';

interface JumpGuideArgs {
  readonly node: Node;
  /** The arrow stays until a view opens. */
  readonly keepOpen?: boolean;
  readonly flipX?: boolean;
}

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIJumpGuide]: JumpGuideArgs;
  }
}

const OPEN_SECONDS = 5;
/**
 * The heights are absolute y positions. The first rise starts from wherever the arrow is; after
 * that it swings between 70 and 100, one second for each round.
 */
const BOB = { delay: 0.2, seconds: 0.5, high: 100, low: 70 };
const MIDDLE = { x: 0.5, y: 0.5 };

/** An arrow that follows the node it points at. Touches pass through it. */
export class JumpGuideView extends BaseView {
  private readonly guideNode = this.bind('guideNode');
  private readonly guidArrows = this.bind('guidArrows');

  override onOpen(_previous: number, { node, keepOpen, flipX }: JumpGuideArgs): void {
    const { guideNode } = this;
    UIUtil.setPosRelativeBase(guideNode, MIDDLE, node, MIDDLE);
    // The position set above is only a starting point; the binding keeps the arrow on a target
    // that moves.
    FollowNode.get(guideNode).bind(node);
    guideNode.scaleX = flipX ? -1 : 1;
    this.scheduleOnce(this.gainAction, BOB.delay);
    if (!keepOpen) this.scheduleOnce(this.leave, OPEN_SECONDS);
  }

  override start(): void {
    EventMgr.on(UIEvent.ON_OPEN, this.leave, this);
  }

  private readonly gainAction = (): void => {
    const { seconds, high, low } = BOB;
    const bob = tween(this.guidArrows).to(seconds, { y: high }).to(seconds, { y: low });
    tween(this.guidArrows).repeat(bob).start();
  };

  /**
   * An arrow function, since the scheduler gets it without a `this`. It ignores the event's
   * arguments, so it doesn't matter which view has opened.
   */
  private readonly leave = (): void => this.close();
}

register({ JumpGuideView });
