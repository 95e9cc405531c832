/*
 * Makes the shared union row a prefab, which the ranking's list loads by path.
 */
import { dungeonUnion } from '../../dungeonUnion';

export default dungeonUnion([588, 84]);
