import { type AssetKind, type AssetTypes, log, type Progress, resources } from '../../engine';

type Done<T> = (error: Error | null, asset: T | null) => void;
type ArrayDone = (error: Error | null, assets: unknown[], urls: readonly string[]) => void;
type FolderDone<T> = (error: Error | null, assets: T[]) => void;

interface LoadRequest {
  readonly source: string | readonly string[];
  type?: AssetKind;
  progress?: Progress;
  done?: (error: Error | null, ...results: unknown[]) => void;
  useKey?: string;
}

const KINDS: ReadonlySet<unknown> = new Set<AssetKind>([
  ...(['prefab', 'frame', 'texture', 'atlas', 'json', 'text'] as const),
  ...(['audio', 'clip', 'font', 'material', 'skeleton'] as const),
]);

/**
 * The client's entry point for loading assets. After the source, the optional arguments are: kind,
 * progress callback, completion callback, use key. Cached assets are passed on before the call
 * returns, all others later. Loaded assets are never released.
 */
export class ResLoader {
  loadRes(url: string, done?: Done<unknown>, useKey?: string): void;
  loadRes<K extends AssetKind>(
    url: string,
    type: K | undefined,
    done?: Done<AssetTypes[K]>,
    useKey?: string,
  ): void;
  loadRes<K extends AssetKind>(
    url: string,
    type: K | undefined,
    progress: Progress | undefined,
    done: Done<AssetTypes[K]> | undefined,
    useKey?: string,
  ): void;
  loadRes(...args: unknown[]): void {
    const request = this._makeLoadResArgs(args);
    if (!request) return;
    const { source, type, progress, done } = request;
    this.fetch(String(source), type, progress, done);
  }

  /** Resolves to the asset, or rejects with the reason why there is none. */
  load<K extends AssetKind>(path: string, type: K): Promise<AssetTypes[K]> {
    return new Promise((resolve, reject) => {
      this.fetch(path, type, undefined, (error, asset) => {
        if (asset) resolve(asset as AssetTypes[K]);
        else reject(error);
      });
    });
  }

  private fetch(
    url: string,
    type: AssetKind | undefined,
    progress: Progress | undefined,
    done: Done<unknown> | undefined,
  ): void {
    const cached = resources.cached(url, type);
    if (cached !== null) {
      done?.(null, cached);
      return;
    }
    const finish = (error: Error | null, asset: unknown) => {
      if (error) log.error(`loadRes '${url}' error`, error);
      done?.(error, asset);
    };
    if (resources.known(url, type)) resources.load(url, type, progress, finish);
    else resources.loadUrl(url, progress, finish);
  }

  /**
   * An entry that ends in "/" is a folder and gives the list of its assets. Results come in the
   * order they loaded, with the first error that occurred.
   */
  loadArray(urls: readonly string[], done?: ArrayDone, useKey?: string): void;
  loadArray(
    urls: readonly string[],
    type: AssetKind | undefined,
    done?: ArrayDone,
    useKey?: string,
  ): void;
  loadArray(
    urls: readonly string[],
    type: AssetKind | undefined,
    progress: Progress | undefined,
    done: ArrayDone | undefined,
    useKey?: string,
  ): void;
  loadArray(...args: unknown[]): void {
    const request = this._makeLoadResArgs(args);
    if (!request) return;
    const { source, type, progress, done, useKey } = request;
    const urls = typeof source === 'string' ? [source] : source;
    const count = urls.length;
    const results: unknown[] = [];
    let finished = 0;
    let failure: Error | null = null;
    const advance: Progress = (completed, total, item) => {
      if (total) progress?.(finished + completed / total, count, item);
    };
    const finish = (error: Error | null, result: unknown) => {
      if (error) log.warn('loadArray error', error);
      failure ??= error;
      results.push(result);
      finished++;
      progress?.(finished, count, result);
      if (finished === count) done?.(failure, results, urls);
    };
    if (count === 0) done?.(null, results, urls);
    for (const url of urls) {
      if (url.endsWith('/')) this.loadResDir(url.slice(0, -1), type, advance, finish, useKey);
      else this.loadRes(url, type, advance, finish, useKey);
    }
  }

  loadResDir<K extends AssetKind>(
    path: string,
    type: K | undefined,
    done?: FolderDone<AssetTypes[K]>,
    useKey?: string,
  ): void;
  loadResDir<K extends AssetKind>(
    path: string,
    type: K | undefined,
    progress: Progress | undefined,
    done: FolderDone<AssetTypes[K]> | undefined,
    useKey?: string,
  ): void;
  loadResDir(...args: unknown[]): void {
    const request = this._makeLoadResArgs(args);
    if (!request) return;
    const { source, type, progress, done } = request;
    resources.loadFolder(String(source), type, progress, (error, assets) => {
      if (error) log.error(`loadResDir ${source} error`, error);
      done?.(error, assets);
    });
  }

  /** A key that says who loads an asset and what for. */
  makeUseKey(name: string, holder = 'none', purpose = ''): string {
    return `use_${name}_by_${holder}_for_${purpose}`;
  }

  /** Deliberately releases nothing, so that views reopen from the cache. */
  releaseRes(_urls: string | readonly string[], _type?: AssetKind, _useKey?: string): void {}

  /** Two consecutive functions are progress and completion; a single one is completion. */
  _makeLoadResArgs(args: readonly unknown[]): LoadRequest | null {
    const [source, ...options] = args;
    if (typeof source !== 'string' && !Array.isArray(source)) {
      log.error('_makeLoadResArgs error', source);
      return null;
    }
    const request: LoadRequest = { source };
    for (const [i, option] of options.entries()) {
      if (i === 0 && KINDS.has(option)) request.type = option as AssetKind;
      else if (i === options.length - 1 && typeof option === 'string') request.useKey = option;
      else if (typeof option !== 'function') continue;
      else if (typeof options[i + 1] === 'function') request.progress = option as Progress;
      else request.done = option as LoadRequest['done'];
    }
    return request;
  }
}

export const resLoader = new ResLoader();
