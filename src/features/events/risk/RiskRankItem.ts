/*
 * Writes one role of the ranking into a row. Each call of updateData overwrites what the row
 * showed before, so the same node can serve another player. The parts that the short form lacks
 * are looked up on each call and skipped when absent.
 */
import { Component, Label, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { Item, SC11103 } from '../../../proto/ProtoMessages';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';

/** A player's place in the adventure's ranking. The short form lacks the number and the tier. */
export class RiskRankItem extends Component {
  private readonly medals = this.bind('indexNodes').children;
  private readonly nameLabel = this.bind('nameLabel', Label);
  private readonly stageLabel = this.bind('stageLabel', Label);

  updateData({ index, name, first, second }: Item<SC11103, 'roles'>): void {
    this.nameLabel.text = name;
    this.stageLabel.text = gameUtil.getI18nString(langEnum.UI_RISK_RANK_LEVEL, first);
    // Medals stand in order of place. With three of them, place 2 lights the second alone, while
    // place 4 lights none and is written as a number.
    for (const [i, medal] of this.medals.entries()) medal.active = i + 1 === index;
    const place = this.node.child('rankLabel')?.getComponent(Label);
    if (place) place.text = index > this.medals.length ? String(index) : '';
    const tier = this.node.child('triopySprite')?.getComponent(Sprite);
    if (tier) EDataUtil.setLevSpriteFrame(tier, second);
  }
}

register({ RiskRankItem });
