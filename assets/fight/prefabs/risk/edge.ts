import { stretched } from '../../../ui/kit';
import { theme } from '../../../ui/theme';

/** Below the pieces of the way. */
export default stretched('ui/atlas/fight/way', { color: theme.garden.pathEdge });
