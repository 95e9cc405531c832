/*
 * Describes the current boss and lists, for one partner at a time, what each card's level does to
 * the damage. onOpen writes the boss's texts once and starts with the player's own side;
 * switchPlayer turns to the other side, and both end in refresh. refresh has the list filled by
 * assetsMgr and draws one BossRepressItem per value, reusing the rows made before.
 */
import { Label, register, type TouchEvent } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { assetsMgr, MapType } from '../../../fight';
import { BaseView } from '../../../ui/BaseView';
import { copyCell } from '../../../ui/copyCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { BossRepressItem } from './BossRepressItem';

const words = (key?: string) => (key && gameUtil.getI18nConfigString(key)) ?? '';

/** What the round's boss does, and how the card levels of both partners affect it. */
export class BossRepressView extends BaseView {
  private readonly titleLabel = this.bind('titleLabel', Label);
  private readonly bossLabel = this.bind('bossLabel', Label);
  private readonly playerLabel = this.bind('playerLabel', Label);
  private readonly template = this.bind('item');
  private readonly items: BossRepressItem[] = [];
  private _isSelf = true;
  /**
   * One array for both sides, emptied and filled again by refresh.
   */
  private readonly _list: number[] = [];

  override start(): void {
    this.node.children[0]?.onTouch('start', (event: TouchEvent) => {
      event.stop();
      this.close();
    });
  }

  override onOpen(): void {
    const boss = EDataUtil.getEData('MonEData', 'PlantMonsterEData', assetsMgr.bossBid);
    const title = gameUtil.getI18nString(langEnum.UI_BOSS_DEPRESS_TITLE);
    // Without a row for the boss the title shows level 1 and the description stays empty.
    this.titleLabel.text = `${title}${boss?.lev ?? 1}`;
    const skills = (boss?.s_desc ?? []).map((key) => words(key)).join(' ');
    this.bossLabel.text = boss ? `${words(boss.name)}\n${skills}` : '';
    // The view may have been left on the partner's side, so each opening goes back to the player's
    // own.
    this._isSelf = true;
    this.refresh();
  }

  switchPlayer(): void {
    this._isSelf = !this._isSelf;
    this.refresh();
  }

  private refresh(): void {
    const { _list: list, _isSelf: own } = this;
    const { UI_BOSS_DEPRESS_SELF_TIP, UI_BOSS_DEPRESS_TARGET_TIP } = langEnum;
    this.playerLabel.text = gameUtil.getI18nString(
      own ? UI_BOSS_DEPRESS_SELF_TIP : UI_BOSS_DEPRESS_TARGET_TIP,
    );
    // Emptied before the call, so that no values of the other side are left behind.
    list.length = 0;
    assetsMgr.getRepressInfo(own ? MapType.MAP_SELF : MapType.MAP_TARGET, list);
    for (const [i, value] of list.entries()) {
      // A row is copied from the template only when its place is needed for the first time.
      this.items[i] ??= copyCell(this.template).getComponent(BossRepressItem) as BossRepressItem;
      const item = this.items[i];
      item.node.active = true;
      // The position is passed along because the item uses it to look up the card on the same
      // side.
      item.render(value, i, own);
    }
    // After five values and then three, the rows at 3 and 4 are hidden and wait for a longer list.
    for (const { node } of this.items.slice(list.length)) node.active = false;
  }
}

register({ BossRepressView });
