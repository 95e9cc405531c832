import { Mask } from '../../../../engine';
import { AnnounceMentView } from '../../../../src/ui/AnnounceMentView';
import { light, line, plate, screen, sprite } from '../../kit';

/** Below the top bar and below a notch. */
export default screen(
  { with: AnnounceMentView },
  {
    bar: plate(
      'pill',
      { size: [640, 52], edges: { top: 190 }, with: Mask, active: false },
      {
        AnnounceMentItem: line(
          { gap: 10, height: 52, anchor: [0, 0.5], active: false },
          {
            icon: sprite('ui/atlas/main/notice', { size: [38, 38] }),
            AnnounceMentLabel: light(26),
          },
        ),
      },
    ),
  },
);
