import { Node, screen, tween, Z_LOWEST } from '../../engine';
import { UIUtil } from '../util/UIUtil';
import type { BaseView } from './BaseView';
import { Scenery } from './Scenery';

/** A ground behind the view's contents takes the touches that miss them and closes it. */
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

/** The opening movement of views that stand on others. What brings a garden of its own fills the screen at once. */
export function grow(view: BaseView): void {
  if (view.node.children.some((child) => child.getComponent(Scenery))) return;
  const moved = view.getAnimaionNode();
  moved.scale = 0.5;
  tween(moved).to(0.1, { scale: 1 }).start();
}
