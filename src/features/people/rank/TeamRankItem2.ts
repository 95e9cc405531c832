import { Component, register } from '../../../../engine';
import type { Item, SC11101 } from '../../../proto/ProtoMessages';
import { PlayerCP } from '../../common/components/PlayerCP';
import { DeckCards } from './DeckCards';

export type Member = Item<SC11101, 'roles'>['sub_roles'][number];

/** One of a team. */
export class TeamRankItem2 extends Component {
  private readonly player = this.bind('player', PlayerCP);
  private readonly plantNode = this.bind('plantNode', DeckCards);

  setDate({ list, plants, ...who }: Member): void {
    this.player.show({ ...who, face_id: list });
    this.plantNode.show(plants);
  }
}

register({ TeamRankItem2 });
