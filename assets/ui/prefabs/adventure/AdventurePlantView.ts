/*
 * A scrolling area of 588 by 560 for plants, with a narrower content node of 492 whose name label
 * starts inactive.
 */
import { AdventurePlantView } from '../../../../src/features/events/adventure/AdventurePlantView';
import { label, node, scroll } from '../../kit';

export default node(
  { size: [588, 560], with: AdventurePlantView },
  {
    scrollView: scroll(
      { size: [588, 560] },
      {
        plantContent: node(
          { size: [492, 140] },
          { plantName: label(19, { width: 145, active: false }) },
        ),
      },
    ),
  },
);
