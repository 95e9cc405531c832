/*
 * Builds the main gem window: the total level, the button for gifts, and a row for each source of
 * fragments the player can reach. The sources are set up once in start, while the total level
 * follows UPDATE_GEM.
 */
import { Label, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { copyCell } from '../../../ui/copyCell';
import { UIID } from '../../../ui/UIID';
import { UITouchListener } from '../../../ui/UITouchListener';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { JumpModel } from '../../main/jump/JumpModel';
import { GemEvent } from './GemEvent';
import { GemModel } from './GemModel';

/** All gems: their total level, where fragments come from, and the slots. */
export class MainGemView extends BaseView {
  private readonly levelLabel = this.bind('levelLabel', Label);
  private readonly giftBtn = this.bind('giftBtn');
  private readonly sources = this.bind('sources');
  private readonly skipNode = this.bind('skipNode');

  override start(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_GEM_DESC2));
    EventMgr.on(GemEvent.UPDATE_GEM, this.updateInfo, this);
    this.giftBtn.active = uiManager.canOpen(UIID.UIStarGift);
    this.showSources();
    // The data may have arrived before the window opened, so the level is drawn without waiting
    // for an event.
    this.updateInfo();
    // Runs after the source rows exist, so that the layouts take them into account.
    UIUtil.doLayouts(this.node);
    this.root?.resize();
  }

  updateInfo(): void {
    // Until the server has sent the gems, the total level reads 0.
    this.levelLabel.text = GemModel.gemList?.total_lv ?? '0';
  }

  openInfo(): void {
    uiManager.open(UIID.UIGemInfoTips);
  }

  giftBtnEvent(): void {
    uiManager.open(UIID.UIStarGift);
  }

  /** Shows the sources open to the player. */
  private showSources(): void {
    const ways = Object.values(EDataUtil.getGemJumpEdata() ?? {}).filter(({ jumpID }) =>
      JumpModel.canJump(jumpID),
    );
    for (const { desc, jumpID } of ways) {
      // The node serves as the template for the rows. Calling this method twice would add the rows
      // twice, as earlier copies are not removed.
      const way = copyCell(this.skipNode);
      UIUtil.setText(way, gameUtil.getI18nConfigString(desc) ?? '');
      UITouchListener.get(way).on('end', () => JumpModel.jumpToBid(jumpID), this);
    }
    // The template is not a source itself, so it is hidden once the copies are made. With no
    // source open, the whole section goes.
    this.skipNode.active = false;
    this.sources.active = ways.length > 0;
  }
}

register({ MainGemView });
