import { register } from '../../../engine';
import { MapDuoNode } from './MapDuoNode';

/** The map of two partners. */
export class MapPVENode extends MapDuoNode {}

register({ MapPVENode });
