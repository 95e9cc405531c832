/*
 * Draws the result of an upgrade or an evolution, told apart by whether the two ids in the
 * arguments are equal. The ids have to be stored before `start` runs, because it looks up both
 * rows and fills the whole view from them. Each changed attribute gets its own cell and an entry
 * in `growing`, the list that `update` works through every frame until the numbers have reached
 * their new amounts. Closing the view sends the event to which an open PlantTipView responds with
 * its flying icons.
 */
import { Label, type Node, ProgressBar, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { playSoundEffects } from '../../../core/playSoundEffects';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { copyCell } from '../../../ui/copyCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { progressOf, showProgress } from './LevelProgress';
import { PlantEvent } from './PlantEvent';
import { PlantItem } from './PlantItem';
import { PlantModel } from './PlantModel';
import { signed } from './PlantTipAttrItem';
import { type Attribute, attributesOf, gainOf, type Level } from './plantAttributes';

interface PlantUpgradeArgs {
  /** The previous level. */
  readonly bid: number;
  /** The new level; the same as `bid` after an evolution. */
  readonly new_bid: number;
}

declare module '../../../ui/UIID' {
  interface ViewArgs {
    [UIID.UIPlantUpgrade]: PlantUpgradeArgs;
  }
}

const CARD_SCALE = 1.3;
/** For this many seconds, a second tap on the button below doesn't close the view. */
const UNTOUCHED = 0.5;
/** The values are shown for a moment before they grow. */
const GROWTH = { after: 0.6, seconds: 0.6 };

/** Celebrates a plant's new level or its evolution, and shows what has improved. */
export class PlantUpgradeView extends BaseView {
  private readonly dim = this.bind('dim');
  private readonly headline = this.bind('headline', Label);
  private readonly itemNode = this.bind('itemNode');
  private readonly desc = this.bind('desc', Label);
  private readonly expBar = this.bind('expBar', ProgressBar);
  private readonly arrow = this.bind('arrow', Sprite);
  private readonly progress = this.bind('progress', Label);
  /** Copied for each attribute that has changed. */
  private readonly attr = this.bind('attr');
  private args: PlantUpgradeArgs = { bid: 0, new_bid: 0 };
  /** The changed values, until they have grown to their new amounts. */
  private growing: { value: Node | null; from: Attribute; gain: number }[] = [];
  private time = 0;

  override init(args: PlantUpgradeArgs): void {
    this.args = args;
  }

  /** By now the collection has the new level. */
  override start(): void {
    const { bid, new_bid } = this.args;
    const hasEvolved = bid === new_bid;
    const before = EDataUtil.getPlantEData(bid);
    // An evolution names the plant's first level, whatever its current one.
    const now = EDataUtil.getPlantEData(
      hasEvolved ? (PlantModel.getPlant(bid)?.bid ?? bid) : new_bid,
    );
    // Scheduled before the check for missing rows, so that the view can be closed even when there
    // is nothing to show.
    this.scheduleOnce(() => this.dim.onTouch('end', this.close, this), UNTOUCHED);
    playSoundEffects('cardUpgrade');
    if (!before || !now) return;
    this.headline.text = hasEvolved
      ? gameUtil.getI18nString(langEnum.UI_PLANT_TIPS_IS_EVO)
      : gameUtil.getI18nString(langEnum.UI_PLANT_LEV2, now.lev);
    this.desc.text = gameUtil.getI18nConfigString(now.name) ?? '';
    const card = PlantItem.create(this.itemNode);
    card.node.scale = CARD_SCALE;
    const isEvolved = PlantModel.isEvolved(now.bid);
    card.bindArgs({ bid, evolved: isEvolved });
    this.showCards(now);
    // After an evolution, both sides use the same level and differ only in form. After an upgrade,
    // both use the plant's present form, so the difference comes from the level alone.
    const former = hasEvolved ? attributesOf(now, false) : attributesOf(before, isEvolved);
    this.showChanges(former, attributesOf(now, isEvolved));
  }

  override update(dt: number): void {
    if (this.growing.length === 0) return;
    this.time += dt;
    // The share stays 0 during the pause and then rises evenly to 1. At 0.9 seconds it is (0.9 -
    // 0.6) / 0.6 = 0.5, so an amount of 100 with a gain of 30 reads 115.
    const share = Math.min(Math.max((this.time - GROWTH.after) / GROWTH.seconds, 0), 1);
    for (const { value, from, gain } of this.growing) {
      const [code, amount] = from;
      // Computed from the starting amount each time, so rounding errors don't add up over the
      // frames.
      write(value, [code, Math.round(amount + gain * share)]);
    }
    // The final amounts have just been written; with an empty list, later frames return at once.
    if (share === 1) this.growing = [];
  }

  /**
   * The flying icons and the check for a new player level wait until this view is gone.
   */
  override onClose(): void {
    EventMgr.emit(PlantEvent.FlyExp);
    RoleModel.checkLvUp();
  }

  private showCards(row: Level): void {
    const progress = progressOf(row.bid);
    if (!progress) return;
    this.progress.text = progress.cards;
    showProgress(progress, this.expBar, this.arrow);
  }

  /**
   * Rows are sorted by attribute code, in a copy because the list is readonly. A gain of 0 gets no
   * row, which also leaves out the texts from code 2000 on. A negative gain does get one, and its
   * number then counts down.
   */
  private showChanges(former: readonly Attribute[], reached: Attribute[]): void {
    for (const attribute of former.toSorted(([a], [b]) => a - b)) {
      const gain = gainOf(attribute, reached);
      if (!gain) continue;
      const cell = copyCell(this.attr);
      fill(cell, attribute, gain);
      this.growing.push({ value: cell.find('pre'), from: attribute, gain });
    }
  }
}

const write = (value: Node | null, attribute: Attribute) =>
  UIUtil.setText(value, EDataUtil.attr2Str(attribute)?.[1] ?? '');

/**
 * Starts the cell at the former amount with the full difference beside it; only the `pre` number
 * changes afterwards.
 */
function fill(cell: Node, attribute: Attribute, gain: number): void {
  const [code] = attribute;
  const icon = cell.find('icon')?.getComponent(Sprite);
  if (icon) EDataUtil.setAttrSpriteFrame(icon, code);
  UIUtil.setText(cell.find('name'), EDataUtil.getAttrName(code) ?? '');
  write(cell.find('pre'), attribute);
  UIUtil.setText(cell.find('delta'), signed([code, gain]));
}

register({ PlantUpgradeView });
