import { JumpGuideView } from '../../../../src/features/main/jump/JumpGuideView';
import { node, screen, sprite } from '../../kit';

/** The guide's glove. It bobs above the target, which its finger touches. */
const hand = sprite('ui/guide/hand', { size: [131, 150], anchor: [0.36, 0.814], at: [0, -105] });

export default screen(
  { with: JumpGuideView },
  { guideNode: node({}, { guidArrows: node({ at: [0, 70] }, { hand }) }) },
);
