import { Color } from '../../math/Color';
import type { Frame } from '../Frame';
import type { Run } from './breakLines';
import type { TextStyle } from './TextLayout';

const ENTITIES: Record<string, string> = { lt: '<', gt: '>', amp: '&', quot: '"', apos: "'" };
const ENTITY = /&(lt|gt|amp|quot|apos);/g;
const SPECIAL = /[<>&"']/g;
const CODES = Object.fromEntries(Object.entries(ENTITIES).map(([name, char]) => [char, name]));

/** Escapes text from outside for use in markup: it shows exactly as written. */
export function escapeMarkup(text: string): string {
  return text.replace(SPECIAL, (char) => `&${CODES[char]};`);
}

function unescapeMarkup(text: string): string {
  return text.replace(ENTITY, (_, name: string) => ENTITIES[name] ?? '');
}

const COLOURS: Record<string, string> = {
  black: '#000000',
  white: '#ffffff',
  red: '#ff0000',
  green: '#008000',
  lime: '#00ff00',
  blue: '#0000ff',
  yellow: '#ffff00',
  orange: '#ffa500',
  gold: '#ffd700',
  brown: '#a52a2a',
  pink: '#ffc0cb',
  purple: '#800080',
  magenta: '#ff00ff',
  cyan: '#00ffff',
  gray: '#808080',
  grey: '#808080',
};

function colour(value: string): Color {
  return Color.from(COLOURS[value.toLowerCase()] ?? value);
}

/** How each tag changes the style of its contents; `rest` is the part after the tag name. */
const STYLES: Record<string, (rest: string) => Partial<TextStyle>> = {
  b: () => ({ bold: true }),
  size: (rest) => {
    const size = Number.parseFloat(ownValue(rest));
    return size > 0 ? { size: Math.min(size, LARGEST) } : {};
  },
  color: (rest) => ({ color: colour(ownValue(rest)) }),
  outline: (rest) => {
    const attributes = attributesOf(rest);
    return {
      outline: Math.max(0, Number.parseFloat(attributes.get('width') ?? '1') || 0),
      outlineColor: colour(attributes.get('color') ?? 'black'),
    };
  },
};
const LARGEST = 200;

const TAG = /<(\/?)([a-z]+)(?![a-z])([^<>]*)>/gi;
/** Also matches names without a value. */
const ATTRIBUTE = /([a-z]+)(?:\s*=\s*('[^']*'|"[^"]*"|[^\s'"]+))?/gi;
/** What must follow each tag's name; anything else is treated as text. */
const REST: Record<string, RegExp> = {
  b: /^\s*$/,
  br: /^\s*\/?$/,
  size: /^\s*=/,
  color: /^\s*=/,
  outline: /^(\s|$)/,
  img: /^\s/,
};

function unquote(value: string): string {
  return unescapeMarkup(/^['"]/.test(value) ? value.slice(1, -1) : value);
}

/** The 20 of `size=20`. */
function ownValue(rest: string): string {
  return unquote(rest.slice(rest.indexOf('=') + 1).trim());
}

function attributesOf(rest: string): ReadonlyMap<string, string> {
  const found = new Map<string, string>();
  for (const [, name, value] of rest.matchAll(ATTRIBUTE)) {
    if (name && value) found.set(name.toLowerCase(), unquote(value));
  }
  return found;
}

/** The name of a known tag, or an empty string if this is text. */
function tagName(name: string, closing: boolean, rest: string): string {
  const tag = closing && name.toLowerCase() === 'c' ? 'color' : name.toLowerCase();
  if (!Object.hasOwn(REST, tag)) return '';
  return (closing ? rest.trim() === '' : REST[tag]?.test(rest)) ? tag : '';
}

/**
 * Turns markup into runs. Unknown tags are shown as text; an unclosed tag applies to the end, and a
 * closing tag without an opening one is dropped.
 */
export function parseMarkup(
  text: string,
  base: TextStyle,
  picture: (name: string) => Frame | null,
): Run[] {
  const runs: Run[] = [];
  const open: { tag: string; style: TextStyle }[] = [];
  let style = base;
  const addText = (part: string) => {
    if (part !== '') runs.push({ text: unescapeMarkup(part), style });
  };
  let done = 0;
  for (const match of text.matchAll(TAG)) {
    const [whole, slash, name = '', rest = ''] = match;
    const tag = tagName(name, slash !== '', rest);
    if (!tag) continue;
    addText(text.slice(done, match.index));
    done = match.index + whole.length;
    if (slash) {
      const index = open.findLastIndex((entry) => entry.tag === tag);
      style = (index < 0 ? null : open.splice(index)[0]?.style) ?? style;
    } else if (tag === 'br') runs.push({ text: '\n', style });
    else if (tag === 'img') runs.push(...pictureRun(rest, picture, style));
    else {
      open.push({ tag, style });
      style = { ...style, ...STYLES[tag]?.(rest) };
    }
  }
  addText(text.slice(done));
  return runs;
}

/** If there is no such picture, its `alt` text is used. */
function pictureRun(
  rest: string,
  picture: (name: string) => Frame | null,
  style: TextStyle,
): Run[] {
  const attributes = attributesOf(rest);
  const frame = picture(attributes.get('src') ?? '');
  if (!frame) return [{ text: attributes.get('alt') ?? '', style }].filter(({ text }) => text);
  const height = Number.parseFloat(attributes.get('height') ?? '') || frame.height;
  return [{ frame, height, width: (frame.width * height) / frame.height }];
}
