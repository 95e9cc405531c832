/*
 * Lays out the screen that presents a gain: rays and the reward in the middle, with a text or
 * buttons below. The details for a new plant, the reward title and the buttons start hidden.
 */
import { NewPlant } from '../../../../src/features/gains/push/NewPlant';
import { PushGainView } from '../../../../src/features/gains/push/PushGainView';
import { dusk } from '../../celebration';
import { gainButtons } from '../../gainButtons';
import { i18n, light, node, plate, screen, sprite, title, titleBar } from '../../kit';

/**
 * The hint and the buttons share y = -290, so showing the buttons means hiding the hint. The
 * reward title is scaled with its parent: 60 + 205 * 1.3 = 326.5.
 */
export default screen(
  { with: PushGainView },
  {
    dim: dusk({ with: [] }),
    rays: sprite('ui/frame/rays', { size: [760, 760], at: [0, 60], opacity: 90 }),
    rewardNode: node(
      { at: [0, 60], scale: 1.3 },
      {
        title: title(50, {
          text: i18n('UI_GUIDE_GAIN_TITLE'),
          at: [0, 205],
          width: 500,
          active: false,
        }),
      },
    ),
    newPlant: node(
      { active: false, with: NewPlant },
      {
        titleBar: titleBar({ text: i18n('UI_GAIN_NEW_PLANT'), at: [0, 300] }),
        quality: plate(
          'pill',
          { size: [150, 40], at: [0, -126] },
          { label: light(22, { width: 130 }) },
        ),
        desc: light(25, { at: [0, -190], size: [620, 70] }),
      },
    ),
    next: light(26, { text: i18n('UI_PUSH_NEXT'), at: [0, -290], width: 640 }),
    btns: gainButtons('btns', { at: [0, -290], active: false }),
  },
);
