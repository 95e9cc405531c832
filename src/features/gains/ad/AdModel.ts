import { clock } from '../../../../engine';
import { BaseModel } from '../../../core/BaseModel';
import { langEnum } from '../../../dataEnum/LangEnum';
import { gameUtil } from '../../../util/gameUtil';
import { AdType } from './AdEnum';

type Label = () => string | undefined;

/** Gains follow closely on the answer that offers more of them, and on each other. */
const OFFER_MS = 1000;
const TOGETHER_MS = 100;

class Model extends BaseModel {
  /** The ad unit of a requested video that isn't showing yet. */
  adId: string | null = null;
  /** Server time, as 64-bit text. */
  teamTime: string | null = null;
  /** Server time from which a fight video may be offered. */
  figthtCD = 0;
  /** The server time from which videos earn co-op entries again. */
  teamVideosFrom = 0;
  /** The building that the `UnionBuild` video pays for. */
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
   * The place whose video adds to the gains arriving now. A feature sets it after a successful
   * claim; the display of the gains makes the offer, see `AdOffer`.
   */
  get extraADType(): AdType | null {
    return clock.now < this.offerEnds ? this.offer : null;
  }

  set extraADType(place: AdType | null) {
    this.offer = place;
    this.offerEnds = clock.now + OFFER_MS;
  }

  /** Gains have arrived that aren't displayed. The offer doesn't apply to later ones. */
  endOffer(): void {
    this.offerEnds = Math.min(this.offerEnds, clock.now + TOGETHER_MS);
  }

  setTeamTime(time: string): void {
    this.teamTime = time;
  }

  /** For places with their own text on the reward display's button. */
  setLabel(place: AdType, label: Label): void {
    this.labels.set(place, label);
  }

  /** The text of the button with which a reward display offers this place. */
  getADLableString(place: AdType): string {
    const label = this.labels.get(place)?.();
    return label ?? gameUtil.getI18nString(langEnum.UI_EXT_REWARD);
  }
}

export const AdModel = new Model();
