import { LangItem } from '../../../../src/mod/setting/LangItem';
import { button } from '../../kit';

export default button('blue', {
  size: [420, 96],
  text: '',
  click: 'onClickLang',
  with: LangItem,
});
