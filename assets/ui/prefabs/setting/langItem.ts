/*
 * A language button that reports its tap to onClickLang on LangItem.
 */
import { LangItem } from '../../../../src/features/account/setting/LangItem';
import { button } from '../../kit';

export default button('blue', {
  size: [420, 96],
  text: '',
  click: 'onClickLang',
  with: LangItem,
});
