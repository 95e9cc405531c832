import { JumpGuideView } from '../../../../src/features/main/jump/JumpGuideView';
import { node, screen, sprite } from '../../kit';

export default screen(
  { with: JumpGuideView },
  { guideNode: node({}, { guidArrows: sprite('ui/images/pointer', { at: [0, 70] }) }) },
);
