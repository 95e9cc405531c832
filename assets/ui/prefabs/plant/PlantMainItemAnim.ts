import { flash } from '../../plantPage';

/** A light that runs over a card. */
export default flash();
