import { clock } from '../../../../engine';
import { BaseModel } from '../../../core/BaseModel';
import { langEnum } from '../../../dataEnum/LangEnum';
import { gameUtil } from '../../../util/gameUtil';
import { AdType } from './AdEnum';

type Label = () => string | undefined;

/** Gains come right behind the answer that offers more of them, and close together. */
const OFFER_MS = 1000;
const TOGETHER_MS = 100;

class Model extends BaseModel {
  /** The ad unit whose video was asked for and isn't shown yet. */
  adId: string | null = null;
  /** Server time, as 64-bit text. */
  teamTime: string | null = null;
  /** Server time from which a fight video may be offered. */
  figthtCD = 0;
  /** Server time from which videos bring co-op entries again. */
  teamVideosFrom = 0;
  /** What the `UnionBuild` video builds. */
  unionBuildId: number | null = null;

  private offer: AdType | null = null;
  private offerEnds = 0;
  private readonly labels = new Map<AdType, Label>([
    [AdType.AdventureExt, () => gameUtil.getI18nString(langEnum.UI_EXPEDITION_DESC01)],
  ]);

  clearData(): void {
    this.teamTime = null;
    this.teamVideosFrom = 0;
    this.adId = null;
    this.extraADType = null;
  }

  /**
   * The place whose video brings more of the gains that come now. A feature sets it when a claim has
   * succeeded; the display of these gains makes the offer, see `AdOffer`.
   */
  get extraADType(): AdType | null {
    return clock.now < this.offerEnds ? this.offer : null;
  }

  set extraADType(place: AdType | null) {
    this.offer = place;
    this.offerEnds = clock.now + OFFER_MS;
  }

  /** Gains have come that no display shows. Later ones aren't those that the offer is about. */
  endOffer(): void {
    this.offerEnds = Math.min(this.offerEnds, clock.now + TOGETHER_MS);
  }

  setTeamTime(time: string): void {
    this.teamTime = time;
  }

  /** For a place whose reward displays offer more in words of its own. */
  setLabel(place: AdType, label: Label): void {
    this.labels.set(place, label);
  }

  /** Text of the button with which a reward display offers this place. */
  getADLableString(place: AdType): string {
    const label = this.labels.get(place)?.();
    return label ?? gameUtil.getI18nString(langEnum.UI_EXT_REWARD);
  }
}

export const AdModel = new Model();
