import { ToggleGroup } from '../../../../engine';
import { LoginSelectSrvView } from '../../../../src/mod/login/LoginSelectSrvView';
import { button, column, node, scroll, toggle } from '../../kit';

const width = 540;

export default node(
  { size: [width, 560], with: LoginSelectSrvView },
  {
    scrollView: scroll(
      { size: [width, 430], at: [0, 65] },
      { content: column({ gap: 12, width, with: ToggleGroup }) },
    ),
    server: toggle({ size: [width, 76], text: '' }),
    confirmNode: button('green', { size: [260, 96], at: [0, -228], text: '' }),
  },
);
