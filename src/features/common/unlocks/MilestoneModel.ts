import { BaseModel } from '../../../core/BaseModel';
import { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { MainMenuID } from '../../main/main/MainEnum';

/** Their locks spring off on the fight page. */
const MODES: readonly CliModIndex[] = [CliModIndex.TEAM];

/** What the player has reached, and is to see on the fight page before anything else opens there. */
class Model extends BaseModel {
  /** The page of the main view that the player looks at. */
  page: MainMenuID = MainMenuID.Fight;
  /** The new tier. */
  tier: number | null = null;
  /** Open, though their locks are still to be seen. */
  readonly modes: CliModIndex[] = [];

  clearData(): void {
    this.tier = null;
    this.modes.length = 0;
  }

  /** Whether something waits that could be shown now. */
  get isDue(): boolean {
    const { tier, modes } = this;
    return (tier !== null || modes.length > 0) && this.page === MainMenuID.Fight;
  }

  addMode(mod: CliModIndex): void {
    if (MODES.includes(mod) && !this.modes.includes(mod)) this.modes.push(mod);
  }

  isLockedStill(mod: CliModIndex): boolean {
    return this.modes.includes(mod);
  }
}

export const MilestoneModel = new Model();
