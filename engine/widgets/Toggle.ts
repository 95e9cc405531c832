import { register } from '../core/registry';
import type { TouchEvent } from '../input/TouchEvent';
import type { WidgetHandler } from '../prefab/handler';
import type { Node } from '../scene/Node';
import { Button } from './Button';
import { callHandlers } from './handlers';
import { ToggleGroup } from './ToggleGroup';

/** An on/off switch. Below a `ToggleGroup`, one of several options. */
export class Toggle extends Button {
  static override readonly stored: readonly string[] = ['_checked', '_mark', 'checks'];

  /** Called with (toggle, data) when a tap has changed it. */
  checks: WidgetHandler[] = [];
  protected _checked = false;
  /** Shown while checked. */
  protected _mark: Node | null = null;

  get checked(): boolean {
    return this._checked;
  }

  /**
   * Updates the look and the group without calling handlers. The checked toggle of a group can't be
   * unchecked.
   */
  set checked(value: boolean) {
    if (value === this._checked) return;
    const { group } = this;
    if (group && !value) return;
    group?.uncheckAll();
    this.show(value);
  }

  get mark(): Node | null {
    return this._mark;
  }

  set mark(value: Node | null) {
    this._mark = value;
    this.show(this._checked);
  }

  get group(): ToggleGroup | null {
    return this.node.getComponentInParent(ToggleGroup);
  }

  override onLoad(): void {
    const { _checked: checked } = this;
    // Its group may already have a checked toggle.
    if (checked) this.group?.uncheckAll();
    this.show(checked);
  }

  /** Only sets the flag and the look; for use by the group and this class. */
  show(checked: boolean): void {
    this._checked = checked;
    if (this._mark) this._mark.active = checked;
  }

  protected override tap(event: TouchEvent): void {
    const { group } = this;
    if (group && this._checked) return;
    this.checked = !this._checked;
    callHandlers(this.checks, this);
    group?.changed(this);
    super.tap(event);
  }
}

register({ Toggle });
