/*
 * Shows one suggestion with an icon and a text, and takes the player to the matching feature on a
 * tap. The two create methods differ only in the prefab; initInfo then supplies the table row, and
 * skip reads it when the touch ends. The jump itself is left to JumpModel.
 */
import { Component, Label, type Node, register, Sprite } from '../../../engine';
import type { Row } from '../../dataEnum/tables';
import { MatchType } from '../../proto/ProtoVO';
import { makeCell } from '../../ui/makeCell';
import { UIID } from '../../ui/UIID';
import { UITouchListener } from '../../ui/UITouchListener';
import { uiManager } from '../../ui/uiManager';
import { EDataUtil } from '../../util/EDataUtil';
import { gameUtil } from '../../util/gameUtil';
import { JumpModel } from '../jump/JumpModel';
import { leaveBattle } from './leaveBattle';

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
    const { data } = this;
    // Keeps the row of the moment of the tap, even if initInfo replaces it before the jump runs.
    // Without a row the jump does nothing.
    const jump = () => data && JumpModel.jumpToBid(data.uiId);
    // With the main view open the jump runs at once. Otherwise it is handed to leaveBattle as a
    // callback.
    if (uiManager.isOpen(UIID.UIMain)) jump();
    else leaveBattle(jump, MatchType.BATTLE_TYPE_AGAINST);
  }
}

register({ StrengThenItemCP });
