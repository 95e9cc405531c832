/*
 * Holds the pages in a swipeable view and keeps the view's slots in step with the features that
 * are open. A tab's id is translated to a slot by filtering the pages on their active nodes, so
 * slots shift when a feature opens or closes. Whatever may change what is in sight just sets a
 * flag, and the next late update works out the opacity of all open pages in one pass.
 */
import {
  Alignment,
  Component,
  Mask,
  Node,
  NodeEvent,
  register,
  type TouchEvent,
} from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { NestedPageView, PageViewExtScrollDir } from '../../../ui/lists/NestedPageView';
import { ScreenRectEvent } from '../../../ui/lists/ScreenRectEvent';
import { ModEvent } from '../../common/unlocks/ModEvent';
import { ModModel } from '../../common/unlocks/ModModel';
import { MainMenuID } from './MainEnum';
import type { MenuConfig } from './MainModel';

interface Page {
  readonly id: MainMenuID;
  readonly index: MenuConfig['index'];
  readonly node: Node;
}

/** How far a finger must move sideways before the neighbouring page can come into view. */
const DRAG = 7;

/**
 * The pages of the main view, one per tab. The page of a closed feature takes up no slot: slots
 * count only open ones. Pages out of sight are transparent, so that drawing skips them.
 */
export class MainPages extends Component {
  readonly view = this.bind('pageView', NestedPageView);
  private readonly mask = this.bind('pageView', Mask);
  /**
   * Includes the pages of closed features, in the order they were added. Use open to look up a
   * slot.
   */
  private readonly pages: Page[] = [];
  private opacityDirty = false;

  override onEnable(): void {
    // Runs when the screen is resized, and after the first alignment.
    this.view.node.on(NodeEvent.SIZE_CHANGED, this.resize, this);
    this.node.onTouch('move', this.onMove, this, { capture: true });
    // The size may have changed while the listener was off.
    this.resize();
  }

  override onDisable(): void {
    this.view.node.off(NodeEvent.SIZE_CHANGED, this.resize, this);
    this.node.offTouch('move', this.onMove, this, { capture: true });
  }

  add({ id, index }: MenuConfig, shown: boolean): void {
    const node = new Node(String(id));
    node.setSize(this.view.node.width, this.view.node.height);
    node.opacity = shown ? 255 : 0;
    // A closed page is added as well, but inactive, so that it can appear later without being
    // created again.
    node.active = ModModel.isOpen(index);
    this.pages.push({ id, index, node });
    this.view.addPage(node);
    EventMgr.on(ModEvent.UPDATE_(index), this.updateOpen, this);
  }

  page(id: MainMenuID): Node | undefined {
    return this.pages.find((page) => page.id === id)?.node;
  }

  /** The tab of the visible page. */
  get current(): MainMenuID | undefined {
    // The view's index counts open pages only. If the second of five pages is closed, index 1
    // means the third.
    return this.open[this.view.pageIndex]?.id;
  }

  show(id: MainMenuID, seconds?: number): void {
    const slot = this.open.findIndex((page) => page.id === id);
    // The page of a closed feature has no slot: the search gives -1 and the view stays where it
    // is.
    if (slot >= 0) this.view.scrollToPage(slot, seconds);
  }

  setOpacityDirty(dirty = true): void {
    this.opacityDirty = dirty;
  }

  setScroll(enabled: boolean): void {
    this.view.swipes = enabled;
  }

  /** Without the mask, a page's contents may extend beyond its edges. */
  setMask(enabled: boolean): void {
    this.mask.enabled = enabled;
  }

  override lateUpdate(): void {
    if (!this.opacityDirty) return;
    const { open } = this;
    const current = this.view.pageIndex;
    // The view's index may point to no open page for now. The flag stays set, so the next frame
    // tries again.
    if (!open[current]) return;
    this.opacityDirty = false;
    for (const [slot, { id, node }] of open.entries()) {
      // The plant page keeps its full opacity even when it is out of sight.
      const visible = id === MainMenuID.Plant || this.isSeen(slot, current);
      node.opacity = visible ? 255 : 0;
    }
    // Sent after all opacities are set, so that listeners find the final state.
    EventMgr.emit(ScreenRectEvent.SCREEN_RECT_VIEW_FORCE_UPDATE);
  }

  private get open(): Page[] {
    return this.pages.filter(({ node }) => node.active);
  }

  /**
   * Before any page has settled, all count as seen. During a drag it's the current page and the
   * neighbour on the side of the scroll direction. During an automatic scroll it's the whole
   * stretch passed: from settled 0 to current 3, slots 0 to 3.
   */
  private isSeen(slot: number, current: number): boolean {
    const { lastPageIdx2: settled, scrollDir } = this.view;
    if (slot === current || settled < 0) return true;
    if (this.view.isScrolling()) {
      if (scrollDir === PageViewExtScrollDir.LEFT) return slot === current - 1;
      return scrollDir === PageViewExtScrollDir.RIGHT && slot === current + 1;
    }
    const [from, to] = [Math.min(settled, current), Math.max(settled, current)];
    return this.view.isAutoScrolling() && slot >= from && slot <= to;
  }

  private onMove({ touch }: TouchEvent): void {
    // Measured from where the touch began, in either direction: 7 does nothing yet, 8 marks the
    // opacities.
    if (Math.abs(touch.location.x - touch.start.x) > DRAG) this.setOpacityDirty();
  }

  /**
   * Any one feature's update refreshes all pages, which is harmless for the unchanged ones.
   */
  private updateOpen(): void {
    for (const { index, node } of this.pages) node.active = ModModel.isOpen(index);
    this.setOpacityDirty();
  }

  private resize(): void {
    const { width, height } = this.view.node;
    for (const { node } of this.pages) {
      // Aligning all of a page's descendants is costly, so pages that already have the size are
      // skipped.
      if (node.width === width && node.height === height) continue;
      node.setSize(width, height);
      for (const alignment of node.getComponentsInChildren(Alignment)) alignment.alignNow();
    }
  }
}

register({ MainPages });
