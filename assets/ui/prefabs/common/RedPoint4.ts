import { light, plate } from '../../kit';

/** Wide enough for a word. */
export default plate('badge', { size: [74, 36] }, { label: light(20, { width: 58 }) });
