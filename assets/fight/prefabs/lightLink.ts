import { LightLink } from '../../../src/fight/effect/LightLink';
import { sprite } from '../../ui/kit';

/** A beam between two units. */
export default sprite('', { size: [100, 30], anchor: [0, 0.5], with: LightLink });
