/*
 * Asks for the ranking of unions when it opens and lists the answer. The answer comes back through
 * `RankEvent.UPDATE_DATA`: `updateRank` keeps its entries in `datas` and sets the row count, and
 * `renderHandler` fills the rows from there.
 */
import { type Node, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { SC11102 } from '../../../proto/ProtoMessages';
import { RankType } from '../../../proto/ProtoVO';
import { BaseView } from '../../../ui/BaseView';
import { ListView2 } from '../../../ui/lists/ListView2';
import { gameUtil } from '../../../util/gameUtil';
import { RankController } from '../rank/RankController';
import { RankEvent } from '../rank/RankEvent';
import { UnionRankItemCP } from './UnionRankItemCP';

/** The best unions. */
export class UnionRankView extends BaseView {
  private readonly listView = this.bind('listView', ListView2);
  private datas: SC11102['roles'] = [];

  override onOpen(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_UNION_RANK_TITLE));
    this.root?.showLightBG(false);
    // Listening starts before the request is sent, so the answer can't be missed.
    EventMgr.on(RankEvent.UPDATE_DATA, this.updateRank, this);
    RankController.send11102();
  }

  /** Rows are numbered from 1. */
  renderHandler(node: Node, row: number): void {
    const union = this.datas[row - 1];
    if (union) node.getComponent(UnionRankItemCP)?.setItem(union);
  }

  /** The event is also sent for other rankings, without a message. */
  private updateRank(ranking?: SC11102): void {
    // An event without a message gives undefined here and is skipped by the same test.
    if (ranking?.type !== RankType.RANK_GUILD) return;
    // Set before the count, because rows drawn for the new count read `datas`.
    this.datas = ranking.roles;
    this.listView.count = this.datas.length;
  }
}

register({ UnionRankView });
