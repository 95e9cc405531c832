/*
 * Fills in the quality and description of one plant from the data tables, looking both texts up by
 * key.
 */
import { Component, Label, register } from '../../../../engine';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';

/**
 * A missing key or translation gives an empty text, so labels never show "undefined".
 */
const textOf = (key: string | undefined) => gameUtil.getI18nConfigString(key ?? '') ?? '';

/** Introduces a plant that the player has never had. */
export class NewPlant extends Component {
  private readonly quality = this.bind('quality/label', Label);
  private readonly desc = this.bind('desc', Label);

  show(bid: number): void {
    const plant = EDataUtil.getPlantEData(bid);
    const quality = EDataUtil.getQualityEData(plant?.quality ?? 1);
    this.quality.text = textOf(quality?.name);
    // Without quality data the label keeps its present colour.
    if (quality) this.quality.node.color = quality.color;
    this.desc.text = textOf(plant?.desc);
  }
}

register({ NewPlant });
