/*
 * Holds the inputs that founding and editing a union have in common. A subclass calls showChoice
 * when it opens, taps then change _icon and _lev, and its confirm sends these with isAudited and
 * the text.
 */
import { EditBox, Label, Toggle } from '../../../../engine';
import { BaseView } from '../../../ui/BaseView';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { UnionLogoItemCP } from './UnionLogoItemCP';

const [FIRST_LOGO, LAST_LOGO] = [10_001, 10_020];

/** What a union's chairman can set: the logo, the entry conditions, and a line of text. */
export abstract class UnionForm extends BaseView {
  protected readonly editBox = this.bind('editBox', EditBox);
  private readonly logos = this.bind('logos');
  private readonly lev = this.bind('level/lev', Label);
  private readonly tog1 = this.bind('audit/tog1', Toggle);
  private readonly tog2 = this.bind('audit/tog2', Toggle);
  private readonly _items = new Map<number, UnionLogoItemCP>();
  private readonly _levRange = EDataUtil.getUnionStaticEData('req_lv') ?? [1, 1];
  protected _lev = 0;
  protected _icon = 0;

  protected get isAudited(): boolean {
    return this.tog2.checked;
  }

  protected showChoice(icon: number, level: number, isAudited: boolean): void {
    // Adds 20 items, 10001 to 10020, to the logos on each call, so showChoice should run once per
    // opened form.
    for (let id = FIRST_LOGO; id <= LAST_LOGO; id++) {
      const item = UnionLogoItemCP.create(this.logos);
      item.setIcon(id);
      this._items.set(id, item);
      UITouchListener.get(item.node).on('end', () => this.selectIcon(id));
    }
    this.selectIcon(icon);
    // modifyLev adds to the current level, so this sets the level itself only because _lev is
    // still 0.
    this.modifyLev(level);
    (isAudited ? this.tog2 : this.tog1).checked = true;
  }

  selectIcon(id: number): void {
    this._icon = id;
    for (const [each, item] of this._items) {
      item.mark.active = each === id;
      item.showBG(each === id);
    }
  }

  modifyLev(change: number): void {
    const [lowest, highest] = this._levRange;
    // With a range of 1 to 50, one more than 50 gives 51 and is cut back to 50, so the buttons
    // simply stop at the ends.
    this._lev = Math.min(Math.max(this._lev + change, lowest), highest);
    this.lev.text = String(this._lev);
  }

  onLess(): void {
    this.modifyLev(-1);
  }

  onMore(): void {
    this.modifyLev(1);
  }

  abstract confirm(): void;
}
