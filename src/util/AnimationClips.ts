import {
  Clip,
  ClipPlayer,
  type ClipState,
  type Frame,
  isValid,
  log,
  Node,
  type Progress,
  resources,
  Sprite,
} from '../../engine';
import { resLoader } from '../core/resLoader';
import type { Data } from '../dataEnum/tables';
import { AnimationListeners } from './AnimationListeners';
import {
  type AnimationRequest,
  CLIP_FORMS,
  type ClipArguments,
  FRAME_FORMS,
  type FrameArguments,
} from './animationArguments';
import { sortArguments } from './argumentForms';
import { nodeOf } from './nodeOf';

type AnimationTable = Data<'AniExEEData'>;
type Folder = NonNullable<AnimationTable[string]>;
type Group = NonNullable<Folder['anims']>[string];
type ClipRow = Group[string];
type Done = (error: Error | null, table: AnimationTable | null) => void;

/** The table entries found for a request. */
interface Found {
  readonly dir: string;
  readonly anim: string;
  readonly group: Group;
  /** The requested clip, or else the first. */
  readonly row: ClipRow;
  readonly pathOf: (frame: string) => string;
}

/** The node's sprite for animation frames, created if missing. */
export function frameSprite(node: Node): Sprite {
  return node.getComponent(Sprite) ?? node.addComponent(Sprite);
}

function showFrame(sprite: Sprite | null, frame: Frame | null): void {
  if (!isValid(sprite)) return;
  sprite.frame = frame;
  if (!frame) return;
  const whole = sprite.sizeMode === 'raw' && !sprite.trim;
  if (whole) sprite.node.setSize(frame.width, frame.height);
  else sprite.node.setSize(frame.trimmedWidth, frame.trimmedHeight);
}

/** Animations built from the pictures listed in the animation table. */
export class AnimationClips {
  private _assetConfig: AnimationTable | null = null;
  /** Built clips by folder, animation and name, shared by all nodes. */
  private readonly _animClips = new Map<string, Clip>();
  private readonly _listeners = new AnimationListeners();
  /** Pending operations, each with its node. */
  private readonly loading = new Set<{ readonly node: Node }>();

  /** Takes the table itself or its path. */
  initConfig(source: AnimationTable | string, done?: Done): void;
  initConfig(source: AnimationTable | string, loading: Progress, done: Done): void;
  initConfig(source: AnimationTable | string, ...callbacks: unknown[]): void {
    const done = callbacks.pop() as Done | undefined;
    const loading = callbacks.pop() as Progress | undefined;
    if (typeof source !== 'string') {
      this._assetConfig = source;
      loading?.(1, 1, source);
      done?.(null, source);
      return;
    }
    resLoader.loadRes(source, 'json', loading, (error, table) => {
      if (table) this._assetConfig = table as AnimationTable;
      done?.(error, table as AnimationTable | null);
    });
  }

  /**
   * Replaces the clips on a node or player with those of an animation, or with a single one. If a
   * wrap mode is given, the first one starts.
   */
  getAnimationClips(...args: ClipArguments): void {
    const table = this._assetConfig;
    if (!table) return;
    const request = sortArguments<AnimationRequest>(CLIP_FORMS, args);
    const [target] = args;
    const isNode = target instanceof Node;
    const player = isNode
      ? (target.getComponent(ClipPlayer) ?? target.addComponent(ClipPlayer))
      : target;
    const sprite = isNode ? frameSprite(target) : null;
    const found = this.check(player, request);
    if (!found) return;
    const rows = request.clipKey ? [found.row] : Object.values(found.group);
    const missing = rows.filter((row) => !this._animClips.has(this.cacheKey(found, row)));
    const paths = missing.flatMap(({ frames }) => frames.map(found.pathOf));
    const show = this.whileKept(player.node, () => {
      if (this._assetConfig !== table) return;
      for (const clip of player.clips) player.remove(clip);
      for (const row of rows) this.addClip(player, sprite, found, row);
      const { wrapMode } = request;
      let state: ClipState | null = null;
      if (wrapMode !== undefined && wrapMode !== null && isValid(player)) {
        state = player.play(found.row.name);
        if (state) state.wrapMode = wrapMode;
      }
      this._listeners.answer(player, found.dir, found.anim, false, state);
    });
    if (paths.length > 0) resLoader.loadArray(paths, 'frame', show);
    else show();
  }

  /** Shows a single frame of an animation, counted from 0. */
  setSpriteFrame(...args: FrameArguments): void {
    if (!this._assetConfig) return;
    const request = sortArguments<AnimationRequest<Node | Sprite>>(FRAME_FORMS, args);
    const [target] = args;
    const found = this.check(target, request);
    if (!found) return;
    const { dir, anim, row } = found;
    const { frame = 0, clipKey } = request;
    const name = row.frames?.[frame];
    if (name === undefined) {
      log.warn(`No frame ${frame} of ${row.frames?.length ?? 0}`, dir, anim, clipKey);
      this._listeners.answer(target, dir, anim, true);
      return;
    }
    const path = found.pathOf(name);
    const show = this.whileKept(nodeOf(target), () => {
      if (isValid(target)) {
        const sprite = target instanceof Node ? frameSprite(target) : target;
        showFrame(sprite, resources.cached(path, 'frame'));
      }
      this._listeners.answer(target, dir, anim, false);
    });
    resLoader.loadRes(path, 'frame', show);
  }

  clearCallBacks(dir: string, anim: string, targetId: number): void {
    this._listeners.forget(targetId, dir, anim);
  }

  clearAllCallBack(dir: string, targetId: number): void {
    this._listeners.forget(targetId, dir);
  }

  clear(): void {
    this._assetConfig = null;
    this._animClips.clear();
    this._listeners.clear();
  }

  /** Cancels everything pending for a node, so that it can't affect the node's next use. */
  protected forget(node: Node): void {
    for (const load of this.loading) if (load.node === node) this.loading.delete(load);
    for (const { id } of [node, ...node.components]) this._listeners.forget(id);
    node.getComponent(ClipPlayer)?.stop();
  }

  /** Wraps a callback so that it doesn't run once the node has been returned to the pool. */
  protected whileKept<Args extends unknown[]>(node: Node, run: (...args: Args) => void) {
    const load = { node };
    this.loading.add(load);
    return (...args: Args): void => {
      if (this.loading.delete(load)) run(...args);
    };
  }

  /**
   * Looks up a request and registers its callback; if the table has no such animation, the callback
   * gets an error at once.
   */
  private check<T extends Node | ClipPlayer | Sprite>(
    target: T,
    { dir = 'default', anim = '', clipKey, callback }: Partial<AnimationRequest<T>>,
  ): Found | null {
    const folder = this._assetConfig?.[dir];
    const name = String(anim);
    const group = folder?.anims?.[name];
    const row = clipKey ? group?.[clipKey] : Object.values(group ?? {}).find((each) => !!each);
    if (!group || !row) {
      log.warn('No such animation', dir, name, clipKey);
      callback?.(target, true);
      return null;
    }
    if (callback) this._listeners.add(target, dir, name, callback);
    const pathOf = (frame: string) => `${folder?.relativePath ?? ''}${frame}`;
    return { dir, anim: name, group, row, pathOf };
  }

  private cacheKey({ dir, anim }: Found, { name }: ClipRow): string {
    return `${dir}\n${anim}\n${name}`;
  }

  private addClip(player: ClipPlayer, sprite: Sprite | null, found: Found, row: ClipRow): void {
    const key = this.cacheKey(found, row);
    let clip = this._animClips.get(key);
    if (!clip) {
      const frames = row.frames.map((frame) => resources.cached(found.pathOf(frame), 'frame'));
      clip = new Clip({ name: row.name, rate: row.sample, frames });
      this._animClips.set(key, clip);
    }
    if (clip.frames.length > 0) showFrame(sprite, clip.frames[0] ?? null);
    if (isValid(player)) player.add(clip);
  }
}
