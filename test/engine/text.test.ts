import { beforeEach, expect, test } from 'vitest';
import {
  Atlas,
  Color,
  canvas,
  defineBitmapFont,
  escapeMarkup,
  Frame,
  instantiate,
  Label,
  type LabelSizing,
  Node,
  NodeEvent,
  Prefab,
  RichText,
  type TextLayout,
  Texture,
  use,
} from '../../engine';

beforeEach(() => canvas.destroyChildren());

/** Without a screen, wide characters measure 1 em and all others half of that. */
function label(size: number, sizing: LabelSizing = 'natural', width = 0, height = 0): Label {
  const node = new Node('label');
  canvas.addChild(node);
  const added = node.addComponent(Label);
  added.sizing = sizing;
  // A natural label takes its size from its text, so just the other modes are given one.
  if (sizing !== 'natural') node.setSize(width, height);
  added.fontSize = size;
  return added;
}

/**
 * A `maxWidth` of 0 means no limit: the text then stays on one line unless it contains a break.
 */
function rich(text: string, maxWidth = 0): RichText {
  const node = new Node('rich');
  canvas.addChild(node);
  const added = node.addComponent(RichText);
  added.fontSize = 20;
  added.maxWidth = maxWidth;
  added.text = text;
  return added;
}

/** The pieces of each line joined into one text. */
function lines(layout: TextLayout): string[] {
  // Pieces with the same baseline belong to one line, and the map keeps the lines in the order of
  // their first piece. An empty line has no piece and so doesn't appear in the result.
  const found = new Map<number, string>();
  for (const piece of layout.pieces) {
    if (piece.kind !== 'text') continue;
    found.set(piece.baseline, (found.get(piece.baseline) ?? '') + piece.text);
  }
  return [...found.values()];
}

test('when the setter returns, a new text has resized the node and reported it', () => {
  const { node } = label(20);
  const text = node.getComponent(Label) as Label;
  const told: number[] = [];
  node.on(NodeEvent.SIZE_CHANGED, () => told.push(node.width));
  text.text = 'abcd';
  expect([node.width, node.height]).toEqual([40, 25]);
  // Setting the same text again reports nothing. The next one does, although the width stays 40,
  // because a second line raises the height from 25 to 50.
  text.text = 'abcd';
  text.text = '植物\nabc';
  expect([node.width, node.height]).toEqual([40, 50]);
  text.text = '植物大战';
  expect(told).toEqual([40, 40, 80]);
});

test('a label of fixed width adapts its height to a new text or width', () => {
  const text = label(20, 'width', 100);
  text.text = 'one two three';
  expect([text.node.width, text.node.height]).toEqual([100, 50]);
  // At 100 wide, `one two` (70) fits and `three` moves to a second line. At 50, each word needs
  // its own line: 3 × 25 = 75.
  text.node.width = 50;
  expect(text.node.height).toBe(75);
});

// Ordinary characters are 10 wide and Chinese ones 20. In the fourth row three characters would
// fill 60 exactly, but then the comma would start the next line, so 大 moves down with it. In the
// fifth, 《 would fit on the first line and moves down to stay with what it opens. The long word is
// cut after five letters, which fill 50.
test.each([
  ['at spaces, which are dropped', 'one two three', 75, ['one two', 'three']],
  ['before a quotation', 'say "yes"', 70, ['say', '"yes"']],
  ['between Chinese characters', '植物大战', 60, ['植物大', '战']],
  ['never before closing punctuation', '植物大，战', 60, ['植物', '大，战']],
  ['never after an opening bracket', '植物《战》', 60, ['植物', '《战》']],
  ['within a word longer than a line', 'ab cdefghij', 50, ['ab', 'cdefg', 'hij']],
  ['at newlines', 'a\n\nb', 100, ['a', 'b']],
])('breaks %s', (_, text, width, expected) => {
  const breaking = label(20, 'width', width);
  breaking.text = text;
  expect(lines(breaking.layout)).toEqual(expected);
});

test('text in a box shrinks to fit, and grows again when there is room', () => {
  const text = label(40, 'box', 100, 40);
  text.shrink = true;
  text.text = 'abcdefghij';
  // The size in use is found in the style of a piece.
  const size = () => {
    const [piece] = text.layout.pieces;
    return piece?.kind === 'text' ? piece.style.size : 0;
  };
  // Ten letters at size 20 are 100 wide, the width of the box. At 400 wide the height is the
  // limit: 40 / 1.25 = 32. Once the box is 100 high the text is back at its own size of 40, and
  // never larger.
  expect(size()).toBe(20);
  text.node.width = 400;
  expect(size()).toBe(32);
  text.node.height = 100;
  expect(size()).toBe(40);
  expect([text.node.width, text.node.height]).toEqual([400, 100]);
});

test('stored values determine the size when the node enters the scene', () => {
  // The values go into the underscored fields, not through the setters that resize a node at once,
  // so the size has to be worked out when the node enters the scene.
  const spec = { with: use(Label, { _text: '植物', _fontSize: 30, _outlineColor: '#5b3210' }) };
  const node = instantiate(new Prefab('test/label', spec));
  canvas.addChild(node);
  expect(node.width).toBe(60);
  expect(node.getComponent(Label)?.outlineColor).toEqual(new Color(0x5b3210));
});

const page = new Texture('page', 100, 100);
const picture = (path: string, width: number, height: number) =>
  new Frame(path, page, { x: 0, y: 0, w: width, h: height, left: 0, top: 0, width, height });

test('a bitmap font shows pictures, scaled by the font size', () => {
  // The advance of 22 is less than the width of 24, so neighbouring glyphs overlap a little. At
  // font size 40 everything doubles: 48 wide, the second glyph at 44, and the node 2 × 44 = 88.
  const glyphs = new Map([['Q', { frame: picture('font/Q', 24, 20), advance: 22 }]]);
  defineBitmapFont({ name: 'COMBO', size: 20, lineHeight: 20, glyphs });
  const text = label(40);
  text.font = 'COMBO';
  text.text = 'QQ';
  expect([text.node.width, text.node.height]).toEqual([88, 40]);
  expect(text.layout.pieces).toMatchObject([
    { kind: 'picture', x: 0, width: 48, glyph: true },
    { kind: 'picture', x: 44, width: 48 },
  ]);
});

test('rich text: nested styles, both ways of closing a colour, and sizes that raise their line', () => {
  const { layout, node } = rich(
    '<b><outline color=black width=2>a<color=#00ff00>b<size=40>c</size></c>d</outline>e</b><br/>f',
  );
  const styles = layout.pieces.map((piece) =>
    piece.kind === 'text'
      ? [
          piece.text,
          piece.style.bold,
          piece.style.outline,
          piece.style.color?.rgb,
          piece.style.size,
        ]
      : [],
  );
  // `undefined` means that the piece has no colour of its own. Each closing tag brings back what
  // was in force before its opening tag, so `d` loses the green but keeps the outline.
  expect(styles).toEqual([
    ['a', true, 2, undefined, 20],
    ['b', true, 2, 0x00ff00, 20],
    ['c', true, 2, 0x00ff00, 40],
    ['d', true, 2, undefined, 20],
    ['e', true, 0, undefined, 20],
    ['f', false, 0, undefined, 20],
  ]);
  expect([node.width, node.height]).toEqual([60, 75]);
});

test('rich text shows pictures from its atlas at the requested height', () => {
  const text = rich("a<img src='12' align=center height=50 /><img src='none' height=50 />b");
  // The atlas arrives after the text and causes a new layout. The picture of 20 × 10 is scaled to
  // a height of 50, so it is 100 wide and `b` starts at 110. The unknown picture takes no room,
  // unless it has an `alt` text to show instead.
  text.atlas = new Atlas('ui/emoji', [picture('ui/emoji/12', 20, 10)]);
  expect(text.layout.pieces).toMatchObject([{ text: 'a' }, { x: 10, width: 100 }, { x: 110 }]);
  expect(text.node.height).toBe(50);
  text.text = "a<img src='none' alt='#9' height=50 />b";
  expect(lines(text.layout)).toEqual(['a#9b']);
});

test('with a maximum width, the node takes that; without one, the width of the text', () => {
  // Six characters of 20 are 120 wide, so four fit into 80 and two wrap, across the borders of the
  // styles.
  const text = rich('植物<b>大战</b>怪物', 80);
  expect([text.node.width, text.node.height]).toEqual([80, 50]);
  text.maxWidth = 0;
  expect([text.node.width, text.node.height]).toEqual([120, 25]);
});

test.each([
  '<b>bold</b> & "quoted" \'text\' &lt;',
  "<img src='12' height=50 />",
  '</outline></b><size=99>',
  '<3 a < b > c',
])('escaped text is shown as written: %s', (text) => {
  const { layout } = rich(`<b>${escapeMarkup(text)}</b>`);
  expect(lines(layout)).toEqual([text]);
  // A `</b>` within the text would end the surrounding bold if it were still read as a tag, so
  // every piece must be bold.
  expect(layout.pieces.every((piece) => piece.kind === 'text' && piece.style.bold)).toBe(true);
});

// Tags that aren't understood stay visible, while stray closing tags and sizes with an unusable
// value vanish. Entities are decoded once: `&amp;lt;` becomes `&lt;` and not `<`.
test.each([
  ['<3 and 1 < 2', '<3 and 1 < 2'],
  ['<script>x</script>', '<script>x</script>'],
  ['<b and c>d', '<b and c>d'],
  ['a</b></color>b', 'ab'],
  ['<size=-5>a<size=x>b<color>', 'ab<color>'],
  ['<b', '<b'],
  ['&amp;lt;', '&lt;'],
])('broken or unknown markup stays text: %s', (text, shown) => {
  expect(lines(rich(text).layout)).toEqual([shown]);
});

// The repeated parts leave tags open or unfinished, which would tempt a parser to search to the
// end of the text from every one of them. The last argument is the time limit in milliseconds.
test("malicious markup doesn't take long to parse", () => {
  // Takes half a second; if the time grew with the square of the length, it would be minutes.
  for (const part of ['<b ', '<', '<outline a=', 'a ', '<aaaa', '<b>']) rich(part.repeat(200_000));
}, 20_000);

test('a natural text with a maximum width shrinks, and its node takes the remaining size', () => {
  const text = label(40);
  text.maxWidth = 100;
  text.text = 'abcd';
  expect(text.node.width).toBe(80);
  text.text = 'abcdefgh';
  // Eight letters at size 40 would be 160 wide, so they shrink to 25 and fill 100. A single piece
  // shows that the text wasn't wrapped, and `fontSize` still returns what was set.
  expect([text.node.width, text.layout.pieces.length]).toEqual([100, 1]);
  expect(text.fontSize).toBe(40);
});
