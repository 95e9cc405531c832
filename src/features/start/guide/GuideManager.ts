import { storage } from '../../../../engine';

/** Where the player's choice is kept. */
const ASSISTANT_KEY = 'GuideAssistEnable';

/** The tutorial's say on the main view, and the help in battles. Nobody is in a tutorial yet. */
export class GuideManager {
  private static instance: GuideManager | null = null;

  static getInstance(): GuideManager {
    GuideManager.instance ??= new GuideManager();
    return GuideManager.instance;
  }

  /** Whether the main view may open right after the login; if not, `GUIDE_MAIN_FINISHED` follows. */
  readonly canEnterMain: boolean = true;
  private _assistantEnable = storage.get(ASSISTANT_KEY) !== 'false';

  /** Whether hints show in battles. */
  get assistantEnable(): boolean {
    return this._assistantEnable;
  }

  set assistantEnable(enabled: boolean) {
    if (enabled === this._assistantEnable) return;
    this._assistantEnable = enabled;
    storage.set(ASSISTANT_KEY, String(enabled));
  }

  /** Whether the main view must stay closed for now. */
  notOpenMain(_fromBattle = false): boolean {
    return false;
  }
}
