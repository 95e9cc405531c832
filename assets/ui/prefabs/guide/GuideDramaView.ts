/*
 * Lays out an empty full-screen container and a button at the lower right that calls nextStep. The
 * button is declared last, so it is drawn over whatever the container receives.
 */
import { GuideDramaView } from '../../../../src/features/start/guide/GuideDramaView';
import { fill, node, plate, press, screen, title } from '../../kit';

export default screen(
  { with: GuideDramaView },
  {
    Container: node({ size: [720, 1280], edges: fill }),
    skip: plate(
      'pill',
      { size: [150, 72], edges: { bottom: 64, right: 24 }, with: press('nextStep') },
      { nextLabel: title(28, { width: 130 }) },
    ),
  },
);
