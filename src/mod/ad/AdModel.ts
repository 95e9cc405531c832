import { BaseModel } from '../../core/BaseModel';
import { langEnum } from '../../dataEnum/LangEnum';
import { gameUtil } from '../../util/gameUtil';
import { AdType } from './AdEnum';

type Label = () => string | undefined;

class Model extends BaseModel {
  /** The ad unit whose video was asked for and isn't shown yet. */
  adId: string | null = null;
  /** Server time, as 64-bit text. */
  teamTime: string | null = null;
  /** Server time from which a fight video may be offered. */
  figthtCD = 0;
  /** The place that the next reward display offers for more; the display takes and clears it. */
  extraADType: AdType | null = null;
  /** What the `UnionBuild` video builds. */
  unionBuildId: number | null = null;

  private readonly labels = new Map<AdType, Label>([
    [AdType.AdventureExt, () => gameUtil.getI18nString(langEnum.UI_EXPEDITION_DESC01)],
  ]);

  clearData(): void {
    this.teamTime = null;
    this.adId = null;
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
    return label ?? gameUtil.getI18nString(langEnum.UI_EXT_REWARD) ?? '';
  }
}

export const AdModel = new Model();
