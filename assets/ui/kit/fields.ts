/*
 * Builds an input whose `EditBox` writes into labels that it finds by path among the node's
 * children. `maxLength` decides how the typed text is built, and the path has to follow that
 * choice.
 */
import { below, EditBox, Label, Mask, type NodeSpec, use } from '../../../engine';
import { theme } from '../theme';
import { node, type Props, parts, sizeOf } from './node';
import { plate } from './pictures';
import { label, type Text } from './texts';

const MARGIN = 20;

/** A line for typing. */
export function textField(
  props: Props & { placeholder?: Text; maxLength?: number; rightMargin?: number } = {},
): NodeSpec {
  const { placeholder = '', maxLength = 0, rightMargin = MARGIN, ...rest } = props;
  const [width, height] = sizeOf(rest, [400, 66]);
  // With a limit the label is the child `text` itself; without one it is `line` inside the mask
  // `text`. Change these paths together with the children below.
  const box = use(EditBox, {
    _placeholder: placeholder,
    _maxLength: maxLength,
    _label: below(maxLength > 0 ? 'text' : 'text/line', Label),
    _placeholderLabel: below('placeholder', Label),
  });
  // By default 400 - 20 - 20 = 360, starting at -180; a larger `rightMargin` takes space only from
  // the right end.
  const room = width - MARGIN - rightMargin;
  const at = [MARGIN - width / 2, 0] as const;
  const line = { align: 'left', width: room, at } as const;
  // A text of any length would shrink until it can't be read.
  const cut = node(
    { size: [room, height], anchor: [0, 0.5], at, with: Mask },
    { line: label(24, { align: 'left' }) },
  );
  const components = parts(box, rest.with);
  return plate(
    'input',
    { ...rest, size: [width, height], with: components },
    {
      text: maxLength > 0 ? label(24, line) : cut,
      placeholder: label(24, { ...line, color: theme.secondText }),
    },
  );
}
