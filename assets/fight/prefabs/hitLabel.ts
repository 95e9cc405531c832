/*
 * A node run by `HitLabel`, with one label in HIT digits.
 */
import { HitLabel } from '../../../src/fight/effect/HitLabel';
import { node } from '../../ui/kit';
import { digits } from '../parts';

export default node({ with: HitLabel }, { label: digits('HIT', 44) });
