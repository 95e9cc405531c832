/*
 * Lists the weekly dungeon rewards, for unions or for single players depending on the toggle, with
 * the viewer's place in the ranking. updateView picks the table and sets the number of rows, and
 * renderHandler fills a row from _targets. A ranking update runs updateView again.
 */
import { Label, type Node, register, Toggle, VirtualList } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { Row } from '../../../dataEnum/tables';
import { BaseView } from '../../../ui/BaseView';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { RankModel } from '../../people/rank/RankModel';
import { UnionDungeonAwardItemCP } from './UnionDungeonAwardItemCP';
import { UnionDungeonEvent } from './UnionDungeonEvent';

/** The rewards for places in the dungeon at the end of the week, for unions and for players. */
export class UnionDungeonAwardView extends BaseView {
  private readonly unions = this.bind('unions', Toggle);
  private readonly listView = this.bind('listView', VirtualList);
  private readonly rankDesc = this.bind('rankDesc', Label);
  private _targets: Row<'UnionEData', 'UnionDungRewardEData'>[] = [];

  override start(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_UNION_DUNGEON_DESC1));
    this.root?.showLightBG(false);
    EventMgr.on(UnionDungeonEvent.UNION_DUNGEON_RANK_UPDATE, this.updateView, this);
    this.updateView();
    // Comes after updateView, so that the layout and the window's size are worked out from the
    // final texts.
    UIUtil.doLayouts(this.node);
    this.root?.resize();
  }

  updateView(): void {
    const { checked } = this.unions;
    const rows = checked ? EDataUtil.getUnionDungAwardEData() : EDataUtil.getUnionDungPersonEData();
    // Replaced before numItems changes, since renderHandler reads its rows from here.
    // Object.values puts whole-number keys in ascending order, which decides the order of the
    // list.
    this._targets = Object.values(rows ?? {});
    this.listView.numItems = this._targets.length;
    const { unionDungRankU: ranking } = RankModel;
    // Without a ranking, the rewards are still listed; the place is filled in when the update
    // event comes.
    if (!ranking) return;
    // An index of 0 means no place, hence || and not ??.
    const place = ranking.my_index || gameUtil.getI18nString(langEnum.UI_RANK_NOT_IN);
    this.rankDesc.text = gameUtil.getI18nString(langEnum.UI_UNION_DUNG_RANK_NUM_DESC, place ?? '');
  }

  renderHandler(node: Node, index: number): void {
    const { _targets: targets, unions } = this;
    const target = targets[index];
    if (!target) return;
    // Relies on the table ending with the lowest places, as this row's title also covers everybody
    // below.
    const isLast = index === targets.length - 1;
    node.getComponent(UnionDungeonAwardItemCP)?.bindArgs(target, unions.checked, isLast);
  }
}

register({ UnionDungeonAwardView });
