/*
 * Builds three copies of one way mark that fade from the first to the last. None has a position
 * here, so they lie on each other until code moves them.
 */
import { GuideArrowAnim } from '../../../../src/features/start/guide/GuideArrowAnim';
import { node, sprite } from '../../kit';

const arrow = (opacity: number) => sprite('ui/guide/wayMark', { size: [60, 60], opacity });

export default node(
  { with: GuideArrowAnim },
  { arrowBg0: arrow(255), arrowBg1: arrow(180), arrowBg2: arrow(110) },
);
