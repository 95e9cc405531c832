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
  /** The view's own key when absent. */
  readonly use?: string;
}

/**
 * Every window, dialog and screen: sits on the root of its prefab, is opened and closed through
 * `uiManager`. Order of the hooks: `init`, `onUpdate`, `onOpen`, `onOpenAniOver`, `onClose`.
 */
export class BaseView extends Component {
  static override readonly stored: readonly string[] = ['quickClose', 'cache', 'showType'];
  static uiIndex = 0;

  /** A touch beside the view's contents closes it. */
  quickClose = false;
  /** Is kept when it closes and opens again without `init`. */
  cache = false;
  showType: UIShowTypes = UIShowTypes.UIAddition;

  /** Still 0 during `init`. */
  UIid = 0;
  /** The window frame around the view, if it has one. */
  root: ViewRoot | null = null;
  useKey = '';
  readonly autoRes: Release[] = [];

  /** Once, before the view is shown, with what `open` was given. */
  init(_args: unknown): void {}

  /** Each time the view shows again after a change of the open views. */
  onUpdate(): void {}

  /** At every opening. First comes the id of the view below, 0 if there is none. */
  onOpen(_previous: number, _args: unknown): void {}

  /** The opening movement has begun. */
  onOpenAniOver(): void {}

  /** The view has left the open ones and is about to be kept or destroyed. */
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

  /** Notes a resource that is let go with the view. */
  autoReleaseRes(resource: Release): void {
    this.autoRes.push(resource);
  }

  releaseAutoRes(): void {
    for (const { url, type, use } of this.autoRes) {
      resLoader.releaseRes(url, type, use ?? this.getUseKey());
    }
  }

  /** What stands on the canvas: the frame, if there is one. */
  getNode(): Node {
    return this.root?.node ?? this.node;
  }

  /** What grows when the view opens. */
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

  /** For views with `quickClose`. */
  touchBeside(event: TouchEvent): void {
    event.stop();
    uiManager.close(this);
  }

  setRootTitle(text: string): void {
    this.root?.setTitle(text);
  }
}

register({ BaseView });
