import {
  type Component,
  type ComponentClass,
  canvas,
  classByName,
  clock,
  type EventName,
  event,
  type Node,
  PageView,
  ScrollEvent,
  ScrollView,
  type Timer,
} from '../../../../engine';
import { BaseModel } from '../../../core/BaseModel';
import { EventMgr } from '../../../core/EventMgr';
import type { Row } from '../../../dataEnum/tables';
import { UIEvent } from '../../../ui/UIEvent';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { NodeUtil } from '../../../util/NodeUtil';
import { UIUtil } from '../../../util/UIUtil';
import { parseJump } from './parseJump';

type Jump = Row<'JumpEData', 'JumpEData'>;

/** Classes list the checks that the data may use. */
type Checked = ComponentClass & { readonly guideChecks?: readonly string[] };

const SCROLL_SECONDS = 0.5;
/** Pages and their panels may still be loading when the jump arrives. */
const AGAIN = { ms: 250, times: 20 };

/** After a jump, an arrow points at its target as soon as that is visible. */
export abstract class JumpPointing extends BaseModel {
  guide: Jump | null = null;
  guideNode: Node | null = null;
  readonly guideEvents: EventName[] = [];
  /** The scroll views that must come to rest before the arrow appears. */
  readonly scrollNodes: Node[] = [];
  private again: Timer | null = null;
  private looks = 0;

  override clearData(): void {
    this.clearGuide();
  }

  /** Must be called before the jump, since it waits for the jump's event or view. */
  tryGuide(jump: Jump | number): void {
    const row = EDataUtil.getJumpEData(jump);
    this.clearGuide();
    this.guide = row ?? null;
    if (!row?.guide) return;
    EventMgr.on(UIEvent.ON_OPEN, this.onViewOpen, this);
    const view = parseJump(row.args)?.uiid;
    if (row.event) this.addGuideEvent(event(row.event));
    else if (view) this.addGuideEvent(UIEvent.ON_OPEN_(view));
  }

  checkGuide(): void {
    const { guide } = this;
    if (!guide) return;
    this.again?.cancel();
    this.again = null;
    const node = canvas.child(guide.guide);
    this.guideNode = node;
    const found = node?.live && guide.guide_args ? findChecked(node, guide.guide_args) : node;
    if (!found?.live) {
      this.note('checkGuide 跳转引导节点不存在或未激活', guide, node);
      if (this.looks++ < AGAIN.times) this.again = clock.after(AGAIN.ms, () => this.checkGuide());
      else this.clearEvent();
      return;
    }
    if (guide.guide_args || this.scrollNodes.length > 0) this.doGuide(found);
    else this.bringIntoView(found);
  }

  /** Opens the arrow over the given node, or by default over the one at the guide's path. */
  doGuide(node?: Node | null): void {
    const { guide } = this;
    const target = node ?? (guide && canvas.child(guide.guide));
    this.note('doGuide', guide);
    if (guide && target?.live) uiManager.open(UIID.UIJumpGuide, { node: target });
    else if (guide) this.note('doGuide 跳转引导节点不存在或未激活', guide, target);
    this.clearEvent();
  }

  addGuideEvent(name: EventName): void {
    this.guideEvents.push(name);
    EventMgr.on(name, this.checkGuide, this);
  }

  clearEvent(): void {
    this.again?.cancel();
    this.again = null;
    this.looks = 0;
    for (const name of this.guideEvents.splice(0)) EventMgr.off(name, this.checkGuide, this);
    for (const node of this.scrollNodes.splice(0)) this.leave(node);
    this.guideNode = null;
  }

  clearGuide(): void {
    this.clearEvent();
    EventMgr.off(UIEvent.ON_OPEN, this.onViewOpen, this);
    uiManager.close(UIID.UIJumpGuide);
    this.guide = null;
  }

  onScrollEnd({ node }: ScrollView): void {
    this.leave(node);
    const place = this.scrollNodes.indexOf(node);
    if (place >= 0) this.scrollNodes.splice(place, 1);
    if (this.scrollNodes.length === 0) this.doGuide();
  }

  onScrolling(): void {
    if (this.guideNode && UIUtil.nodeInCanvas(this.guideNode)) this.doGuide(this.guideNode);
  }

  /** If any other view opens, the player has moved on. */
  onViewOpen(view: number): void {
    const { guide } = this;
    if (!guide || view === UIID.UIJumpGuide) return;
    if (guide.event || parseJump(guide.args)?.uiid !== view) this.clearGuide();
  }

  private bringIntoView(node: Node): void {
    const scrolls = NodeUtil.getCompentsInParent(node, ScrollView);
    const [inner] = scrolls;
    const shows = !inner?.view || UIUtil.nodeContain(inner.view, node);
    if (!inner || (UIUtil.nodeInCanvas(node) && (scrolls.length === 1 || shows))) {
      this.doGuide(node);
      return;
    }
    for (const scroll of scrolls) {
      this.scrollNodes.push(scroll.node);
      scroll.node.on(ScrollEvent.ENDED, this.onScrollEnd, this);
      scroll.node.on(ScrollEvent.SCROLLING, this.onScrolling, this);
    }
    const { content } = inner;
    // Pages are turned by their owner.
    if (shows || inner instanceof PageView || !content) return;
    const point = UIUtil.localToLocal(node, { x: 0, y: 0 }, content);
    inner.scrollToAnchor(UIUtil.lpToAnchor(point, content), SCROLL_SECONDS);
  }

  private leave(node: Node): void {
    node.off(ScrollEvent.ENDED, this.onScrollEnd, this);
    node.off(ScrollEvent.SCROLLING, this.onScrolling, this);
  }
}

/** The first component of the named class whose check passes. */
function findChecked(node: Node, args: string): Node | undefined {
  const { class: name = '', check = '' } =
    parseJump<{ class?: string; check?: string }>(args) ?? {};
  const type = classByName(name) as Checked | null;
  if (!type?.guideChecks?.includes(check)) return undefined;
  const says = (part: Component) =>
    (part as unknown as Record<string, () => boolean>)[check]?.call(part);
  return node.getComponentsInChildren(type).find(says)?.node;
}
