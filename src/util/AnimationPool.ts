/*
 * Hands out nodes for animations, starts clips on them and takes the nodes back for reuse. Calls
 * that play an animation from the table go through getAndPlayByNode to the inherited
 * getAnimationClips, while calls with a clip path load that clip in playAnimByNode. Neither waits
 * for loading, so a callback may report the start long after the node was returned. A node given
 * back with put first loses its pending loads and callbacks, and it is reset when it is next
 * handed out. Table animations need initConfig to have supplied the table beforehand.
 */
import {
  type Clip,
  ClipEvent,
  ClipPlayer,
  type Component,
  type ComponentClass,
  clock,
  isValid,
  log,
  Node,
  resources,
  type Sprite,
  WrapMode,
} from '../../engine';
import { AnimationClips, frameSprite } from './AnimationClips';
import {
  type AnimationCallback,
  type AnimationRequest,
  NODE_FORMS,
  type NodeArguments,
  type None,
  STILL_FORMS,
  type StillArguments,
  type Wrap,
} from './animationArguments';
import { sortArguments } from './argumentForms';
import { NodePools, type PoolKey } from './NodePools';
import { nodeOf } from './nodeOf';

const NODE_NAME = 'FightAnimEffect';
/** Over time, a pooled node shows every animation; it keeps no more than this many clips. */
const MOST_CLIPS = 4;

/** Optional method by which a pooled component learns what its node shows. */
interface AnimationUser {
  setAnimInfo?(dir: string, anim: string): void;
}

type Callback = AnimationCallback | None;
type Class = ComponentClass | None;
/** An instance of the component class, or the node if no class was given. */
type Result<C> = C extends ComponentClass<infer T> ? T : Node;
/** A clip key, a callback or the parent. */
type Option = string | Node | Callback;

/** Plays animations, either on nodes it provides or on given ones. */
export class AnimationPool extends AnimationClips {
  private readonly _nodePool = new NodePools();

  /** Creates nodes until this many are idle. */
  init(componentClass: ComponentClass, count = 1): void {
    const pool = this._nodePool.open(componentClass);
    while (pool.size < count) {
      const node = this.newNode();
      // The component is attached before the node goes into the pool, so that getAnimationNode
      // finds it there instead of adding it while the game runs.
      node.addComponent(componentClass);
      pool.put(node);
    }
  }

  /** Without a component class, returns a new node that doesn't belong to a pool. */
  getAnimationNode<C extends Class>(componentClass: C, dir?: string, anim?: string): Result<C>;
  getAnimationNode(componentClass: Class, dir?: string, anim?: string): Node | Component {
    if (!componentClass) return this.newNode();
    const idle = this._nodePool.open(componentClass).get();
    const node = idle ?? this.newNode();
    // Only a reused node needs this, as a new one carries nothing over from an earlier user.
    if (idle) this.reset(idle);
    const component = node.getComponent(componentClass) ?? node.addComponent(componentClass);
    if (dir && anim) {
      try {
        (component as AnimationUser).setAnimInfo?.(dir, anim);
      } catch (error) {
        // An error in setAnimInfo is logged and goes no further, so the caller still gets the
        // component and the animation can start.
        log.debug('setAnimInfo', error);
      }
    }
    return component;
  }

  /**
   * Takes a node back, given as the node itself or as one of its components. Nothing happens if
   * the object is missing or destroyed, or if the class has no pool.
   */
  put(obj: Node | Component | None, componentClass: PoolKey): void {
    if (!isValid(obj) || !this._nodePool.find(componentClass)) return;
    // This has to come before the node is pooled. Otherwise a load or callback left from this use
    // could change the node while its next user has it.
    this.forget(nodeOf(obj));
    this._nodePool.put(componentClass, obj);
  }

  setMaxSize(max = 10): void {
    this._nodePool.setMaxSize(max);
  }

  /** Until the next `initConfig`, no animation from the table plays and no callbacks run. */
  override clear(): void {
    super.clear();
    this._nodePool.clear();
  }

  /**
   * Does nothing without a folder, an animation or a node. The animation is compared with
   * undefined because the number 0 is a valid one and is looked up as '0'.
   */
  getAndPlayByNode(...args: NodeArguments): void {
    const { dir, anim, node, ...options } = sortArguments<AnimationRequest>(NODE_FORMS, args);
    const { parent, clipKey, wrapMode, callback } = options;
    if (!dir || anim === undefined || !node) return;
    const player = node.getComponent(ClipPlayer) ?? node.addComponent(ClipPlayer);
    player.enabled = true;
    if (parent) node.parent = parent;
    this.getAnimationClips(node, dir, String(anim), clipKey, wrapMode, callback);
  }

  /**
   * Without a wrap mode the node gets the clips but none of them starts. The callback can run
   * before this returns, either because all clips are already built or because the table lacks the
   * animation.
   */
  getAndPlay<C extends Class = undefined>(
    dir: string,
    anim: string | number,
    clipKey: string | None,
    componentClass?: C,
    parent?: Node | None,
    wrapMode?: Wrap,
    callback?: Callback,
  ): Result<C> {
    const result = this.getAnimationNode(componentClass as C, dir, String(anim));
    this.getAndPlayByNode(dir, anim, clipKey, nodeOf(result), parent, wrapMode, callback);
    return result;
  }

  /** Returns the node to the pool at the end of the clip, unless the option is a callback. */
  getAndPlayOnce<C extends Class = undefined>(
    dir: string,
    anim: string | number,
    componentClass: C,
    option?: Option,
    parent?: Node | None,
  ): Result<C> {
    // The listener for the end is added here because this runs once the clip has been started.
    // After an error no end will come, so the node goes back immediately.
    const giveBack: AnimationCallback = (player, isError) => {
      const put = () => this.put(player, componentClass ?? '');
      if (isError) put();
      else player.node.once(ClipEvent.FINISHED, put);
    };
    const { clipKey, callback, ...rest } = readOption(option, parent);
    const { NORMAL } = WrapMode;
    // A callback from the caller replaces giveBack, so that caller must put the node back itself.
    const last = callback ?? giveBack;
    return this.getAndPlay(dir, anim, clipKey, componentClass, rest.parent, NORMAL, last);
  }

  /**
   * A loop has no end at which the node could be returned, so it stays in use until the caller
   * puts it back.
   */
  getAndPlayLoop<C extends Class = undefined>(
    dir: string,
    anim: string | number,
    componentClass: C,
    option?: Option,
    parent?: Node | None,
  ): Result<C> {
    const { clipKey, callback, ...rest } = readOption(option, parent);
    const { LOOP } = WrapMode;
    return this.getAndPlay(dir, anim, clipKey, componentClass, rest.parent, LOOP, callback);
  }

  /**
   * The node belongs to the caller here, so it isn't put into a pool when the clip ends.
   */
  readonly getAndPlayOnceByNode = this.byNode(WrapMode.NORMAL);
  readonly getAndPlayLoopByNode = this.byNode(WrapMode.LOOP);

  /** Shows a single frame of an animation. */
  gotoAndStopFrame(...args: StillArguments): Node | Component {
    const request = sortArguments<AnimationRequest<Node | Sprite>>(STILL_FORMS, args);
    const { clipKey, componentClass, frame = 0, parent, callback } = request;
    const [dir, anim] = args;
    const result = this.getAnimationNode(componentClass, dir, String(anim));
    const node = nodeOf(result);
    if (parent) node.parent = parent;
    // A reused node stays blank until the picture arrives, because reset has emptied its sprite.
    this.setSpriteFrame(node, dir, anim, clipKey, frame, callback);
    return result;
  }

  /** Plays a clip from a file of its own, loading it if the node doesn't have it yet. */
  playAnimByNode<C extends Class = undefined>(
    node: Node,
    clipName: string,
    clipPath: string,
    wrapMode: Wrap = WrapMode.DEFAULT,
    componentClass?: C,
    parent?: Node | None,
    callback?: Callback,
  ): Result<C> {
    if (parent) node.parent = parent;
    const result = componentClass
      ? (node.getComponent(componentClass) ?? node.addComponent(componentClass))
      : node;
    const player = node.getComponent(ClipPlayer) ?? node.addComponent(ClipPlayer);
    const start = () => this._playAnim(player, clipName, wrapMode, callback);
    // A failed load arrives without a clip but still calls start, so that the callback gets an
    // answer.
    const add = (clip: Clip | null) => {
      if (clip && isValid(player)) player.add(clip, clipName);
      start();
    };
    const cached = resources.cached(clipPath, 'clip');
    // Clips are recognised by name alone: a different path under a name the player already has is
    // not loaded.
    if (player.clips.some(({ name }) => name === clipName)) start();
    else if (cached) add(cached);
    else {
      // If the node is put back while the file is loading, the clip is dropped and the callback
      // doesn't run.
      const came = this.whileKept(node, (_error: Error | null, clip: Clip | null) => add(clip));
      resources.load(clipPath, 'clip', undefined, came);
    }
    return result as Result<C>;
  }

  getAndPlayByAnim<C extends Class = undefined>(
    clipName: string,
    clipPath: string,
    componentClass?: C,
    wrapMode: Wrap = WrapMode.DEFAULT,
    parent?: Node | None,
    callback?: Callback,
  ): Result<C> {
    const result = this.getAnimationNode(componentClass as C);
    // The class is null because getAnimationNode has already attached the component that is
    // returned below.
    this.playAnimByNode(nodeOf(result), clipName, clipPath, wrapMode, null, parent, callback);
    return result;
  }

  /** Plays the clip up to a frame, counted from 0, and stops there. */
  gotoAndStopFrameByNode<C extends Class = undefined>(
    clipName: string,
    clipPath: string,
    node: Node,
    frame: number,
    componentClass?: C,
    callback?: Callback,
  ): Result<C> {
    const { NORMAL } = WrapMode;
    // This runs when the clip starts, so the caller's callback reports the start and not the later
    // stop.
    const started: AnimationCallback = (player, isError, state) => {
      if (!state) return;
      const { duration, rate } = state.clip;
      // The chosen frame is shown for its full time: frame 4 at a rate of 10 waits 1000 * 5 / 10 =
      // 500 ms, after which stop sets the time back to 4 / 10 = 0.4 s, where that frame begins.
      const wait = duration > 0 && rate > 0 ? (1000 * (frame + 1)) / rate : 0;
      const stop = () => {
        if (!isValid(player) || !state.playing) return;
        // The timer may fire slightly after the next frame has begun.
        if (rate > 0) player.setTime(frame / rate);
        player.stop();
      };
      // Putting the node back cancels the stop, which could otherwise hit the next user's clip.
      clock.after(wait, this.whileKept(node, stop));
      callback?.(player, isError, state);
    };
    return this.playAnimByNode(node, clipName, clipPath, NORMAL, componentClass, null, started);
  }

  private byNode(wrapMode: Wrap) {
    // The arrow function keeps `this`, so both fields can also be passed on as plain functions.
    return (
      dir: string,
      anim: string | number,
      node: Node,
      option?: Option,
      parent?: Node | None,
    ): void => {
      const { clipKey, callback, ...rest } = readOption(option, parent);
      this.getAndPlayByNode(dir, anim, clipKey, node, rest.parent, wrapMode, callback);
    };
  }

  /**
   * Having no state counts as an error for the callback. A wrap mode of null only looks up the
   * state and starts nothing; undefined can't arrive from playAnimByNode, whose default replaces
   * it.
   */
  private _playAnim(
    player: ClipPlayer,
    clipName: string,
    wrapMode: Wrap,
    callback: Callback,
  ): void {
    const start = wrapMode !== null && wrapMode !== undefined && isValid(player);
    const state = start ? player.play(clipName) : player.state(clipName);
    if (start && state) state.wrapMode = wrapMode;
    callback?.(player, !state, state);
  }

  private newNode(): Node {
    const node = new Node(NODE_NAME);
    frameSprite(node);
    return node;
  }

  private reset(node: Node): void {
    const player = node.getComponent(ClipPlayer);
    // getAnimationClips replaces a player's clips but playAnimByNode adds to them, so they pile up
    // over many uses. Four clips may stay for a quick replay; a fifth triggers the removal.
    if (player && player.clips.length > MOST_CLIPS) {
      for (const clip of player.clips) player.remove(clip);
    }
    node.setScale(1);
    node.angle = 0;
    node.setAnchor(0.5);
    node.opacity = 255;
    node.active = true;
    const sprite = frameSprite(node);
    sprite.frame = null;
    // With raw size and no trimming, showFrame gives the node the size of the whole picture, not
    // of its trimmed part.
    sprite.sizeMode = 'raw';
    sprite.trim = false;
  }
}

/**
 * The type of the option decides its meaning. A node is the parent, and the separate parent
 * argument is then ignored. With a callback or no option the clip key stays empty, which selects
 * the first clip of the animation.
 */
function readOption(option: Option, parent: Node | None) {
  if (typeof option === 'function') return { callback: option, parent };
  if (option instanceof Node) return { parent: option };
  return { clipKey: option, parent };
}

export const animationPool = new AnimationPool();
