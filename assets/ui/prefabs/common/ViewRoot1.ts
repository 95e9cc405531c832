import { windowRoot } from '../../windowRoot';

/** The frame of most windows. */
export default windowRoot({}, { left: 30, right: 30, top: 80, bottom: 40 });
