import { CDKEYView } from '../../../../src/mod/setting/CDKEYView';
import { button, node, sprite, textField } from '../../kit';

export default node(
  { size: [520, 380], with: CDKEYView },
  {
    icon: sprite('ui/atlas/setting/4', { size: [120, 120], at: [0, 118] }),
    editBox: textField({ size: [480, 80], at: [0, -6], maxLength: 32 }),
    sureBtn: button('green', { size: [280, 96], at: [0, -128], text: '', click: 'onSure' }),
  },
);
