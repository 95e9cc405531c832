/*
 * The upper layer of the way, in the path's colour.
 */
import { stretched } from '../../../ui/kit';
import { theme } from '../../../ui/theme';

export default stretched('ui/atlas/fight/way', { color: theme.garden.path });
