/*
 * Draws one versus place, both for list rows and for the player's own row in RankView. Optional
 * values decide what is visible: without a score the bar is hidden, and without a change none of
 * the three change marks appears.
 */
import { Component, Label, ProgressBar, register } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { Item, SC11100 } from '../../../proto/ProtoMessages';
import { gameUtil } from '../../../util/gameUtil';
import { share } from '../../../util/share';
import { RoleModel } from '../../account/role/RoleModel';
import { PlayerCP } from '../../common/components/PlayerCP';
import { DeckCards } from './DeckCards';

/** A place of the versus ranking. */
export class rankItem extends Component {
  private readonly rankNum = this.bind('rankNum', Label);
  private readonly player = this.bind('player', PlayerCP);
  private readonly levLabel = this.bind('levLabel', Label);
  /** The progress within the current tier. */
  private readonly bar = this.bind('player/bar', ProgressBar);
  private readonly plant = this.bind('plant', DeckCards);
  private readonly up = this.bind('up', Label);
  private readonly down = this.bind('down', Label);
  private readonly equal = this.bind('equal');

  /** Place 0 means unranked. Missing values aren't shown. */
  setDate({ index, chg_index, first, list, lv, plants, ...who }: Standing): void {
    this.rankNum.text = index > 0 ? String(index) : '–';
    // The score key is left out altogether when first is undefined, while a score of 0 is still
    // passed on and keeps its bar.
    this.player.show({ ...who, face_id: list, ...(first !== undefined && { score: first }) });
    this.levLabel.text = gameUtil.getI18nString(langEnum.UI_LEV_FORMAT, lv);
    this.plant.show(plants);
    this.bar.node.active = first !== undefined;
    const [from, to] = RoleModel.getScoreArr(first ?? 0);
    this.bar.progress = share(first ?? 0, from, to);
    this.showChange(chg_index);
  }

  /**
   * An undefined change becomes NaN, for which all three comparisons are false, so no mark shows.
   * A change of 2 gives "▲2", -3 gives "▼3", and 0 shows the equal mark.
   */
  private showChange(places = Number.NaN): void {
    this.up.node.active = places > 0;
    this.up.text = `▲${places}`;
    this.down.node.active = places < 0;
    this.down.text = `▼${-places}`;
    this.equal.active = places === 0;
  }
}

type Place = Item<SC11100, 'roles'>;

/**
 * What setDate needs from either source: a role of the versus ranking or the row RankView builds
 * for the player.
 */
interface Standing extends Pick<Place, 'index' | 'id' | 'lv' | 'name' | 'sex' | 'list'> {
  readonly chg_index?: number | undefined;
  readonly first?: number;
  readonly lev?: number;
  readonly plants: readonly { readonly bids: number; readonly evo?: number }[];
}

register({ rankItem });
