import { MainItemCP } from '../../../../src/features/main/main/MainItemCP';
import { entry } from '../../board';
import { light, plate } from '../../kit';

/** Limited-time offers show the time left on their picture. */
export default entry(MainItemCP, '', '', {
  timeBG: plate('pill', { size: [84, 26], at: [0, -4] }, { time: light(18, { width: 76 }) }),
});
