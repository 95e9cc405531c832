import { register } from '../core/registry';
import { Component } from '../scene/Component';
import { overlays } from './overlays';

/** A web page shown over the node; without a browser, it only stores the address. */
export class WebView extends Component {
  static override readonly stored: readonly string[] = ['_url'];

  protected _url = '';

  get url(): string {
    return this._url;
  }

  set url(value: string) {
    if (value === this._url) return;
    this._url = value;
    if (this.running) overlays.host?.showPage(this);
  }

  override onEnable(): void {
    // The page itself gets the touches. This listener only makes the node the topmost one at its
    // position.
    this.node.onTouch('start', () => {}, this, { widget: true });
    if (this._url) overlays.host?.showPage(this);
  }

  override onDisable(): void {
    this.node.offTarget(this);
    overlays.host?.hidePage(this);
  }
}

register({ WebView });
