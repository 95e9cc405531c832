/*
 * Shows one of the two rankings at a time, chosen by the toggles, with the matching own row below.
 * `start` requests both rankings and draws what the models already hold; the update event then
 * redraws. `updateView` sets the row count of the visible list, and the render handlers fill its
 * rows from the same models. The own row is built separately in `setInfoItem`, so it can appear
 * even when the player or union is not in the ranking.
 */
import { Label, type Node, register, Toggle } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { ListView2 } from '../../../ui/lists/ListView2';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { RankController } from '../../people/rank/RankController';
import { RankModel } from '../../people/rank/RankModel';
import { UnionModel } from '../../people/union/UnionModel';
import { UnionDungeonController } from './UnionDungeonController';
import { UnionDungeonEvent } from './UnionDungeonEvent';
import { UnionDungeonModel } from './UnionDungeonModel';
import { UnionDungeonRankItemPCP } from './UnionDungeonRankItemPCP';
import { UnionDungeonRankItemUCP } from './UnionDungeonRankItemUCP';

/** The dungeon's two rankings, for unions and players, with the player's own place below. */
export class UnionDungeonRankView extends BaseView {
  private readonly toggles = [this.bind('unions', Toggle), this.bind('players', Toggle)];
  /**
   * In the toggles, lists and headings alike, index 0 is for unions and 1 for players;
   * `updateView` relies on this order.
   */
  private readonly lists = [this.bind('listView0', ListView2), this.bind('listView1', ListView2)];
  private readonly headings = [this.bind('headings0'), this.bind('headings1')];
  private readonly desc = this.bind('desc', Label);
  private readonly _unionItem = this.bind('myInfo/union', UnionDungeonRankItemUCP);
  private readonly _personItem = this.bind('myInfo/person', UnionDungeonRankItemPCP);

  override start(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_DUNGEON_RANKS));
    this.root?.showLightBG(false);
    // Registered before the requests, so that no reply can arrive unheard.
    EventMgr.on(UnionDungeonEvent.UNION_DUNGEON_RANK_UPDATE, this.updateView, this);
    RankController.send11104();
    UnionDungeonController.send15726();
    // Draws the rankings held from before, or empty lists, until the replies come.
    this.updateView();
  }

  updateView(): void {
    const unions = RankModel.unionDungRankU?.roles ?? [];
    const players = UnionModel.unionDungRankP?.roles ?? [];
    // The first toggle alone decides; the players' ranking shows whenever it is off.
    const [areUnions = true] = this.toggles.map(({ checked }) => checked);
    for (const [i, list] of this.lists.entries()) {
      list.node.active = (i === 0) === areUnions;
      // The hidden list keeps its old count until a call that shows it.
      if (list.node.active) list.count = [unions, players][i]?.length ?? 0;
    }
    for (const [i, heading] of this.headings.entries()) heading.active = (i === 0) === areUnions;
    this.setInfoItem(areUnions);
  }

  /** Rows are numbered from 1. */
  renderHandler0(node: Node, index: number): void {
    const { my_index = 0, roles = [] } = RankModel.unionDungRankU ?? {};
    // Row 1 shows `roles[0]`. A row beyond the end, left over from a longer ranking, is hidden by
    // the next line.
    const role = roles[index - 1];
    node.active = !!role;
    // An unranked union has `my_index` 0, which matches no row as long as places start at 1.
    if (role) node.getComponent(UnionDungeonRankItemUCP)?.initData(role, role.index === my_index);
  }

  renderHandler1(node: Node, index: number): void {
    const role = UnionModel.unionDungRankP?.roles[index - 1];
    node.active = !!role;
    if (role) node.getComponent(UnionDungeonRankItemPCP)?.initData(role);
  }

  private setInfoItem(areUnions: boolean): void {
    const { ownUnion } = UnionDungeonModel;
    // A player without a union has no own row here, but the description below still changes with
    // the toggle.
    this._unionItem.node.active = areUnions && !!ownUnion;
    this._personItem.node.active = !areUnions;
    const key = areUnions
      ? langEnum.UI_UNION_DUNGEON_MY_UNION
      : langEnum.UI_UNION_DUNGEON_PERSON_DESC;
    this.desc.text = gameUtil.getI18nString(key) ?? '';
    if (areUnions) {
      if (ownUnion) this._unionItem.initData(ownUnion, true);
      return;
    }
    const { index = 0, dung_score = 0 } = UnionModel.unionDungRankP ?? {};
    const { id, name, sex, danLev, headAdorn, asset } = RoleModel;
    // Turns pairs into the objects that the ranking's rows carry: `[2, 15]` becomes `{ type1: 2,
    // adorn_id: 15 }`. Without adornments the list is empty.
    const list = [...(headAdorn ?? [])].map(([type1, adorn_id]) => ({ type1, adorn_id }));
    // Taken from `RoleModel`, since an unranked player need not be among the ranking's rows. Place
    // and points come from the reply; before it arrives both are 0, and the row shows a dash.
    const who = { id, name, sex, lev: danLev ?? 1, score: asset.score, list };
    this._personItem.initData({ ...who, index, dung_score });
  }
}

register({ UnionDungeonRankView });
