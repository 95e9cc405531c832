import { log } from '../core/errors';

/** A call into the native code around the game. */
export interface NativeCall {
  /** Android: class path with slashes. */
  readonly class: string;
  /** Android: name of a static method. iOS: the selector. */
  readonly method: string;
  /** Android only: types of the arguments and of the result. */
  readonly signature?: string;
  readonly arguments: readonly unknown[];
}

/** The way into native code. An app's shell puts itself in the place of `call`. */
export const nativeBridge = {
  call(request: NativeCall): unknown {
    log.warn(`No native code here to answer '${request.method}' of '${request.class}'`);
    return null;
  },
  /** Where a file of the app lies, in builds that store files under other names; none elsewhere. */
  storedAs: null as ((path: string) => string) | null,
};

/** Answers of native code and of mini-game platforms, as events of `engineEvents`. */
export const NativeEvent = {
  /** With a JSON text. */
  RECEIVE_SDK_JSON: 'RECEIVE_SDK_JSON',
  /** With a record. */
  XYX_SDK_JSON: 'XYX_SDK_JSON',
  RELOAD_BANNER: 'reload_banner',
} as const;
