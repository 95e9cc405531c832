import { Node, screen, tween, Z_LOWEST } from '../../engine';
import { UIUtil } from '../util/UIUtil';
import { Backdrop } from './Backdrop';
import type { BaseView } from './BaseView';
import { Scenery } from './Scenery';

/** Adds a background behind the view's contents that closes it when touched. */
export function closeBeside(view: BaseView): void {
  let ground = view.node.child('background');
  if (!ground) {
    ground = new Node('background');
    ground.z = Z_LOWEST;
    view.node.addChild(ground);
  }
  ground.setSize(screen.visibleSize.width, screen.visibleSize.height);
  ground.position = UIUtil.getAnchorOffset(view.node, { x: 0.5, y: 0.5 });
  ground.onTouch('start', view.touchBeside, view);
}

/**
 * The opening animation of views on top of others. Those that cover the screen fade in instead, as
 * their edges mustn't be seen, and those with a garden of their own appear at once.
 */
export function grow(view: BaseView): void {
  const has = (ground: typeof Scenery | typeof Backdrop) =>
    view.node.children.some((child) => child.getComponent(ground));
  if (has(Scenery)) return;
  const moved = view.getAnimaionNode();
  if (has(Backdrop)) {
    moved.opacity = 0;
    moved.scale = 1.05;
    tween(moved).to(0.15, { scale: 1, opacity: 255 }, 'sineOut').start();
  } else {
    moved.scale = 0.5;
    tween(moved).to(0.1, { scale: 1 }).start();
  }
}
