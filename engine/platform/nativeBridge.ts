import { log } from '../core/errors';

/** A call to the native code around the game. */
export interface NativeCall {
  /** Android: class path, with slashes. */
  readonly class: string;
  /** Android: name of a static method. iOS: selector. */
  readonly method: string;
  /** Android only: types of the arguments and the result. */
  readonly signature?: string;
  readonly arguments: readonly unknown[];
}

/** Access to native code. An app's shell replaces `call`. */
export const nativeBridge = {
  call(request: NativeCall): unknown {
    log.warn(`There is no native code here to answer '${request.method}' of '${request.class}'`);
    return null;
  },
  /**
   * Maps a path to the name under which the app stores the file, in builds that rename files; null
   * elsewhere.
   */
  storedAs: null as ((path: string) => string) | null,
};

/** Messages from native code and mini-game platforms, as events on `engineEvents`. */
export const NativeEvent = {
  /** Carries a JSON text. */
  RECEIVE_SDK_JSON: 'RECEIVE_SDK_JSON',
  /** Carries an object. */
  XYX_SDK_JSON: 'XYX_SDK_JSON',
  RELOAD_BANNER: 'reload_banner',
} as const;
