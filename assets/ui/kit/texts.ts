import { asset, Label, type LateValue, late, type NodeSpec, RichText, use } from '../../../engine';
import { langEnum } from '../../../src/dataEnum/LangEnum';
import type { ViewKey } from '../../../src/dataEnum/viewKeys';
import { gameUtil } from '../../../src/util/gameUtil';
import { theme } from '../theme';
import { type Props, part } from './node';

/** A literal text, or one given by its key: `i18n('UI_CONFIRM')`. */
export type Text = string | number | LateValue;

interface TextProps extends Props {
  text?: Text;
  /** `at` is where the text begins, ends or has its middle. */
  align?: 'left' | 'center' | 'right';
  /** Longer texts shrink, or wrap if allowed. With a height, the text also stays within that. */
  width?: number;
  wrap?: boolean;
}

/** A text in the player's language, by the name of its constant in `langEnum`. */
export function i18n(name: Uppercase<ViewKey>, ...values: (string | number)[]): LateValue {
  return late(() => gameUtil.getI18nString(langEnum[name], ...values) ?? '');
}

const anchors = { left: 0, center: 0.5, right: 1 };

/** Text for reading, in the dark colour. */
export function label(size: number, props: TextProps = {}): NodeSpec {
  return written(size, { color: theme.text, ...props }, {});
}

/** White letters with a dark outline: headings, digits, and text on buttons and pictures. */
export function title(size: number, props: TextProps = {}): NodeSpec {
  return written(size, props, outlined(size));
}

/** White letters without an outline, for dark backgrounds. */
export function light(size: number, props: TextProps = {}): NodeSpec {
  return written(size, { color: theme.white, ...props }, {});
}

/** A text with markup (`RichText`), wrapped at its width. Its pictures come from the atlas. */
export function rich(
  size: number,
  props: Omit<TextProps, 'wrap'> & { atlas?: string } = {},
): NodeSpec {
  const { text = '', align = 'left', width = 0, atlas, ...rest } = props;
  const values = {
    ...{ _text: asText(text), _fontSize: size, _align: align, _maxWidth: width },
    ...(atlas && { _atlas: asset('atlas', atlas) }),
  };
  const place = { color: theme.text, anchor: [anchors[align], 0.5] as const, ...rest };
  return part(place, { with: [use(RichText, values)] });
}

function outlined(size: number) {
  const outline = size < 30 ? 2 : 2.5;
  return {
    _font: 'title',
    _outline: outline,
    _outlineColor: theme.outline,
    _shadow: size < 24 ? 3 : 4,
  };
}

function written(size: number, props: TextProps, look: Record<string, unknown>): NodeSpec {
  const { text = '', align = 'center', wrap = false, width = 0, height, ...rest } = props;
  const box = rest.size ?? (width && height ? ([width, height] as const) : undefined);
  const values: Record<string, unknown> = {
    _text: asText(text),
    _fontSize: size,
    _align: align,
    ...look,
  };
  if (box) Object.assign(values, { _sizing: 'box', _shrink: true });
  else if (wrap) values._sizing = 'width';
  else values._maxWidth = width;
  const place: Props = { anchor: [anchors[align], 0.5], ...rest };
  return part(place, { size: box ?? [width, size], with: [use(Label, values)] });
}

const asText = (text: Text) => (typeof text === 'number' ? String(text) : text);
