import { log, type ProgressBar, type Sprite, stopTweens, tween } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { PlantModel } from './PlantModel';

/** The arrow's resting height. */
const ARROW_Y = -16;

/** How far an owned plant is from its next level. */
export interface LevelProgress {
  readonly level: string;
  /** The cards that it has and needs. */
  readonly cards: string;
  /** 1 when there are enough, or no level is left. */
  readonly share: number;
  /** The plant can level up now. */
  readonly isReady: boolean;
}

/** Takes the id of any level. Undefined for a plant that isn't owned. */
export function progressOf(bid: number): LevelProgress | undefined {
  const row = EDataUtil.getPlantEData(bid);
  const owned = row && PlantModel.getPlant(row.group);
  if (!owned) {
    log.error(`plant group(${row?.group}) data is null`);
    return undefined;
  }
  const next = row.next_bid ? EDataUtil.getPlantEData(row.next_bid) : undefined;
  const { UI_PLANT_LEV2, UI_PLANT_UP_PROGRESS } = langEnum;
  return {
    level: gameUtil.getI18nString(UI_PLANT_LEV2, row.lev),
    cards: next ? gameUtil.getI18nString(UI_PLANT_UP_PROGRESS, owned.num, next.up_lev_card) : 'Max',
    share: next ? owned.num / next.up_lev_card : 1,
    isReady: PlantModel.canUpgrade(row),
  };
}

/** A green bar and a jumping arrow show that the plant can level up. */
export function showProgress({ share, isReady }: LevelProgress, bar: ProgressBar, arrow: Sprite) {
  bar.progress = share;
  if (bar.bar) PlantModel.setSpriteFrame(bar.bar, `bar_fill${isReady ? 2 : 1}`);
  PlantModel.setSpriteFrame(arrow, 'arrow2');
  arrow.node.active = isReady;
  bounce(arrow, isReady);
}

function bounce({ node }: Sprite, on: boolean): void {
  stopTweens(node);
  node.y = ARROW_Y;
  node.setScale(1, 1);
  if (!on) return;
  const jump = tween(node)
    .parallel(
      tween(node).by(0.1, { y: -1 }).by(0.1, { y: 4 }),
      tween(node).to(0.1, { scaleY: 0.8 }).to(0.3, { scaleY: 1 }),
      tween(node).to(0.1, { scaleX: 1 }).to(0.3, { scaleX: 0.8 }),
    )
    .by(0.2, { y: -3 });
  tween(node).repeat(jump).start();
}
