import { Component, type Node, register } from '../../../../engine';
import { copyCell } from '../../../ui/copyCell';
import { makeCell } from '../../../ui/makeCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { UIUtil } from '../../../util/UIUtil';
import { ShopLimitItem } from './ShopLimitItem';

/** Shows one of several packs, with numbers to switch between them. */
export class ShopLimitGroupCP extends Component {
  private readonly menuNode = this.bind('menuNode');
  private readonly holder = this.bind('holder');
  private readonly _menus: Node[] = [];
  private _item: ShopLimitItem | null = null;
  private _ids: readonly string[] = [];
  private _index = -1;
  private onChosen: (id: string) => void = () => {};

  /** `onChosen` is told which pack is shown. */
  static create(parent: Node | null, onChosen: (id: string) => void): ShopLimitGroupCP {
    const group = makeCell(ShopLimitGroupCP, 'ui/prefabs/shop/ShopLimitGroup', parent);
    group.onChosen = onChosen;
    return group;
  }

  /** Lists are refreshed unasked, and a tap on a money price pays at once: keep the pack shown. */
  updateGroup(ids: readonly string[]): void {
    const seen = ids.indexOf(this._ids[this._index] ?? '');
    this._ids = ids;
    this._item ??= ShopLimitItem.create(this.holder);
    this.menuNode.active = false;
    for (const page of ids.keys()) this._menus[page] ??= this.addMenu(page);
    for (const [page, menu] of this._menus.entries()) {
      menu.active = ids.length > 1 && page < ids.length;
    }
    this._index = -1;
    this.selectMenu(Math.max(seen, 0));
  }

  selectMenu(page: number): void {
    const id = this._ids[page];
    if (page === this._index || id === undefined) return;
    this._index = page;
    for (const [i, menu] of this._menus.entries()) {
      const mark = menu.child('mark');
      if (mark) mark.opacity = i === page ? 255 : 0;
    }
    this._item?.updateArgs({ id });
    this.onChosen(id);
  }

  /** The next one, wrapping around after the last. */
  randomMenu(): void {
    if (this._ids.length > 0) this.selectMenu((this._index + 1) % this._ids.length);
  }

  private addMenu(page: number): Node {
    const menu = copyCell(this.menuNode);
    UIUtil.setText(menu, page + 1);
    UITouchListener.get(menu).on('end', () => this.selectMenu(page));
    return menu;
  }
}

register({ ShopLimitGroupCP });
