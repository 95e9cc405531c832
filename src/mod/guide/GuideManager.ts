/** The tutorial's say on the main view. Nobody is in a tutorial yet. */
export class GuideManager {
  private static instance: GuideManager | null = null;

  static getInstance(): GuideManager {
    GuideManager.instance ??= new GuideManager();
    return GuideManager.instance;
  }

  /** Whether the main view may open right after the login; if not, `GUIDE_MAIN_FINISHED` follows. */
  readonly canEnterMain: boolean = true;

  /** Whether the main view must stay closed for now. */
  notOpenMain(_fromBattle = false): boolean {
    return false;
  }
}
