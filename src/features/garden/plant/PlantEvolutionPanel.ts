/*
 * Draws one plant's evolution requirements and turns its button into one of three things: greyed
 * out, a way to more stones, or the evolve request. Calling `show` computes everything from the
 * row, and a later tap relies on what was stored then. The component listens to no events, so its
 * owner has to call `show` again when the level or the stones change.
 */
import { Component, Label, ProgressBar, register, Sprite } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import type { Row } from '../../../dataEnum/tables';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { ModModel } from '../../common/unlocks/ModModel';
import { tellWhenOpen } from '../../common/unlocks/tellWhenOpen';
import { JumpModel } from '../../main/jump/JumpModel';
import { FossilController } from '../fossil/FossilController';
import { FossilModel } from '../fossil/FossilModel';

/** The jump to the evolution chests. */
const CHESTS_JUMP = 28;

/** Shown below an owned plant: the stone it needs to evolve, and the level from which it can. */
export class PlantEvolutionPanel extends Component {
  private readonly fossilSprite = this.bind('fossilSprite', Sprite);
  private readonly evolveDescLabel = this.bind('evolveDescLabel', Label);
  private readonly progressBarNode = this.bind('progressBarNode', ProgressBar);
  private readonly progressBarLabel = this.bind('progressBarLabel', Label);
  private readonly evolveLevelLabel = this.bind('evolveLevelLabel', Label);
  private readonly upBtn = this.bind('upBtn');
  private readonly upLabel = this.bind('upBtn/label', Label);
  private readonly ready = this.bind('upBtn/ready');
  private bid = 0;
  private isMet = false;

  /**
   * Read back from the bar, so `showStones` must have run first. With 15 of 20 stones the progress
   * is 0.75 and this is false; with 20 of 20 it is 1 and this is true.
   */
  private get hasStones(): boolean {
    return this.progressBarNode.progress >= 1;
  }

  show(row: Row<'PlantSubEData', 'PlantEData'>): void {
    this.bid = row.bid;
    this.showStones(row.evo_stone[0] ?? [0, 0]);
    // Without a condition the required level is 0, which any level from 0 up meets.
    const [type, level] = row.evo_cond[0] ?? ['lev', 0];
    this.isMet = row.lev >= level;
    this.evolveLevelLabel.text = this.isMet
      ? gameUtil.getI18nString(langEnum.UI_PLANT_TIPS_UP_TIPS)
      : (gameUtil.getI18nString(`ui_plant_tip_up_tips_${type}`, level) ?? '');
    // The level counts first: below it the button keeps the evolve text but is grey, whatever the
    // stones. At the level, missing stones change the text to the one for going elsewhere.
    const leads = this.isMet && !this.hasStones;
    this.upLabel.text = gameUtil.getI18nString(
      leads ? langEnum.UI_GO_TO : langEnum.UI_PLANT_TIPS_EVO_UP,
    );
    UIUtil.setGreys(this.upBtn, !this.isMet);
    this.ready.active = this.isMet && this.hasStones;
  }

  /** Without enough stones, leads to the chests that hold them. */
  clickUpBtn(): void {
    if (!this.isMet) return;
    if (this.hasStones) FossilController.send15900(this.bid);
    else if (ModModel.isOpen(CliModIndex.EDU_FOSSIL)) JumpModel.jumpToBid(CHESTS_JUMP);
    else tellWhenOpen(CliModIndex.EDU_FOSSIL);
  }

  private showStones([stone, needed]: readonly [number, number]): void {
    const owned = FossilModel.getFossilByBid(stone);
    EDataUtil.setItemSpriteFrame(this.fossilSprite, stone);
    this.evolveDescLabel.text = EDataUtil.getItemName(stone) ?? '';
    // The lower limit of 1 prevents a division by zero when no stones are needed.
    this.progressBarNode.progress = owned / Math.max(needed, 1);
    this.progressBarLabel.text = `${owned}/${needed}`;
  }
}

register({ PlantEvolutionPanel });
