import { MainItemCP } from '../../../../src/features/main/main/MainItemCP';
import { entry } from '../../board';
import { light, plate } from '../../kit';

/** What is offered for some time has that on its picture. */
export default entry(MainItemCP, '', '', {
  timeBG: plate('pill', { size: [84, 26], at: [0, -4] }, { time: light(18, { width: 76 }) }),
});
