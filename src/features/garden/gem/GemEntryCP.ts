/*
 * Shows the total gem level on an entry and opens the gem window from it. At the start it adds the
 * lock and the red point for the feature, then draws the level and redraws it on each gem event.
 */
import { Component, Label, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { ModLockCP } from '../../common/components/ModLockCP';
import { RedPoint } from '../../common/components/RedPoint';
import { ModLockURL } from '../../common/unlocks/ModEnum';
import { GemEvent } from './GemEvent';
import { GemModel } from './GemModel';

/** Leads from the plant page to the gems. */
export class GemEntryCP extends Component {
  private readonly level = this.bind('level', Label);

  override start(): void {
    // While locked, there is no level to show.
    const name = gameUtil.getI18nString(langEnum.UI_GEM_DESC2);
    // The callback writes the feature's name on the lock's own node, so the entry stays
    // recognisable while locked.
    ModLockCP.create(this.node, CliModIndex.STAR, ModLockURL.PanelTab, ({ node }) =>
      UIUtil.setText(node.child('name'), name),
    );
    RedPoint.createByMod(CliModIndex.STAR, this.node);
    EventMgr.on(GemEvent.UPDATE_GEM, this.updateLevel, this);
    this.updateLevel();
  }

  open(): void {
    uiManager.open(UIID.UIGemMain);
  }

  private updateLevel(): void {
    // Shows 0 as long as the model holds no gem list, for instance before the first reply.
    this.level.text = GemModel.gemList?.total_lv ?? '0';
  }
}

register({ GemEntryCP });
