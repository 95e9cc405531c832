/*
 * Shows one team member by splitting the server's entry between a player portrait, a level label,
 * a small deck and a progress bar.
 */
import { Component, Label, type Node, ProgressBar, register } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { Item, SC11101 } from '../../../proto/ProtoMessages';
import { makeCell } from '../../../ui/makeCell';
import { gameUtil } from '../../../util/gameUtil';
import { share } from '../../../util/share';
import { RoleModel } from '../../account/role/RoleModel';
import { PlayerCP } from '../../common/components/PlayerCP';
import { DeckCards } from './DeckCards';

export type Member = Item<SC11101, 'roles'>['sub_roles'][number];

/** A member of a team. */
export class TeamRankItem2 extends Component {
  private readonly player = this.bind('player', PlayerCP);
  private readonly levLabel = this.bind('levLabel', Label);
  /** The progress towards the next tier. */
  private readonly bar = this.bind('player/bar', ProgressBar);
  private readonly plantNode = this.bind('plantNode', DeckCards);

  static create(parent?: Node | null): TeamRankItem2 {
    return makeCell(TeamRankItem2, 'ui/prefabs/rank/TeamRankItem2', parent);
  }

  setDate({ list, lv, plants, ...who }: Member): void {
    this.levLabel.text = gameUtil.getI18nString(langEnum.UI_LEV_FORMAT, lv);
    // PlayerCP expects the entry's list under the name face_id. The rest, including the score,
    // passes through unchanged.
    this.player.show({ ...who, face_id: list });
    this.plantNode.show(plants);
    // The bar is measured from 0 to the upper end of the tier, unlike rankItem, which starts at
    // the tier's lower end. For a tier from 100 to 200, the range here is 0 to 200.
    this.bar.progress = share(who.score, 0, RoleModel.getScoreArr(who.score)[1]);
  }
}

register({ TeamRankItem2 });
