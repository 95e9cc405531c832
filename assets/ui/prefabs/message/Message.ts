import { MessageView } from '../../../../src/ui/MessageView';
import { light, plate, screen } from '../../kit';

export default screen(
  { with: MessageView },
  { msgItem: plate('pill', { size: [500, 60], active: false }, { msg: light(28) }) },
);
