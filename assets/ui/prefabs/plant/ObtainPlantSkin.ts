import { ObtainPlantSkinView } from '../../../../src/features/garden/battlefield/ObtainPlantSkinView';
import { button, dim, i18n, node, screen, sprite } from '../../kit';

export default screen(
  { with: ObtainPlantSkinView },
  {
    dim: dim(),
    rays: sprite('ui/frame/rays', { size: [760, 760], at: [0, 60] }),
    itemNode: node({ at: [0, 60], scale: 1.3 }),
    confirmBtn: button('green', {
      size: [280, 96],
      at: [0, -260],
      text: i18n('UI_CONFIRM'),
      click: 'confirm',
    }),
  },
);
