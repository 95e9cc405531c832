import { canvas, type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { BaseView } from '../../../ui/BaseView';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { UIUtil } from '../../../util/UIUtil';
import { RankController } from '../../people/rank/RankController';
import { RankEvent } from '../../people/rank/RankEvent';
import { countMails } from '../email/countMails';
import { NoticeController } from '../notice/NoticeController';
import { NoticeModel } from '../notice/NoticeModel';

/** The views that the entries open, by the names of their nodes. */
const entries: Readonly<Record<string, UIID>> = {
  noticeBtn: UIID.UINotice,
  updateBtn: UIID.UIUpdateNotification,
  fightRankBtn: UIID.UIRank,
  teamRankBtn: UIID.UIRank,
  fightRecordBtn: UIID.UIFightRecord,
  cdkNode: UIID.UICDKEY,
  mailBtn: UIID.UIEmail,
  settingBtn: UIID.UISetting,
};

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIApplyBtnList]: Node | null;
  }
}

/** The menu that drops from the button at the top, for everything without a place of its own. */
export class ApplyBtnListView extends BaseView {
  private readonly win = this.bind('win');
  private readonly redPoint = this.bind('RedPoint');

  /** Must run before the menu is positioned, since that depends on its height. */
  override init(): void {
    for (const [name, view] of Object.entries(entries)) {
      const node = this.win.child(name);
      if (node) node.active = uiManager.canOpen(view);
    }
    UIUtil.doLayout(this.win);
  }

  /** Hangs below the given node, on the side with more room. */
  override onOpen(_previous: number, base: Node | null): void {
    countMails(this.redPoint);
    const right = base && UIUtil.wpToAnchor(base.toWorld(), canvas).x < 0.5 ? 1 : 0;
    UIUtil.setPosRelativeBase(this.win, { x: 1 - right, y: 1 }, base, { x: right, y: 0 });
  }

  override getAnimaionNode(): Node {
    return this.win;
  }

  onNoticeBtn(): void {
    NoticeModel.showNotice();
    this.close();
  }

  onUpdataNotice(): void {
    this.leadTo(UIID.UIUpdateNotification);
  }

  onFightRankBtn(): void {
    this.leadTo(UIID.UIRank);
  }

  onTeamRankBtn(): void {
    RankController.send11101();
    uiManager.open(UIID.UIRank, () => EventMgr.emit(RankEvent.OPEN_TEAM_RANK));
    this.close();
  }

  /** The reply opens the view. */
  onFightRecordBtn(): void {
    NoticeController.send10900();
    this.close();
  }

  openCDK(): void {
    this.leadTo(UIID.UICDKEY);
  }

  onE_mailBtn(): void {
    this.close();
    uiManager.open(UIID.UIEmail);
  }

  onSettingBtn(): void {
    this.leadTo(UIID.UISetting);
  }

  private leadTo(view: UIID): void {
    uiManager.open(view);
    this.close();
  }
}

register({ ApplyBtnListView });
