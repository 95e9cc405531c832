import { Alignment, type Node, screen } from '../../engine';
import { UIUtil } from '../util/UIUtil';

/** How far the arrow sticks out of the bubble. */
const ARROW = 24.15;
/** Minimum distance between the bubble and the edges of the screen. */
const MARGIN = 12;
const TIP = { x: 0.5, y: 1 };

/**
 * Places a speech bubble below or above a node with its arrow touching it. The bubble is kept on
 * the screen, while the arrow still points at the node.
 */
export function pointAt(target: Node | null, win: Node, arrow: Node, above = false): void {
  const alignment = arrow.getComponent(Alignment);
  arrow.scaleY = above ? -1 : 1;
  if (alignment) {
    alignment.top = above ? null : -ARROW;
    alignment.bottom = above ? -ARROW : null;
    alignment.alignNow();
  }
  const point = { x: 0.5, y: above ? 1 : 0 };
  const offset = UIUtil.getAnchorOffset(arrow, TIP);
  const anchor = UIUtil.wpToAnchor(arrow.toWorld(offset.x, offset.y), win);
  UIUtil.setPosRelativeBase(win, { x: 0.5, y: anchor.y }, target, point);
  const { x, y } = win;
  UIUtil.keepInCanvas(win);
  const room = Math.max(0, (screen.visibleSize.width - win.width) / 2 - MARGIN);
  win.x = Math.min(Math.max(win.x, -room), room);
  if (win.x === x && win.y === y) return;
  if (alignment) alignment.enabled = false;
  UIUtil.setPosRelativeBase(arrow, TIP, target, point);
}
