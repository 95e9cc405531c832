/*
 * Shows the guide's pages with their texts, pictures and page count. The buttons only start a
 * scroll; the TURNED event then runs updateView, which reads the new page from the page view, so
 * swipes and buttons share one path.
 */
import { Label, PageEvent, PageView, register, Sprite } from '../../../../engine';
import { BaseView } from '../../../ui/BaseView';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';

const TURN = 0.2;

/** How to win battles, page by page. */
export class PlantGuideView extends BaseView {
  private readonly pageView = this.bind('pageView', PageView);
  private readonly desc = this.bind('desc', Label);
  private readonly desc1 = this.bind('desc1', Label);
  private readonly leaf = this.bind('leaf', Label);
  private readonly leftBtn = this.bind('leftBtn');
  private readonly rightBtn = this.bind('rightBtn');

  override start(): void {
    this.pageView.node.on(PageEvent.TURNED, this.updateView, this);
    this.updateView();
    for (const [i, page] of this.pageView.pages.entries()) {
      const picture = page.getComponentInChildren(Sprite);
      // Pages count from 0 but guide rows from 1, so page 0 takes row 1.
      const icon = EDataUtil.getPlantZhinanEData(i + 1)?.icon;
      if (picture && icon) EDataUtil.setTipsSpriteFrame(picture, icon);
    }
  }

  updateView(): void {
    const { pageIndex, pages } = this.pageView;
    this.leaf.text = `${pageIndex + 1}/${pages.length}`;
    this.leftBtn.active = pageIndex > 0;
    this.rightBtn.active = pageIndex < pages.length - 1;
    const guide = EDataUtil.getPlantZhinanEData(pageIndex + 1);
    // Without a row the former title and texts stay, though the page count and buttons have
    // already changed.
    if (!guide) return;
    this.setRootTitle(gameUtil.getI18nConfigString(guide.title) ?? '');
    this.desc.text = gameUtil.getI18nConfigString(guide.desc1) ?? '';
    this.desc1.text = gameUtil.getI18nConfigString(guide.desc2) ?? '';
  }

  previous(): void {
    this.turn(-1);
  }

  next(): void {
    this.turn(1);
  }

  private turn(by: number): void {
    const { pageIndex, pages } = this.pageView;
    const page = pageIndex + by;
    // Steps past either end are ignored: with 3 pages, next on page 2 would give 3.
    if (page >= 0 && page < pages.length) this.pageView.scrollToPage(page, TURN);
  }
}

register({ PlantGuideView });
