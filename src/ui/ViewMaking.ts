import { InputBlocker, instantiate, log, type Node, type Progress, resources } from '../../engine';
import { EventMgr } from '../core/EventMgr';
import { MessageEvent } from '../core/MessageEvent';
import { resLoader } from '../core/resLoader';
import { langEnum } from '../dataEnum/LangEnum';
import type { BaseView } from './BaseView';
import { tellLost } from './tellLost';
import { UIID } from './UIID';
import { UILayer } from './UILayer';
import type { ViewEntry } from './ViewEntry';
import type { ViewRoot } from './ViewRoot';
import { withPictures } from './withPictures';

/** Views on the way into the game open without waiting for their pictures. */
const HURRIED = new Set<number | undefined>([UILayer.Window2, UILayer.Load, UILayer.Static]);

interface ViewRequest {
  readonly id: number;
  readonly entry: ViewEntry | undefined;
  readonly args: unknown;
  readonly useKey: string;
  readonly progress: Progress | null;
}

/**
 * Loads a view with its frame and preloaded resources, then runs its `init`. Calls `done` exactly
 * once, with null if the view can't be created, in which case everything is cleaned up.
 */
export class ViewMaking {
  private frame: Node | null = null;
  private content: Node | null = null;
  private cancelled = false;

  constructor(
    private readonly request: ViewRequest,
    private readonly done: (view: BaseView | null) => void,
  ) {}

  begin(): void {
    const { id, entry, progress } = this.request;
    if (!entry?.prefab) {
      this.fail(`getOrCreateUI ${id} faile, it has no prefab`);
      return;
    }
    const { parent, prefab } = entry;
    const loadContent = () =>
      this.load(prefab, progress, (node) => {
        this.content = node;
        this.assemble(entry);
      });
    if (!parent) loadContent();
    else {
      this.load(parent, null, (node) => {
        this.frame = node;
        loadContent();
      });
    }
  }

  /** The view is no longer wanted: cleans up without calling `done`. */
  cancel(): void {
    this.cancelled = true;
    this.clear();
  }

  private load(path: string, progress: Progress | null, next: (node: Node) => void): void {
    const { id, useKey } = this.request;
    if (!resources.known(path, 'prefab')) {
      this.fail(`getOrCreateUI ${id} faile, there is no prefab '${path}'`);
      EventMgr.emit(MessageEvent.MESSAGE_KEY, langEnum.UI_NOTIFY_TIP1);
      return;
    }
    resLoader.loadRes(
      path,
      'prefab',
      progress ?? undefined,
      (error, prefab) => {
        if (this.cancelled) return;
        if (!prefab) {
          this.lose(`getOrCreateUI loadRes ${id} faile, path: ${path} error: `, error);
          return;
        }
        let node: Node;
        try {
          node = instantiate(prefab);
        } catch (cause) {
          resLoader.releaseRes(path, 'prefab');
          this.fail(`getOrCreateUI instantiate ${id} faile, path: ${path}`, cause);
          return;
        }
        next(node);
      },
      useKey,
    );
  }

  private assemble(entry: ViewEntry): void {
    const { id, args, useKey } = this.request;
    const view = this.content?.getComponent<BaseView>('BaseView');
    const root = this.frame?.getComponent<ViewRoot>('ViewRoot');
    if (!view || (this.frame && !root)) {
      resLoader.releaseRes(entry.prefab, 'prefab');
      this.fail(`getOrCreateUI getComponent ${id} faile, path: ${entry.prefab}`);
      return;
    }
    if (root) {
      root.bindView(view);
      view.root = root;
    } else if (entry.preventTouch) view.addComponent(InputBlocker);
    const open = () => {
      if (this.cancelled) return;
      try {
        view.init(args);
      } catch (error) {
        this.fail(`autoLoadRes error ${id}`, error);
        return;
      }
      // `init` itself may have cancelled it.
      if (this.cancelled) return;
      view.UIid = id;
      view.autoReleaseRes({ url: entry.prefab, type: 'prefab', use: useKey });
      this.done(view);
    };
    this.preload(preloadsOf(entry, args), () => {
      if (HURRIED.has(entry.uiLayer)) open();
      else withPictures(view, open);
    });
  }

  /**
   * Loads one path after another. If a cell's prefab is missing, the whole view fails: it would be
   * half empty and unusable.
   */
  private preload(paths: readonly string[], done: () => void): void {
    const [path, ...others] = paths;
    if (path === undefined) {
      done();
      return;
    }
    const next = (error: Error | null) => {
      if (this.cancelled) return;
      if (error && resources.known(path, 'prefab')) {
        this.lose(`preloadRes fail: ${this.request.id}, path: ${path}`, error);
        return;
      }
      if (error) log.warn('preloadRes fail:', this.request.id, error);
      this.preload(others, done);
    };
    if (path.endsWith('/')) resources.loadFolder(path.slice(0, -1), undefined, undefined, next);
    else resources.load(path, undefined, undefined, next);
  }

  /** Called when the view's files couldn't be loaded. */
  private lose(message: string, error: Error | null): void {
    // `UIMessage` is the view that shows this message, so it can't report its own failure.
    if (this.request.id !== UIID.UIMessage) tellLost(error);
    // The caller may want to show a message of its own.
    this.fail(message, error);
  }

  private fail(message: string, cause?: unknown): void {
    log.error(message, cause ?? '');
    this.clear();
    if (!this.cancelled) this.done(null);
  }

  private clear(): void {
    this.content?.destroy();
    this.frame?.destroy();
  }
}

/** Those in the view table, followed by those the caller requests. */
function preloadsOf(entry: ViewEntry, args: unknown): readonly string[] {
  const asked = (args as { preloadRes?: readonly string[] } | null | undefined)?.preloadRes;
  return [...(entry.preloadRes ?? []), ...(asked ?? [])];
}
