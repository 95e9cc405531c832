/*
 * A ground picture with `ScreenCover` attached, for a risk map.
 */
import { ScreenCover } from '../../../src/ui/components/ScreenCover';
import { sprite } from '../../ui/kit';

export default sprite('fight/riskbgs/ground2', { with: ScreenCover });
