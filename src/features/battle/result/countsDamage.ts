import { assetsMgr } from '../../../fight';
import { kindOf } from '../../../rules/battleKinds';

/** Whether this battle is fought for damage: then nobody wins or loses it. */
export const countsDamage = (): boolean => kindOf(assetsMgr.dungType).pays === 'score';
