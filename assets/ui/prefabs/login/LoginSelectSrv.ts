/*
 * Builds the server choice: a scrolling column, a row with a check box and a confirm button. The
 * column starts empty and carries the toggle group, while the one row lies beside it.
 */
import { below, Toggle, ToggleGroup, use } from '../../../../engine';
import { LoginSelectSrvView } from '../../../../src/features/start/login/LoginSelectSrvView';
import { button, column, i18n, label, node, row, scroll, sprite } from '../../kit';
import { theme } from '../../theme';

const width = 540;

/**
 * The box is always drawn, and the toggle works on the check, which it finds by the name `mark`.
 */
const server = row(
  { size: [width, 88], with: use(Toggle, { _mark: below('mark') }) },
  {
    box: sprite('ui/frame/checkBox', { size: [44, 44], at: [-220, 0] }),
    mark: sprite('ui/frame/check', {
      size: [40, 44],
      at: [-218, 4],
      color: theme.progress.upper,
    }),
    label: label(28, { align: 'left', at: [-176, 0], width: 420 }),
  },
);

/**
 * The scroll view ends at y -120 and the button begins at -146, so they do not overlap.
 */
export default node(
  { size: [width, 500], with: LoginSelectSrvView },
  {
    scrollView: scroll(
      { size: [width, 370], at: [0, 65] },
      { content: column({ gap: 14, width, with: ToggleGroup }) },
    ),
    server,
    confirmNode: button('green', {
      size: [280, 100],
      at: [0, -196],
      text: i18n('UI_CONFIRM'),
      click: 'selectSrv',
    }),
  },
);
