/*
 * Declares the argument lists accepted by four kinds of animation request, each in two ways: as
 * forms matched at run time, and as a tuple type for the compiler. `sortArguments` picks the first
 * form of the right length whose tests pass and returns the values under its slot names, which are
 * the field names of `AnimationRequest`. The order of the lines therefore decides how an ambiguous
 * call is read. Nothing ties a form list to its tuple type, so the two have to be changed
 * together.
 */
import type { ClipPlayer, ClipState, ComponentClass, Node, Sprite } from '../../engine';
import { forms } from './argumentForms';

/** `state` belongs to the clip that was started, if any. */
export type AnimationCallback<T = ClipPlayer> = (
  target: T,
  isError: boolean,
  state?: ClipState | null,
) => void;

export type None = null | undefined;
/** If missing, nothing starts. */
export type Wrap = number | None;

/** What a request for an animation from the table can specify. */
export interface AnimationRequest<T = ClipPlayer> {
  /**
   * Slot names in the forms are plain strings, so renaming a field here without renaming its slots
   * compiles, but the value then arrives under the old name.
   */
  target: Node | ClipPlayer | Sprite;
  dir: string;
  anim: string | number;
  node: Node;
  parent: Node | None;
  componentClass: Class;
  clipKey: string | None;
  wrapMode: Wrap;
  frame: number;
  callback: AnimationCallback<T> | None;
}

/**
 * Among forms of equal length the stricter ones come first. `(node, 'a', 'b')` is read as folder
 * and animation because the third value is text; `(node, 'a', 2)` fails that test and falls
 * through to animation and wrap mode.
 */
export const CLIP_FORMS = forms(
  'target anim',
  'target dir anim:text',
  'target anim wrapMode',
  'target anim wrapMode:number callback',
  'target dir anim callback:function',
  'target dir anim wrapMode:number',
  'target dir anim clipKey',
  'target dir anim clipKey:text callback:function',
  'target dir anim wrapMode callback:function',
  'target dir anim clipKey wrapMode callback',
);

type Callback = AnimationCallback | None;

/** Without a folder, the animation is looked up in the folder "default". */
export type ClipArguments = [
  target: Node | ClipPlayer,
  ...options:
    | [anim: string]
    | [dir: string, anim: string]
    | [anim: string, wrapMode: Wrap]
    | [anim: string, wrapMode: number, callback: Callback]
    | [dir: string, anim: string, option: Callback | number | string]
    | [dir: string, anim: string, keyOrMode: string | Wrap, callback: AnimationCallback]
    | [dir: string, anim: string, clipKey: string | None, wrapMode: Wrap, callback: Callback],
];

/**
 * With four arguments, text is a clip key, a number is a frame, and whatever is left, including
 * null, is the callback. With five, a null in fourth place fails both text tests and so counts as
 * a missing frame.
 */
export const FRAME_FORMS = forms(
  'target dir anim',
  'target dir anim clipKey:text',
  'target dir anim frame:number',
  'target dir anim callback',
  'target dir anim clipKey:text frame:number',
  'target dir anim clipKey:text callback',
  'target dir anim frame callback',
  'target dir anim clipKey frame callback',
);

/**
 * Here the callback receives the node or sprite itself instead of a clip player.
 */
type FrameCallback = AnimationCallback<Node | Sprite> | None;

export type FrameArguments = [
  target: Node | Sprite,
  dir: string,
  anim: string | number,
  ...options:
    | []
    | [option: string | number | FrameCallback]
    | [clipKey: string, option: number | FrameCallback]
    | [frame: number | None, callback: FrameCallback]
    | [clipKey: string | None, frame: number, callback: FrameCallback],
];

/**
 * With six arguments, the `node:node` test tells the two forms apart: if the third value is a
 * node, a parent follows it; otherwise it is the clip key, which may be null, and the node comes
 * fourth.
 */
export const NODE_FORMS = forms(
  'dir anim node',
  'dir anim node clipKey:text',
  'dir anim node callback:function',
  'dir anim node wrapMode:number',
  'dir anim node parent',
  'dir anim node wrapMode clipKey:text',
  'dir anim node wrapMode callback',
  'dir anim node:node parent wrapMode callback',
  'dir anim clipKey node wrapMode callback',
  'dir anim clipKey node parent wrapMode callback',
);

/** Animation names may be given as numbers. */
export type NodeArguments = [
  dir: string,
  anim: string | number,
  ...options:
    | [node: Node]
    | [node: Node, option: string | Callback | number | Node]
    | [node: Node, wrapMode: Wrap, option: string | Callback]
    | [node: Node, parent: Node | None, wrapMode: Wrap, callback: Callback]
    | [clipKey: string | None, node: Node, wrapMode: Wrap, callback: Callback]
    | [clipKey: string | None, node: Node, parent: Node | None, wrapMode: Wrap, callback: Callback],
];

/**
 * Relies on the `function` test rejecting component classes: in `('d', 'a', 'key', SomeClass)` the
 * class would otherwise be taken for a callback. `('d', 'a', 'key', SomeClass, 3)` fails the five
 * earlier forms of that length and ends up as clip key, class and frame.
 */
export const STILL_FORMS = forms(
  'dir anim componentClass',
  'dir anim componentClass frame:number',
  'dir anim componentClass parent:node',
  'dir anim componentClass callback:function',
  'dir anim clipKey componentClass',
  'dir anim componentClass frame:number parent:node',
  'dir anim clipKey componentClass parent:node',
  'dir anim componentClass frame:number callback:function',
  'dir anim componentClass parent:node callback:function',
  'dir anim clipKey componentClass callback:function',
  'dir anim clipKey componentClass frame',
  'dir anim clipKey componentClass frame parent:node',
  'dir anim componentClass frame:number parent:node callback',
  'dir anim clipKey componentClass parent:node callback',
  'dir anim clipKey componentClass frame callback',
  'dir anim clipKey componentClass frame parent callback',
);

type Class = ComponentClass | None;

export type StillArguments = [
  dir: string,
  anim: string | number,
  ...options:
    | [componentClass: Class]
    | [componentClass: Class, option: number | Node | FrameCallback]
    | [clipKey: string | None, componentClass: Class]
    | [componentClass: Class, frame: number, option: Node | FrameCallback]
    | [componentClass: Class, parent: Node, callback: FrameCallback]
    | [clipKey: string | None, componentClass: Class, option: number | Node | FrameCallback]
    | [clipKey: string | None, componentClass: Class, frame: number, option: Node | FrameCallback]
    | [componentClass: Class, frame: number, parent: Node, callback: FrameCallback]
    | [clipKey: string | None, componentClass: Class, parent: Node, callback: FrameCallback]
    | [
        clipKey: string | None,
        componentClass: Class,
        frame: number,
        parent: Node | None,
        callback: FrameCallback,
      ],
];
