import { type Node, type Prefab, register, ScrollView } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { makeCell } from '../../../ui/makeCell';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { EmailContent } from './EmailContent';
import { EmailController } from './EmailController';
import { EmailEvent } from './EmailEvent';
import { EmailItem } from './EmailItem';
import { EmailModel, type Mail } from './EmailModel';

/** A screenful of rows is created at once, the others a few per frame. */
const FIRST_ROWS = 10;
const MORE_ROWS = 4;

/** The player's mails. An opened one unfolds directly below its row. */
export class EmailView extends BaseView {
  static override readonly stored: readonly string[] = ['itemNode', 'contentPre'];

  itemNode: Prefab | null = null;
  contentPre: Prefab | null = null;
  private readonly scrollView = this.bind('scrollView', ScrollView);
  private readonly list = this.bind('scrollView/content');
  private readonly empty = this.bind('empty');
  private readonly allBtn = this.bind('allBtn');
  private readonly eMailDate = EmailModel.emailDate;
  private contentNode: EmailContent | null = null;
  /** Mails without a row yet, in order. */
  private waiting: [place: number, mail: Mail][] = [];

  override onOpen(): void {
    EventMgr.on(EmailEvent.DELETE_MAIL, this.deleMail, this);
    EventMgr.on(EmailEvent.SUCCEED_GAIN_AWARD, this.updateAll, this);
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_E_MAIL));
    this.setItem();
    this.updateAll();
  }

  override update(): void {
    if (this.waiting.length > 0) this.addRows(MORE_ROWS);
  }

  /** Refreshes the count of unread mails. */
  override onClose(): void {
    EmailController.send11000();
  }

  claimAll(): void {
    // Each row has to hear what was claimed.
    this.addRows(this.waiting.length);
    EmailController.claimAll(this.unclaimed.map(({ id }) => id));
  }

  /** Shows a mail's content below its row. */
  updateView(row: EmailItem, mail: Mail, hasItem: boolean): void {
    const panel = this.contentNode ?? makeCell(EmailContent, this.contentPre, this.list);
    this.contentNode = panel;
    panel.node.active = true;
    panel.node.siblingIndex = this.getNodeSiblingIndexInParent(row.node);
    panel.updateView(mail, hasItem);
    this.bringUp(row.node, panel.node);
  }

  private get unclaimed(): Mail[] {
    return [...this.eMailDate.values()].filter(
      ({ attach, get_time }) => attach.bid_num.length > 0 && get_time <= 0,
    );
  }

  private setItem(): void {
    this.waiting = [...this.eMailDate].sort(([a], [b]) => a - b);
    this.addRows(FIRST_ROWS);
  }

  private addRows(count: number): void {
    for (const [place, mail] of this.waiting.splice(0, count)) {
      const row = makeCell(EmailItem, this.itemNode, this.list);
      row.node.name = `EmailItem${place}`;
      row.updateView(mail, (...shown) => this.updateView(...shown));
    }
  }

  /** The sibling index that puts the content right after the row. */
  private getNodeSiblingIndexInParent(row: Node): number {
    const content = this.contentNode?.node;
    const comesBefore = !!content && content.siblingIndex < row.siblingIndex;
    return row.siblingIndex + (comesBefore ? 0 : 1);
  }

  /** Scrolls down until the end of the content is visible, but not past its row. */
  private bringUp(row: Node, panel: Node): void {
    const { list, scrollView } = this;
    UIUtil.doLayout(list);
    /** How far a node's top (1) or bottom (0) is below the top of the list. */
    const depth = ({ y, anchorY, height }: Node, edge: number) =>
      (1 - list.anchorY) * list.height - y - (edge - anchorY) * height;
    const end = depth(panel, 0) - (scrollView.view?.height ?? 0);
    if (end > scrollView.place.y) scrollView.scrollTo({ y: Math.min(end, depth(row, 1)) }, 0.2);
  }

  private deleMail(): void {
    if (this.contentNode) this.contentNode.node.active = false;
    this.updateAll();
  }

  private updateAll(): void {
    this.allBtn.active = this.unclaimed.length > 0;
    this.empty.active = this.eMailDate.size === 0;
  }
}

register({ EmailView });
