import { Component, Label, register } from '../../../../engine';
import type { Item, SC11100 } from '../../../proto/ProtoMessages';
import { PlayerCP } from '../../common/components/PlayerCP';
import { DeckCards } from './DeckCards';

/** A place of the versus ranking. */
export class rankItem extends Component {
  private readonly rankNum = this.bind('rankNum', Label);
  private readonly player = this.bind('player', PlayerCP);
  private readonly plant = this.bind('plant', DeckCards);
  private readonly up = this.bind('up', Label);
  private readonly down = this.bind('down', Label);

  /** Place 0 is none. Without `first` no trophies are shown. */
  setDate({ index, chg_index, first, list, plants, ...who }: Standing): void {
    this.rankNum.text = index > 0 ? String(index) : '–';
    this.player.show({ ...who, face_id: list, ...(first !== undefined && { score: first }) });
    this.plant.show(plants);
    this.up.node.active = chg_index > 0;
    this.up.text = `▲${chg_index}`;
    this.down.node.active = chg_index < 0;
    this.down.text = `▼${-chg_index}`;
  }
}

type Place = Item<SC11100, 'roles'>;

interface Standing extends Pick<Place, 'index' | 'chg_index' | 'id' | 'name' | 'sex' | 'list'> {
  readonly first?: number;
  readonly lev?: number;
  readonly plants: readonly { readonly bids: number }[];
}

register({ rankItem });
