/*
 * Searches for unions by the typed text and lists those found. `confirm` sends the text, the
 * result arrives as `UnionEvent.SEARCH_LIST`, and `updateList` keeps it for `renderHandler`. The
 * rows are the same cells as in the list of open unions and are filled in their default mode, for
 * joining.
 */
import { EditBox, Label, type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { MessageEvent } from '../../../core/MessageEvent';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { ListView2 } from '../../../ui/lists/ListView2';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UnionController } from './UnionController';
import { UnionEvent } from './UnionEnum';
import { UnionItemCP } from './UnionItemCP';
import type { UnionEntry } from './UnionModel';

/** Finds unions by their names. */
export class UnionSearchView extends BaseView {
  private readonly editBox = this.bind('editBox', EditBox);
  private readonly listView = this.bind('listView', ListView2);
  private readonly tip = this.bind('tip');
  private readonly tipLabel = this.bind('tip/label', Label);
  private found: readonly UnionEntry[] = [];

  override onOpen(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_UNION_SEARCH_TITLE));
    this.root?.showLightBG(false);
    this.editBox.maxLength = EDataUtil.getUnionStaticEData('name_length') ?? 0;
    EventMgr.on(UnionEvent.SEARCH_LIST, this.updateList, this);
    // Until the first result comes, the tip tells the player what to type.
    this.tip.active = true;
    this.tipLabel.text = gameUtil.getI18nString(langEnum.UI_UNION_SEARCH_PLACEHOLDER);
  }

  confirm(): void {
    const { text } = this.editBox;
    // An empty box sends no request; the player gets the placeholder's text as a message.
    if (text) UnionController.send15709(text);
    else EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_UNION_SEARCH_PLACEHOLDER);
  }

  /** Rows are numbered from 1. */
  renderHandler(node: Node, row: number): void {
    const union = this.found[row - 1];
    if (union) node.getComponent(UnionItemCP)?.setItem(union);
  }

  private updateList(found: readonly UnionEntry[]): void {
    // Set before the count, since the rows read it.
    this.found = found;
    this.tip.active = found.length === 0;
    // The hint and the notice of an empty result share one label. From the first result on it
    // holds the notice, which is seen only while nothing is found.
    this.tipLabel.text = gameUtil.getI18nString(langEnum.UI_UNION_SEARCH_NOT);
    this.listView.count = found.length;
  }
}

register({ UnionSearchView });
