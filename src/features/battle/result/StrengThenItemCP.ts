/*
 * Shows one row of the StrengThenEData table as an icon and a text, and jumps to the place named
 * by the row's uiId when it is tapped. The owner creates a cell with one of the two factories,
 * which differ only in their prefab, and then passes a row to initInfo. The tap uses the row
 * stored there.
 */
import { Component, Label, type Node, register, Sprite } from '../../../../engine';
import type { Row } from '../../../dataEnum/tables';
import { makeCell } from '../../../ui/makeCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { JumpModel } from '../../main/jump/JumpModel';

/** A way to get stronger. A tap leads there. */
export class StrengThenItemCP extends Component {
  private readonly icon = this.bind('icon', Sprite);
  private readonly decs = this.bind('decs', Label);
  data: Row<'StrengThenEData', 'StrengThenEData'> | null = null;

  static create(parent: Node): StrengThenItemCP {
    return makeCell(StrengThenItemCP, 'ui/prefabs/result/StrengThenItem', parent);
  }

  /** For the window of an evolution chest. */
  static create1(parent: Node): StrengThenItemCP {
    return makeCell(StrengThenItemCP, 'ui/prefabs/fossil/FossolSkipItem', parent);
  }

  override start(): void {
    UITouchListener.get(this.node).on('end', this.skip, this);
  }

  initInfo(data: Row<'StrengThenEData', 'StrengThenEData'>): void {
    this.data = data;
    EDataUtil.setStrengThenSprite(this.icon, data.icon);
    this.decs.text = gameUtil.getI18nConfigString(data.decs) ?? '';
  }

  skip(): void {
    // Until initInfo has stored a row, a tap does nothing.
    if (this.data) JumpModel.jumpToBid(this.data.uiId);
  }
}

register({ StrengThenItemCP });
