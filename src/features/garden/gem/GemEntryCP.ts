import { Component, Label, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { ModLockCP } from '../../common/components/ModLockCP';
import { RedPoint } from '../../common/components/RedPoint';
import { ModModel } from '../../common/unlocks/ModModel';
import { GemEvent } from './GemEvent';
import { GemModel } from './GemModel';

/** Leads from the plant page to the gems, once they are open. */
export class GemEntryCP extends Component {
  private readonly level = this.bind('level', Label);

  override start(): void {
    this.node.active = ModModel.isOpen(CliModIndex.STAR);
    ModLockCP.create(this.node, CliModIndex.STAR);
    RedPoint.createByMod(CliModIndex.STAR, this.node);
    EventMgr.on(GemEvent.UPDATE_GEM, this.updateLevel, this);
    this.updateLevel();
  }

  open(): void {
    uiManager.open(UIID.UIGemMain);
  }

  private updateLevel(): void {
    this.level.text = GemModel.gemList?.total_lv ?? '0';
  }
}

register({ GemEntryCP });
