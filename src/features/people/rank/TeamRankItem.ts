/*
 * Fills a row of the co-op ranking: the place goes through showPlace, which gives a medal to
 * places 1 to 3 and a number to others, and each member goes to a TeamRankItem2.
 */
import { Component, Label, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { Item, SC11101 } from '../../../proto/ProtoMessages';
import { gameUtil } from '../../../util/gameUtil';
import { showPlace } from './placeBadge';
import { TeamRankItem2 } from './TeamRankItem2';

/** A team of the season, with its best round. */
export class TeamRankItem extends Component {
  private readonly rankNum = this.bind('rankNum', Label);
  private readonly rankNumBg = this.bind('rankNumBg', Sprite);
  private readonly round = this.bind('round', Label);
  private readonly items = [0, 1].map((i) => this.bind(`member${i}`, TeamRankItem2));

  setDate({ index, first, sub_roles }: Item<SC11101, 'roles'>): void {
    showPlace(index, this.rankNum, this.rankNumBg);
    this.round.text = gameUtil.getI18nString(langEnum.UI_ROUND_CNT, first);
    for (const [i, item] of this.items.entries()) {
      // The row has two member slots. A team with one member hides the second, and a third member
      // would not be shown.
      const member = sub_roles[i];
      item.node.active = !!member;
      if (member) item.setDate(member);
    }
  }
}

register({ TeamRankItem });
