/*
 * Form for entering a gift code: a picture, a text field that accepts at most 32 characters and a
 * confirm button that calls onSure on CDKEYView. A longer code format needs a higher maxLength
 * here.
 */
import { CDKEYView } from '../../../../src/features/account/setting/CDKEYView';
import { button, i18n, node, sprite, textField } from '../../kit';

export default node(
  { size: [520, 380], with: CDKEYView },
  {
    icon: sprite('ui/atlas/setting/4', { size: [120, 120], at: [0, 118] }),
    editBox: textField({
      size: [480, 80],
      at: [0, -6],
      placeholder: i18n('UI_SETTING_ENTER_CDKEY'),
      maxLength: 32,
    }),
    sureBtn: button('green', {
      size: [280, 96],
      at: [0, -128],
      text: i18n('UI_NOTIFY_CONFIRM'),
      click: 'onSure',
    }),
  },
);
