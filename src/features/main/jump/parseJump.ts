import { log } from '../../../../engine';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';

export interface JumpTarget {
  /** The id of a view. */
  readonly uiid?: number;
  /** The id of a main view tab. */
  readonly id?: number;
  /** The feature that must be open, if it isn't the tab's own. */
  readonly mod?: CliModIndex;
}

/** Jump rows store their arguments as JSON, which may be empty. */
export function parseJump<T extends object = JumpTarget>(args: string): T | null {
  if (!args) return null;
  try {
    return JSON.parse(args) as T;
  } catch (error) {
    log.error('The arguments of a jump', args, error);
    return null;
  }
}
