import { log } from '../../../../engine';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';

export interface JumpTarget {
  /** A view. */
  readonly uiid?: number;
  /** A tab of the main view. */
  readonly id?: number;
  /** The feature that has to be open there, if it isn't that of the tab. */
  readonly mod?: CliModIndex;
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
