/*
 * The slot picture of one cell, as in `riskMap`'s `gridPrefab`.
 */
import { sprite } from '../../../ui/kit';

export default sprite('ui/atlas/fight/slot');
