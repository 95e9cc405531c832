/*
 * Builds tabs and checkboxes as node specs. Both take their behaviour from `toggling`, whose
 * `Toggle` finds its picture through the child name `mark`, so that key must stay in both `own`
 * records. The caller's children are joined last and can replace the kit's by name.
 */
import { below, type NodeSpec, Toggle, ToggleGroup, use } from '../../../engine';
import { theme } from '../theme';
import { type ClickProps, clicks } from './buttons';
import { type ArrangedProps, type Children, join, line, part, parts, sizeOf } from './node';
import { plate, sprite } from './pictures';
import { label, type Text, title } from './texts';

interface TabProps extends ClickProps {
  text?: Text;
  icon?: string;
  checked?: boolean;
}

/** Tabs side by side, one of which is chosen. */
export function tabs(props: ArrangedProps, children: Children): NodeSpec {
  return line({ ...props, with: parts(ToggleGroup, props.with) }, children);
}

/** One of several tabs above a window's content; `mark` shows while it is chosen. */
export function tab(props: TabProps = {}, children?: Children): NodeSpec {
  const { click, text = '', icon, checked = false, ...rest } = props;
  const [width, height] = sizeOf(rest, [180, 66]);
  // The mark is 7 higher than the tab because the gold frame has 7 units of under-edge: at 180 ×
  // 66 it is 73 high and its face covers the chip exactly. An icon then sits at -48, and the label
  // keeps 180 - 28 - 48 = 104.
  const own = {
    mark: plate('button/gold', { size: [width, height + 7], active: checked }),
    icon: icon !== undefined && sprite(icon, { size: [48, 48], at: [30 - width / 2 + 12, 0] }),
    label: title(26, { text, width: width - 28 - (icon ? 48 : 0), at: [icon ? 26 : 0, 0] }),
  };
  const components = parts(toggling(checked, click), rest.with);
  return plate('chip', { ...rest, size: [width, height], with: components }, join(own, children));
}

const toggling = (checked: boolean, click: ClickProps['click']) =>
  use(Toggle, { _checked: checked, _mark: below('mark'), clicks: clicks(click) });

/** A checkbox with a text next to it. */
export function toggle(
  props: ClickProps & { text?: Text; checked?: boolean } = {},
  children?: Children,
): NodeSpec {
  const { click, text, checked = false, ...rest } = props;
  const [width, height] = sizeOf(rest, [text === undefined ? 66 : 240, 66]);
  // The middle of the box, 33 from the left edge: 0 at width 66, so a lone box is centred, and -87
  // at width 240.
  const left = 33 - width / 2;
  const own = {
    box: sprite('ui/frame/checkBox', { size: [44, 44], at: [left, 0] }),
    mark: sprite('ui/frame/check', {
      size: [40, 44],
      at: [left + 2, 4],
      color: theme.progress.upper,
      active: checked,
    }),
    label:
      text !== undefined &&
      label(24, { text, align: 'left', width: width - 72, at: [left + 36, 0] }),
  };
  return part(
    rest,
    { size: [width, height], with: [toggling(checked, click)] },
    join(own, children),
  );
}
