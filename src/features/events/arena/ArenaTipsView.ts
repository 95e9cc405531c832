/*
 * Opens with an activity's id and lists the pictures, titles and texts from that activity's
 * config, one cell each. start sets up the window's title once, and onOpen fills the cells.
 */
import { Alignment, register } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { ArenaTipsItem } from './ArenaTipsItem';

/**
 * Adds this window's argument type to the shared map of view arguments.
 */
declare module '../../../ui/UIID' {
  interface ViewArgs {
    /** The activity. */
    [UIID.UIArenaTipsView]: number;
  }
}

/** Explains an activity in a few pictures. */
export class ArenaTipsView extends BaseView {
  private readonly content = this.bind('content');
  private readonly iconNode = this.bind('iconNode');
  private readonly _itemDate: ArenaTipsItem[] = [];

  override start(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_ARENA_TIPS_NAME));
    const { iconNode, root } = this;
    if (!root) return;
    // From now on as wide as its text.
    root.title.updateNow();
    iconNode.active = true;
    // The icon moves into the title's node and is aligned to its right edge, so the title must
    // have its final width first.
    iconNode.parent = root.title.node;
    iconNode.y = 0;
    iconNode.addComponent(Alignment).right = 0;
  }

  override onOpen(_previous: number, activity: number): void {
    // The three lists belong together by index. The pictures decide the number of cells, and a
    // missing title or text becomes an empty key.
    const { act_pic = [], title = [], desc = [] } = EDataUtil.getActivityEData(activity) ?? {};
    for (const [i, picture] of act_pic.entries()) {
      this._itemDate[i] ??= ArenaTipsItem.create(this.content);
      this._itemDate[i]?.updateView(picture, title[i] ?? '', desc[i] ?? '');
    }
    // The layouts run first, so that the window is resized to the content just filled in.
    UIUtil.doLayouts(this.node);
    this.root?.resize();
  }
}

register({ ArenaTipsView });
