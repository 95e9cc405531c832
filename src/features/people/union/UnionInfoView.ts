/*
 * Shows the player's union with its founder, figures and full member list, and lets the player
 * leave it. On opening it draws what UnionModel already holds and requests the members again;
 * UNION_INFO_UPDATE then redraws the details, the list and the figures. Narrower events redraw
 * only the logo, the figures or the list.
 */
import { Label, type Node, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { BaseView } from '../../../ui/BaseView';
import { ListView2 } from '../../../ui/lists/ListView2';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UnionController } from './UnionController';
import { UnionEvent, UnionPost } from './UnionEnum';
import { UnionInfoItemCP } from './UnionInfoItemCP';
import { UnionModel } from './UnionModel';
import { wordsOf } from './wordsOf';

const text = (key: ViewKey, ...values: (string | number)[]) =>
  gameUtil.getI18nString(key, ...values);

/** The player's union, with all its members. */
export class UnionInfoView extends BaseView {
  private readonly listView = this.bind('listView', ListView2);
  private readonly logo = this.bind('logo', Sprite);
  private readonly desc = this.bind('desc', Label);
  private readonly assetNum = this.bind('figures/assetNum', Label);
  private readonly peopleNum = this.bind('figures/peopleNum', Label);
  private readonly founder = this.bind('founder', Label);
  private readonly time = this.bind('time', Label);

  override onOpen(): void {
    this.setRootTitle(text(langEnum.UI_UNION_INFO_TITLE));
    this.root?.showLightBG(false);
    EventMgr.on(UnionEvent.UNION_INFO_UPDATE, this.showInfo, this);
    EventMgr.on(UnionEvent.UNION_NUM_UPDATE, this.showNumbers, this);
    EventMgr.on(UnionEvent.REMOVE_MEMBER, this.showMembers, this);
    EventMgr.on(UnionEvent.UNION_INFO_MODIFY, this.showLogo, this);
    const union = UnionModel.getUnion();
    // This label holds the union's name. It is set once, on opening, as an edit of the union
    // doesn't change the name.
    this.desc.text = union ? wordsOf(union).name : '';
    this.showLogo();
    this.showInfo();
    // Sent after the listeners are in place, so the update that follows finds them.
    UnionController.send15713();
  }

  /** Rows are numbered from 1. */
  renderHandler(node: Node, row: number): void {
    // Row 1 takes the member with index 0. If there is no member for a row, its cell is left as it
    // is.
    const member = UnionModel.getMemberByIdx(row - 1);
    if (member) node.getComponent(UnionInfoItemCP)?.setItem(member);
  }

  rank(): void {
    uiManager.open(UIID.UIUnionRank);
  }

  /** A chairman must hand over the union before leaving it. */
  exit(): void {
    if (!UnionModel.union) return;
    // Without a member list this is false, so a chairman can't leave until the list has shown that
    // nobody else is in the union.
    const isAlone = UnionModel.unionInfo?.members.length === 1;
    if (UnionModel.union.pos === UnionPost.Chairman && !isAlone) {
      uiManager.open(UIID.UINotify, { desc: text(langEnum.UI_UNION_CHAIRMAN_EXIT_TIP) });
      return;
    }
    uiManager.open(UIID.UINotify, {
      desc: text(langEnum.UI_UNION_EXIT_TIP),
      cancelText: text(langEnum.UI_NOTIFY_CANCEL),
      confirmCallback: () => {
        // This window closes at once, without waiting for the answer. The union's other windows
        // stay open until the controller learns that leaving has succeeded.
        this.close();
        UnionController.send15704();
      },
    });
  }

  private showLogo(): void {
    EDataUtil.setUnionIconSprite(this.logo, UnionModel.getUnion()?.icon);
  }

  private showInfo(): void {
    const { unionInfo: info } = UnionModel;
    if (!info) return;
    this.founder.text = text(langEnum.UI_UNION_FOUNDER_FMT, info.create_name);
    this.time.text = gameUtil.getTimeFormat(info.create_time, 'yyyy.MM.dd');
    this.showMembers();
    this.showNumbers();
  }

  private showMembers(): void {
    // Only the ids go to the list, while renderHandler fetches members by position, so the order
    // here has to match that of getMemberByIdx. Without a member list no rows are shown.
    this.listView.showKeys(UnionModel.unionInfo?.members.map(({ id }) => id) ?? []);
  }

  private showNumbers(): void {
    const { unionInfo: info } = UnionModel;
    if (!info) return;
    // Reads unionInfo, whereas the garden takes its count from getUnion(), so a change in numbers
    // has to reach both. 12 members of at most 50 appear as 12/50.
    this.peopleNum.text = `${info.cur_num}/${info.max_num}`;
    this.assetNum.text = gameUtil.grouped(info.score);
  }
}

register({ UnionInfoView });
