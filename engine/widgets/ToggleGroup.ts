import { register } from '../core/registry';
import type { WidgetHandler } from '../prefab/handler';
import { Component } from '../scene/Component';
import { callHandlers } from './handlers';
import type { Toggle } from './Toggle';

/** Of the toggles below its node, exactly one is checked. */
export class ToggleGroup extends Component {
  static override readonly stored: readonly string[] = ['checks'];

  /** Called with (toggle, data) when a tap has checked a different one. */
  checks: WidgetHandler[] = [];

  get toggles(): Toggle[] {
    const below = this.node.getComponentsInChildren<Toggle>('Toggle');
    return below.filter((toggle) => toggle.group === this);
  }

  override onLoad(): void {
    const { toggles } = this;
    const chosen = toggles.find((toggle) => toggle.checked) ?? toggles[0];
    for (const toggle of toggles) toggle.show(toggle === chosen);
  }

  uncheckAll(): void {
    for (const toggle of this.toggles) toggle.show(false);
  }

  changed(toggle: Toggle): void {
    callHandlers(this.checks, toggle);
  }
}

register({ ToggleGroup });
