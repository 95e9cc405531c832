/*
 * Fills a reward row from its table entry, writing the range of places into the title and passing
 * the reward to RewardRow.
 */
import { Component, Label, register } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { Row } from '../../../dataEnum/tables';
import { gameUtil } from '../../../util/gameUtil';
import { RewardRow } from '../../common/components/RewardRow';

/** The season's reward for the teams in a range of places. */
export class RankRewardItemCP extends Component {
  private readonly titleLabel = this.bind('titleLabel', Label);
  private readonly layout = this.bind('layout', RewardRow);

  setDate({ id, rank: [first, last], reward }: Row<'RankEData', 'RankRankRewardEData'>): void {
    const title = gameUtil.getI18nString(langEnum.UI_TEAMDESC, id, first, last);
    // "1-1" is a single place.
    this.titleLabel.text = first === last ? title.replace(/(\d+)[-~]\1/, '$1') : title;
    this.layout.show(reward);
  }
}

register({ RankRewardItemCP });
