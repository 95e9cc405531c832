/*
 * Shows the whole ranking from the record in RankModel, and the player's own place beside it. The
 * window keeps no copy: show sets the number of rows, and renderHandler fills a row by looking up
 * the same index in the model. The update event runs show again while the window is enabled.
 */
import { Label, type Node, register, VirtualList } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { RankEvent } from '../../people/rank/RankEvent';
import { RankModel } from '../../people/rank/RankModel';
import { RiskRankItem } from './RiskRankItem';

/** The ranking of how far players have come in the adventure. */
export class RiskRankView extends BaseView {
  private readonly listView = this.bind('listView', VirtualList);
  private readonly myRankTipLabel = this.bind('myRankTipLabel', Label);
  private readonly myIndexLabel = this.bind('myIndexLabel', Label);

  override start(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_RISK_RANK_TITLE));
    this.myRankTipLabel.text = `${gameUtil.getI18nString(langEnum.UI_RISK_MINE)}:`;
  }

  override onEnable(): void {
    EventMgr.on(RankEvent.RANK_RISK_UPDATE, this.show, this);
    this.show();
  }

  override onDisable(): void {
    EventMgr.off(RankEvent.RANK_RISK_UPDATE, this.show, this);
  }

  /**
   * A row whose index has no role in the current record is left as it was.
   */
  renderHandler(node: Node, index: number): void {
    const role = RankModel.riskLocal?.roles[index];
    if (role) node.getComponent(RiskRankItem)?.updateData(role);
  }

  private show(): void {
    // Without a record the list is empty and the place is 0, which reads as not ranked.
    const { my_index = 0, roles = [] } = RankModel.riskLocal ?? {};
    this.listView.numItems = roles.length;
    const none = gameUtil.getI18nString(langEnum.UI_RANK_NOT_IN);
    this.myIndexLabel.text = my_index > 0 ? String(my_index) : (none ?? '');
    UIUtil.doLayouts(this.node);
    this.root?.resize();
  }
}

register({ RiskRankView });
