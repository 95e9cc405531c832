import {
  type AssetKind,
  type AssetTypes,
  Component,
  isValid,
  type Node,
  register,
  type TouchEvent,
} from '../../engine';
import { resLoader } from '../core/resLoader';
import { UIShowTypes } from './UIShowTypes';
import { uiManager } from './uiManager';
import type { ViewRoot } from './ViewRoot';

export { UIShowTypes };

interface Release {
  readonly url: string;
  readonly type?: AssetKind;
  /** Defaults to the view's own key. */
  readonly use?: string;
}

/**
 * Base of every window, dialog and screen. Belongs on the root of its prefab; opened and closed
 * through `uiManager`. Order of the hooks: `init`, `onUpdate`, `onOpen`, `onOpenAniOver`,
 * `onClose`.
 */
export class BaseView extends Component {
  static override readonly stored: readonly string[] = ['quickClose', 'cache', 'showType'];
  static uiIndex = 0;

  /** Whether a touch outside the view's contents closes it. */
  quickClose = false;
  /** Whether the view is kept when it closes, to be reopened without `init`. */
  cache = false;
  showType: UIShowTypes = UIShowTypes.UIAddition;

  /** Still 0 during `init`. */
  UIid = 0;
  /** The window frame around the view, if it has one. */
  root: ViewRoot | null = null;
  useKey = '';
  readonly autoRes: Release[] = [];

  /** Paths of large pictures that aren't in the prefab but show as soon as the view opens. */
  get firstPictures(): readonly string[] {
    return [];
  }

  /** Called once, before the view is shown, with the arguments of `open`. */
  init(_args: unknown): void {}

  /** Called whenever the view is shown again after the open views have changed. */
  onUpdate(): void {}

  /** Called on every opening. `_previous` is the id of the view below, 0 if there is none. */
  onOpen(_previous: number, _args: unknown): void {}

  /** The opening animation has started. */
  onOpenAniOver(): void {}

  /** The view is no longer open and is about to be cached or destroyed. */
  onClose(): void {}

  getUseKey(): string {
    this.useKey ||= resLoader.makeUseKey('UI_', String(this.UIid), String(++BaseView.uiIndex));
    return this.useKey;
  }

  loadRes<K extends AssetKind>(
    url: string,
    type: K,
    done?: (error: Error | null, asset: AssetTypes[K] | null) => void,
  ): void {
    const finish = (error: Error | null, asset: AssetTypes[K] | null) => {
      if (!error) this.autoReleaseRes({ url, type });
      done?.(error, asset);
    };
    resLoader.loadRes(url, type, finish, this.getUseKey());
  }

  /** Registers a resource to be released with the view. */
  autoReleaseRes(resource: Release): void {
    this.autoRes.push(resource);
  }

  releaseAutoRes(): void {
    for (const { url, type, use } of this.autoRes) {
      resLoader.releaseRes(url, type, use ?? this.getUseKey());
    }
  }

  /** The view's outermost node: the frame, if there is one. */
  getNode(): Node {
    return this.root?.node ?? this.node;
  }

  /** The node that is scaled when the view opens. */
  getAnimaionNode(): Node {
    return this.getNode();
  }

  setActive(active: boolean): void {
    const node = this.getNode();
    if (isValid(node)) node.active = active;
  }

  close(): void {
    if (isValid(this) && isValid(this.node)) uiManager.close(this.UIid);
  }

  /** Called for views with `quickClose`. */
  touchBeside(event: TouchEvent): void {
    event.stop();
    uiManager.close(this);
  }

  setRootTitle(text: string): void {
    this.root?.setTitle(text);
  }
}

register({ BaseView });
