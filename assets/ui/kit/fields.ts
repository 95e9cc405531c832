import { below, EditBox, Label, type NodeSpec, use } from '../../../engine';
import { theme } from '../theme';
import { type Props, parts, sizeOf } from './node';
import { plate } from './pictures';
import { label, type Text } from './texts';

const MARGIN = 20;

/** A line for typing. */
export function textField(
  props: Props & { placeholder?: Text; maxLength?: number; rightMargin?: number } = {},
): NodeSpec {
  const { placeholder = '', maxLength = 0, rightMargin = MARGIN, ...rest } = props;
  const [width, height] = sizeOf(rest, [400, 66]);
  const box = use(EditBox, {
    _placeholder: placeholder,
    _maxLength: maxLength,
    _label: below('text', Label),
    _placeholderLabel: below('placeholder', Label),
  });
  const line = {
    align: 'left',
    width: width - MARGIN - rightMargin,
    at: [MARGIN - width / 2, 0],
  } as const;
  const components = parts(box, rest.with);
  return plate(
    'input',
    { ...rest, size: [width, height], with: components },
    { text: label(24, line), placeholder: label(24, { ...line, color: theme.secondText }) },
  );
}
