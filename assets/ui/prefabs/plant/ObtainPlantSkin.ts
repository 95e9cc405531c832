/*
 * Celebrates a new plant skin over a darkened screen, with the title above, rays behind the item
 * and a description and button below.
 */
import { ObtainPlantSkinView } from '../../../../src/features/garden/battlefield/ObtainPlantSkinView';
import { dusk } from '../../celebration';
import { button, i18n, light, node, screen, sprite, titleBar } from '../../kit';

/**
 * The rays and the item share the centre [0, 60] and must be moved together.
 */
export default screen(
  { with: ObtainPlantSkinView },
  {
    dim: dusk(),
    rays: sprite('ui/frame/rays', { size: [760, 760], at: [0, 60] }),
    itemNode: node({ at: [0, 60], scale: 0.94 }),
    confirmBtn: button('green', {
      size: [280, 96],
      at: [0, -260],
      text: i18n('UI_CONFIRM'),
      click: 'confirm',
    }),
    titleBar: titleBar({ text: i18n('UI_GAIN_NEW_SKIN'), at: [0, 350] }),
    desc: light(26, { at: [0, -184], width: 640 }),
  },
);
