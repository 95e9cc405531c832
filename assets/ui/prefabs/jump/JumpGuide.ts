import { JumpGuideView } from '../../../../src/mod/jump/JumpGuideView';
import { node, screen, sprite } from '../../kit';

export default screen(
  { with: JumpGuideView },
  { guideNode: node({}, { guidArrows: sprite('ui/images/pointer', { at: [0, 70] }) }) },
);
