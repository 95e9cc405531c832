/*
 * Fills one row of the players' ranking with the place, the player, their points and a background
 * that marks the player's own row. `UnionDungeonRankView` calls `initData` both for the rows of
 * its list and for the player's own row below it. The points and background are set on every call,
 * so a row can be given another player.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import type { Item, SC15726 } from '../../../proto/ProtoMessages';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { PlayerCP } from '../../common/components/PlayerCP';
import { showPlace } from '../../people/rank/placeBadge';

/** A player who has fought in the dungeon. */
export class UnionDungeonRankItemPCP extends Component {
  private readonly face = this.getComponent(Sprite);
  private readonly rankIcon = this.bind('rankIcon', Sprite);
  private readonly rankNum = this.bind('rankNum', Label);
  private readonly player = this.bind('player', PlayerCP);
  private readonly num = this.bind('num', Label);

  static create(parent?: Node | null): UnionDungeonRankItemPCP {
    return makeCell(
      UnionDungeonRankItemPCP,
      'ui/prefabs/unionDungeon/UnionDungeonRankItemP',
      parent,
    );
  }

  /** Without a place, the player isn't ranked. */
  initData({
    index,
    list,
    dung_score,
    ...who
  }: Omit<Item<SC15726, 'roles'>, 'career' | 'is_online'>): void {
    showPlace(index, this.rankNum, this.rankIcon);
    // Comes after `showPlace`, so that the dash replaces whatever that wrote for place 0.
    if (index === 0) this.rankNum.text = '-';
    // `PlayerCP` takes the adornments as `face_id`, so `list` is renamed on the way.
    this.player.show({ ...who, face_id: list });
    this.num.text = gameUtil.grouped(dung_score);
    const isOwn = who.id === RoleModel.id;
    EDataUtil.setSpriteFrame(this.face, `ui/atlas/dungeon/${isOwn ? 'rowOwn' : 'row'}`);
  }
}

register({ UnionDungeonRankItemPCP });
