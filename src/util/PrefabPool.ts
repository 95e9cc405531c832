import {
  type Component,
  type ComponentClass,
  instantiate,
  isValid,
  log,
  type Node,
  type Prefab,
  raise,
  resources,
} from '../../engine';
import { resLoader } from '../core/resLoader';
import { forms, sortFirst } from './argumentForms';
import type { Point } from './layout/place';
import { NodePools, type PoolKey } from './NodePools';

type Loaded<T> = (error: Error | null, result: T | null) => void;

interface Request {
  args: Point | null;
  parent?: Node | null;
  poolHandlerComp?: ComponentClass;
  loaded?: Loaded<Node | Component>;
}

const FORMS = forms(
  'poolHandlerComp:class loading loaded:function',
  'poolHandlerComp:class loaded:function',
  'poolHandlerComp:class',
  'parent:node poolHandlerComp loading loaded:function',
  'parent:node poolHandlerComp:class loaded:function',
  'parent:node loading loaded:function',
  'parent:node poolHandlerComp:class',
  'parent:node loaded:function',
  'parent:node',
  'loading:function loaded:function',
  'loaded:function',
);

/** Nodes created from prefabs, pooled by component class: each class belongs to a single prefab. */
export class PrefabPool {
  private readonly _nodePool = new NodePools();
  /** Requests waiting for their prefab, by path. */
  private readonly _prefabPoolArgs = new Map<string, Request[]>();

  /**
   * Provides an idle or new node, or its component if a class is given; synchronously if the prefab
   * is loaded. Also accepts a progress callback before `loaded`, and a use key at the end.
   */
  get(path: string, loaded?: Loaded<Node>, args?: Point | string): void;
  get<T extends Component>(
    path: string,
    poolHandlerComp: ComponentClass<T>,
    loaded?: Loaded<T>,
    args?: Point | string,
  ): void;
  get<T extends Component>(
    path: string,
    parent: Node,
    poolHandlerComp: ComponentClass<T>,
    loaded?: Loaded<T>,
    args?: Point | string,
  ): void;
  get(path: string, parent: Node, loaded?: Loaded<Node>, args?: Point | string): void;
  get(path: string, ...options: unknown[]): void;
  get(path: string, ...options: unknown[]): void {
    const { found, rest } = sortFirst<Request>(FORMS, options);
    const last = rest.at(-1);
    const args = typeof last === 'object' ? (last as Point | null) : null;
    const request: Request = { ...found, args };
    const prefab = resources.cached(path, 'prefab');
    if (prefab) {
      this.serve(request, null, prefab);
      return;
    }
    const waiting = this._prefabPoolArgs.get(path);
    if (waiting) waiting.push(request);
    else this._prefabPoolArgs.set(path, [request]);
    resources.load(path, 'prefab', undefined, (error, asset) => this.answer(path, error, asset));
  }

  /** Loads a prefab and creates nodes until this many are idle. */
  init(
    path: string,
    count: number,
    poolHandlerComp: ComponentClass,
    done?: ((error: Error | null) => void) | null,
    useKey?: string,
  ): void {
    const fill = (error: Error | null, prefab: Prefab | null) => {
      const pool = this._nodePool.open(poolHandlerComp);
      while (prefab && pool.size < count) {
        const node = instantiate(prefab);
        if (!node.getComponent(poolHandlerComp)) node.addComponent(poolHandlerComp);
        pool.put(node);
      }
      done?.(error);
    };
    resLoader.loadRes(path, 'prefab', fill, useKey);
  }

  size(key: PoolKey): number {
    return this._nodePool.find(key)?.size ?? 0;
  }

  put(key: PoolKey, obj: Node | Component | null | undefined): void {
    this._nodePool.put(key, obj);
  }

  /**
   * Clears the pool of this name and any requests waiting for a prefab of this path; without a
   * name, everything.
   */
  clear(keyName?: string | null): void {
    this._nodePool.clear(keyName);
    if (keyName === null || keyName === undefined) this._prefabPoolArgs.clear();
    else this._prefabPoolArgs.delete(keyName);
  }

  setMaxSize(max = 50): void {
    this._nodePool.setMaxSize(max);
  }

  /** The first load to finish serves everyone waiting, latest request first. */
  private answer(path: string, error: Error | null, prefab: Prefab | null): void {
    const waiting = this._prefabPoolArgs.get(path) ?? [];
    this._prefabPoolArgs.delete(path);
    for (const request of waiting.reverse()) {
      try {
        this.serve(request, error, prefab);
      } catch (failure) {
        raise(failure);
      }
    }
  }

  private serve(request: Request, error: Error | null, prefab: Prefab | null): void {
    const { parent, poolHandlerComp, args, loaded } = request;
    // The parent may have been destroyed while the prefab was loading.
    const wanted = !parent || isValid(parent);
    const idle = wanted ? this._nodePool.open(poolHandlerComp ?? '').get() : null;
    const node = idle ?? (wanted && prefab ? instantiate(prefab) : null);
    if (!node) {
      loaded?.(error, null);
      return;
    }
    if (parent) {
      if (node.parent) {
        const { id, name } = node;
        log.info(`--node_uuid:${id}---node:${name}-----parentName:${node.parent.name}`);
      }
      node.parent = parent;
    }
    if (args) node.setPosition(args.x, args.y);
    const component =
      poolHandlerComp && (node.getComponent(poolHandlerComp) ?? node.addComponent(poolHandlerComp));
    loaded?.(error, component ?? node);
  }
}

export const prefabPool = new PrefabPool();
