import { AdventurePlantView } from '../../../../src/features/events/adventure/AdventurePlantView';
import { node, scroll } from '../../kit';

export default node(
  { size: [588, 560], with: AdventurePlantView },
  { scrollView: scroll({ size: [588, 540] }, { plantContent: node({ size: [492, 140] }) }) },
);
