/*
 * Holds the prefab path for each tab of the main view. The map is empty until ready has run, and
 * getMenuUrl gives undefined for an unbound tab, which JumpModel takes as nowhere to jump.
 */
import { BaseModel } from '../../core/BaseModel';
import { UIUtil } from '../../util/UIUtil';
import { MainMenuID } from './MainEnum';

/** What the main view consists of. */
class Model extends BaseModel {
  /** The tab that shows first. */
  defID: MainMenuID = MainMenuID.Fight;
  /** The prefab of each tab's page. */
  readonly menuUrls = new Map<MainMenuID, string>();

  override ready(): void {
    this.bindMenuUrl(MainMenuID.Shop, UIUtil.getPrefabPath('shop', 'ShopMain'));
    this.bindMenuUrl(MainMenuID.Plant, UIUtil.getPrefabPath('plant', 'PlantMainEntry'));
    this.bindMenuUrl(MainMenuID.Fight, UIUtil.getPrefabPath('fightMain', 'FightMain'));
    this.bindMenuUrl(MainMenuID.Activity, UIUtil.getPrefabPath('activity', 'ActivityMain'));
    this.bindMenuUrl(MainMenuID.Friend, UIUtil.getPrefabPath('friend', 'FriendMainEntry'));
  }

  /**
   * The paths stay, since they belong to no account.
   */
  clearData(): void {}

  /**
   * Binding a tab again replaces its path.
   */
  bindMenuUrl(id: MainMenuID, url: string): void {
    this.menuUrls.set(id, url);
  }

  getMenuUrl(id: MainMenuID): string | undefined {
    return this.menuUrls.get(id);
  }
}

export const MainModel = new Model();
