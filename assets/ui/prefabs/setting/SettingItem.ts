/*
 * Builds one settings row with an icon, a title and a plate that works as its button, under
 * SettingItem.
 */
import { asset, use } from '../../../../engine';
import { SettingItem } from '../../../../src/features/account/setting/SettingItem';
import { label, plate, row, sprite, title } from '../../kit';

/**
 * Index 0 is grey and index 1 green. The plate itself starts green, so a grey state has to be set
 * at run time.
 */
const markFrames = ['grey', 'green'].map((colour) => asset('frame', `ui/frame/button/${colour}`));

export default row(
  { size: [588, 112], with: use(SettingItem, { markFrames }) },
  {
    icon: sprite('', { size: [64, 64], at: [-238, 0] }),
    title: label(28, { align: 'left', width: 256, at: [-188, 0] }),
    btn: plate(
      'button/green',
      { size: [186, 80], at: [180, 0] },
      { desc: title(26, { width: 158 }) },
    ),
  },
);
