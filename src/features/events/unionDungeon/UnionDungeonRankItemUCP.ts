/*
 * Fills one row for a union, both in the full ranking and among the neighbouring places of
 * `UnionDungeonView`. `initData` sets the place, name, points and reward; `showGap` then adds or
 * removes the second line under the name.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { Item, SC11104 } from '../../../proto/ProtoMessages';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { showPlace } from '../../people/rank/placeBadge';
import { wordsOf } from '../../people/union/wordsOf';
import { rewardAt } from './dungeonRewards';

/** The height of the name when there is a second line. */
const NAME_ABOVE = 14;

/** A union in the dungeon's ranking. */
export class UnionDungeonRankItemUCP extends Component {
  private readonly face = this.getComponent(Sprite);
  private readonly icon = this.bind('icon', Sprite);
  private readonly rankIcon = this.bind('rankIcon', Sprite);
  private readonly rankNum = this.bind('rankNum', Label);
  private readonly unionName = this.bind('unionName', Label);
  private readonly num = this.bind('num', Label);
  private readonly gap = this.bind('gap', Label);
  private readonly coins = this.bind('coins', Label);

  static create(parent?: Node | null): UnionDungeonRankItemUCP {
    return makeCell(
      UnionDungeonRankItemUCP,
      'ui/prefabs/unionDungeon/UnionDungeonRankItemU',
      parent,
    );
  }

  /** Without a place, the union isn't ranked. */
  initData({ index, name, first, icon }: Item<SC11104, 'roles'>, isOwn = false): void {
    showPlace(index, this.rankNum, this.rankIcon);
    if (index === 0) this.rankNum.text = '-';
    this.unionName.text = wordsOf({ name }).name;
    EDataUtil.setUnionIconSprite(this.icon, icon);
    // A union without points shows the words for being unranked instead of a 0.
    this.num.text =
      first > 0 ? gameUtil.grouped(first) : gameUtil.getI18nString(langEnum.UI_RANK_NOT_IN);
    // `rewardAt` takes the first row whose range ends at or beyond the place, so place 0 would
    // match the top reward. The largest integer leads to the last row instead.
    const [, count] = rewardAt(
      EDataUtil.getUnionDungAwardEData(),
      index || Number.MAX_SAFE_INTEGER,
    );
    // An unranked union earns nothing, so the count found for it is replaced by 0.
    this.coins.text = String(index ? count : 0);
    if (this.face)
      EDataUtil.setSpriteFrame(this.face, `ui/atlas/dungeon/${isOwn ? 'rowOwn' : 'row'}`);
  }

  /** Shows how many points the place needs; nothing hides it. */
  showGap(points?: number, place?: number): void {
    // Tested against undefined rather than for truth, so that a 0 would still be shown.
    const isShown = points !== undefined && place !== undefined;
    this.gap.node.active = isShown;
    // Set in both cases, because the same row may have held a raised name before.
    this.unionName.node.y = isShown ? NAME_ABOVE : 0;
    if (isShown) {
      this.gap.text = gameUtil.getI18nString(langEnum.UI_DUNGEON_GAP, points, place);
    }
  }
}

register({ UnionDungeonRankItemUCP });
