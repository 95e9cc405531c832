import { Component, Label, register, Sprite } from '../../../../engine';
import type { Item, SC11100 } from '../../../proto/ProtoMessages';
import { PlayerCP } from '../../common/components/PlayerCP';
import { DeckCards } from './DeckCards';
import { showPlace } from './placeBadge';

/** A place of the versus ranking. */
export class rankItem extends Component {
  private readonly rankNum = this.bind('rankNum', Label);
  private readonly rankNumBg = this.bind('rankNumBg', Sprite);
  private readonly player = this.bind('player', PlayerCP);
  private readonly plant = this.bind('plant', DeckCards);
  private readonly up = this.bind('up', Label);
  private readonly down = this.bind('down', Label);

  setDate({ index, chg_index, first, list, plants, ...who }: Item<SC11100, 'roles'>): void {
    showPlace(index, this.rankNum, this.rankNumBg);
    this.player.show({ ...who, face_id: list, score: first });
    this.plant.show(plants);
    this.up.node.active = chg_index > 0;
    this.up.text = `▲${chg_index}`;
    this.down.node.active = chg_index < 0;
    this.down.text = `▼${-chg_index}`;
  }
}

register({ rankItem });
