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

/** What a request found in the table. */
interface Found {
  readonly dir: string;
  readonly anim: string;
  readonly group: Group;
  /** The one that was asked for, else the first. */
  readonly row: ClipRow;
  readonly pathOf: (frame: string) => string;
}

/** A node's sprite, made for frames when it has none. */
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

/** Animations made from the pictures that the animation table names. */
export class AnimationClips {
  private _assetConfig: AnimationTable | null = null;
  /** Built clips by folder, animation and name; every node shares them. */
  private readonly _animClips = new Map<string, Clip>();
  private readonly _listeners = new AnimationListeners();
  /** Nodes for which something is under way, one entry for each thing. */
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
   * Puts the clips of an animation, or one of them, on a node or player in place of those it has.
   * With a wrap mode the first of them starts.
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

  /** Shows one picture of an animation. Frames count from 0. */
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

  /** Ends everything that is under way for a node, so that its next user doesn't meet it. */
  protected forget(node: Node): void {
    for (const load of this.loading) if (load.node === node) this.loading.delete(load);
    for (const { id } of [node, ...node.components]) this._listeners.forget(id);
    node.getComponent(ClipPlayer)?.stop();
  }

  /** For what runs later: it doesn't once the node was given back. */
  protected whileKept<Args extends unknown[]>(node: Node, run: (...args: Args) => void) {
    const load = { node };
    this.loading.add(load);
    return (...args: Args): void => {
      if (this.loading.delete(load)) run(...args);
    };
  }

  /** Looks a request up and notes who waits for it; one that the table lacks is answered at once. */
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
