/*
 * Shows one union of the ranking with its place, logo, name, member count and score. `setItem`
 * writes all of them from a single entry and stores nothing, so the same cell can be filled again
 * for another union.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import type { Item, SC11102 } from '../../../proto/ProtoMessages';
import { makeCell } from '../../../ui/makeCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { showPlace } from '../rank/placeBadge';
import { wordsOf } from './wordsOf';

/** A union in the ranking. */
export class UnionRankItemCP extends Component {
  private readonly rankNum = this.bind('rankNum', Label);
  private readonly rankIcon = this.bind('rankIcon', Sprite);
  private readonly logo = this.bind('logo', Sprite);
  private readonly unionName = this.bind('heading/unionName', Label);
  private readonly unionNum = this.bind('heading/unionNum', Label);
  private readonly assetNum = this.bind('score/assetNum', Label);

  static create(parent?: Node | null): UnionRankItemCP {
    return makeCell(UnionRankItemCP, 'ui/prefabs/union/UnionRankItem', parent);
  }

  setItem({ index, name, icon, cur_num, max_num, first }: Item<SC11102, 'roles'>): void {
    showPlace(index, this.rankNum, this.rankIcon);
    EDataUtil.setUnionIconSprite(this.logo, icon);
    // Only the name is passed on, as this row has no description.
    this.unionName.text = wordsOf({ name }).name;
    this.unionNum.text = gameUtil.punctuate(`（${cur_num}/${max_num}）`);
    // `first` is the figure shown as the score; the place comes from `index`.
    this.assetNum.text = gameUtil.grouped(first);
  }
}

register({ UnionRankItemCP });
