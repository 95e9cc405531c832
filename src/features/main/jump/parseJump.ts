import { log } from '../../../../engine';

export interface JumpTarget {
  /** A view. */
  readonly uiid?: number;
  /** A tab of the main view. */
  readonly id?: number;
}

/** Jump rows hold their arguments as JSON texts, which may be empty. */
export function parseJump<T extends object = JumpTarget>(args: string): T | null {
  if (!args) return null;
  try {
    return JSON.parse(args) as T;
  } catch (error) {
    log.error('The arguments of a jump', args, error);
    return null;
  }
}
