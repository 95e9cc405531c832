import { BaseModel } from '../../../core/BaseModel';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { MainMenuID } from '../../main/main/MainEnum';

/** Their locks spring off on the fight page, before the player can go on. */
const MODES: readonly CliModIndex[] = [CliModIndex.TEAM];
/** Their locks spring off by themselves, and never keep the player from using the feature. */
const PLACES: readonly CliModIndex[] = [
  CliModIndex.DAILY,
  CliModIndex.MAIN_ACTIVITY,
  CliModIndex.MAIN_SHOP,
  CliModIndex.MAIN_SOCIAL,
];

/** What the player has reached, to be celebrated before anything else opens on the fight page. */
class Model extends BaseModel {
  /** The main view's current page. */
  page: MainMenuID = MainMenuID.Fight;
  /** The new tier. */
  tier: number | null = null;
  /** Already open, though the player has yet to see their locks spring off. */
  readonly modes: CliModIndex[] = [];
  readonly places: CliModIndex[] = [];

  clearData(): void {
    this.tier = null;
    this.modes.length = 0;
    this.places.length = 0;
  }

  /** Whether something is waiting that could be shown now. */
  get isDue(): boolean {
    const { tier, modes } = this;
    return (tier !== null || modes.length > 0) && this.page === MainMenuID.Fight;
  }

  addMode(mod: CliModIndex): void {
    if (MODES.includes(mod) && !this.modes.includes(mod)) this.modes.push(mod);
    if (this.isPlace(mod) && !this.places.includes(mod)) this.places.push(mod);
  }

  isPlace(mod: CliModIndex): boolean {
    return PLACES.includes(mod);
  }

  isLockedStill(mod: CliModIndex): boolean {
    return this.modes.includes(mod) || this.places.includes(mod);
  }
}

export const MilestoneModel = new Model();
