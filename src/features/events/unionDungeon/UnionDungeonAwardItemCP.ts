/*
 * Fills one row of the reward list with a title for the places it covers and the items they earn.
 */
import { Component, Label, register } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { Row } from '../../../dataEnum/tables';
import { gameUtil } from '../../../util/gameUtil';
import { RewardRow } from '../../common/components/RewardRow';

/**
 * In each pair, the first text is for a single place and the second for a range.
 */
const keys = {
  union: [langEnum.UI_UNION_DUNGEON_RANK2, langEnum.UI_UNION_DUNGEON_RANK3],
  person: [langEnum.UI_UNION_DUNGEON_RANK4, langEnum.UI_UNION_DUNGEON_RANK5],
} as const;

/** The reward for a range of places in the dungeon's ranking. */
export class UnionDungeonAwardItemCP extends Component {
  private readonly title = this.bind('title', Label);
  private readonly items = this.bind('items', RewardRow);

  /** @param isLast also applies to everybody further down */
  bindArgs(
    { rank_range, items }: Row<'UnionEData', 'UnionDungRewardEData'>,
    isUnion = false,
    isLast = false,
  ): void {
    const [one, several] = keys[isUnion ? 'union' : 'person'];
    // Being last outweighs the range: [4, 10] reads as a range in the middle of the list, but as
    // "from 4 on" in the last row. [1] uses the text for a single place.
    const key = isLast ? langEnum.UI_UNION_DUNGEON_FROM : rank_range.length > 1 ? several : one;
    this.title.text = gameUtil.getI18nString(key, ...rank_range) ?? '';
    // Each item is a triple whose middle value isn't shown: [5, 1, 20] becomes [5, 20].
    this.items.show(items.map(([item, , count]) => [item, count] as const));
  }
}

register({ UnionDungeonAwardItemCP });
