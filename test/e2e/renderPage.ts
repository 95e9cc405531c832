/*
 * Builds the scene that the render tests look at, and offers them functions to change it and to
 * read its colours. `start` makes the shared `frame`, adds the nodes and then hands the page to
 * the engine. `add` records nodes by name in `nodes`, through which later functions find them
 * again. `colors` draws a frame and reads pixels back, so a test sees what is really on the
 * canvas.
 */
import {
  Button,
  Color,
  canvas,
  EditBox,
  Frame,
  frameHooks,
  Graphics,
  InputBlocker,
  Label,
  Mask,
  Material,
  Node,
  runFrame,
  Sprite,
  screen,
  Texture,
  WebView,
} from '../../engine';
import { startBrowser } from '../../engine/render';

type Place = [x: number, y: number];

/** 40 × 40: red and green at the top, blue and white at the bottom, with a cyan edge of 5. */
function quarters(): Frame {
  const image = document.createElement('canvas');
  image.width = image.height = 40;
  const context = image.getContext('2d') as CanvasRenderingContext2D;
  // `i % 2` chooses the column and `i < 2` the row: blue has i = 2 and is painted at (0, 20), the
  // bottom left.
  for (const [i, color] of ['#f00', '#0f0', '#00f', '#fff'].entries()) {
    context.fillStyle = color;
    context.fillRect((i % 2) * 20, i < 2 ? 0 : 20, 20, 20);
  }
  context.strokeStyle = '#0ff';
  // The line is centred on the edge of the image, so half of its 10 pixels fall outside and 5
  // remain.
  context.lineWidth = 10;
  context.strokeRect(0, 0, 40, 40);
  const area = { x: 0, y: 0, w: 40, h: 40, left: 0, top: 0, width: 40, height: 40 };
  return new Frame('quarters', new Texture('quarters', 40, 40, 1, image), {
    ...area,
    border: [10, 10, 10, 10],
  });
}

let frame: Frame;
/**
 * A node added under a name that is already taken replaces the earlier entry here, though not in
 * the scene.
 */
const nodes: Record<string, Node> = {};

function add(name: string, [x, y]: Place, parent = canvas): Node {
  const node = new Node(name);
  node.setPosition(x, y);
  parent.addChild(node);
  nodes[name] = node;
  return node;
}

function picture(name: string, place: Place, parent = canvas): Sprite {
  const sprite = add(name, place, parent).addComponent(Sprite);
  // `frame` has to be set by then, which is why `start` creates it before it builds.
  sprite.frame = frame;
  return sprite;
}

function label(name: string, place: Place, text: string): Label {
  const label = add(name, place).addComponent(Label);
  label.fontSize = 60;
  label.text = text;
  return label;
}

/** Clips a picture of 80 × 80. */
function pathMask(name: string, place: Place, inverted: boolean): Mask {
  const mask = add(name, place).addComponent(Mask);
  mask.type = 'path';
  mask.inverted = inverted;
  picture(`in ${name}`, [0, 0], mask.node).node.scale = 2;
  return mask;
}

/** A view of 60 × 60 whose only row is 300 below it. */
function list(name: string, place: Place): void {
  const frame = add(name, place);
  frame.setSize(60, 60);
  frame.addComponent(Mask);
  // The window reaches only 30 below its middle, so a row at -300 stays cut off until its content
  // moves or the mask is switched off.
  picture(`row of ${name}`, [0, -300], add(`content of ${name}`, [0, 0], frame));
}

/**
 * The places keep the pictures apart, so that each sampled pixel belongs to one case. The expected
 * colours in `render.test.ts` depend on these numbers; both must change together.
 */
function build(): void {
  picture('plain', [-300, 500]);
  const turned = picture('turned', [-200, 500]).node;
  // A quarter turn to the left takes the red corner from the top left to the bottom left.
  turned.angle = 90;
  const mirrored = picture('mirrored', [-100, 500]).node;
  mirrored.scaleX = -1;
  // The picture now extends to the right and upwards from (0, 500), so (10, 510) is in its blue
  // bottom left quarter.
  picture('corner', [0, 500]).node.setAnchor(0, 0);

  const tinted = picture('tinted', [-300, 400]);
  tinted.node.color = new Color(0xff0000);
  tinted.node.opacity = 128;
  // The child inherits opacity but no tint: its white quarter becomes 128,128,128, while that of
  // its parent becomes 128,0,0.
  picture('child', [100, 0], tinted.node);
  const sliced = picture('sliced', [0, 400]);
  sliced.type = 'sliced';
  sliced.sizeMode = 'custom';
  // The borders keep their size when the picture is stretched: the left edge is at -50, so cyan
  // ends at -45 and -42 is already red.
  sliced.node.setSize(100, 60);
  // A quarter of the 40 units from 80 to 120 remains, so 87 is red and 95 is empty.
  picture('filled', [100, 400]).fill = 0.25;
  // Pure red becomes 76, which is 0.299 × 255, the usual weight of red in brightness.
  picture('grey', [200, 400]).grey = true;
  const lit = picture('hue', [300, 400]);
  lit.setMaterial(Material.HSL);
  lit.getMaterial().set('u_dH', 120);

  const outer = add('outer', [-300, 300]);
  outer.setSize(60, 60);
  outer.addComponent(Mask);
  // The outer mask covers x from -330 to -270, the inner one from -300 to -240. Only their
  // overlap, from -300 to -270, may show the picture.
  const inner = add('inner', [30, 0], outer);
  inner.setSize(60, 60);
  inner.addComponent(Mask);
  picture('masked', [0, 0], inner).node.scale = 5;
  const slanted = add('slanted', [-100, 300]);
  slanted.setSize(60, 60);
  // Turned by 45°, the square reaches about 42 units straight up, so (-100, 338) is inside. (-75,
  // 325) would be inside the upright square, but lies beyond the slanted side.
  slanted.angle = 45;
  slanted.addComponent(Mask);
  picture('below', [0, 0], slanted).node.scale = 5;
  const hole = pathMask('hole', [100, 300], true);
  // The point (105, 305) is about 7 from the centre and is cut out; (125, 325) is about 35 away
  // and stays.
  hole.drawing.circle(0, 0, 20);
  hole.drawing.fill();
  // Neither of these two masks gets a path. Inverted, that cuts out nothing; otherwise it leaves
  // nothing.
  pathMask('nothing cut out', [0, 300], true);
  pathMask('nothing left', [300, 300], false);

  const shape = add('shape', [200, 300]).addComponent(Graphics).drawing;
  shape.fillColor = new Color(0x00ffff);
  shape.rect(0, 0, 30, 30);
  shape.fill();
  picture('under', [-300, 200]);
  // They overlap at (-295, 195), where `over` is red and `under` is white, so the colour there
  // tells which is in front.
  picture('over', [-290, 190]);
  // Full blocks leave no gaps between strokes, so the sampled pixel is green whatever the font.
  label('text', [0, 200], '███').node.color = '#00ff00';
  list('scrolled', [100, 200]);
  list('opened', [200, 200]);
}

export async function start(): Promise<boolean> {
  const style = 'html,body{margin:0;height:100%;background:#fff}';
  document.head.append(Object.assign(document.createElement('style'), { textContent: style }));
  frame = quarters();
  build();
  return startBrowser(document.body);
}

/** As old phones do. */
export function startWithWebGL1(): Promise<boolean> {
  const { getContext } = HTMLCanvasElement.prototype;
  // A plain function, because `this` must be the canvas on which the page calls it. Other kinds of
  // context go to the real method, with the same canvas.
  const older = function (this: HTMLCanvasElement, ...[kind, options]: [string, object?]) {
    return kind === 'webgl2' ? null : Reflect.apply(getContext, this, [kind, options]);
  };
  // Must happen before `start`, since a canvas keeps the kind of context it got first.
  Object.assign(HTMLCanvasElement.prototype, { getContext: older });
  return start();
}

export function startWithoutWebGL(): Promise<boolean> {
  HTMLCanvasElement.prototype.getContext = () => null;
  return startBrowser(document.body);
}

const letters: Record<string, string> = {
  '0,0,0': 'black',
  '255,0,0': 'red',
  '0,255,0': 'green',
  '0,0,255': 'blue',
  '255,255,255': 'white',
  '0,255,255': 'cyan',
};

/** The colours at positions relative to the middle of the scene: a name, or the three numbers. */
export function colors(places: Place[]): string[] {
  // Draws right before copying, in the same task: a browser may clear a WebGL canvas once it has
  // been shown, and the copy would be empty.
  runFrame();
  const drawn = document.querySelector('canvas') as HTMLCanvasElement;
  const copy = document.createElement('canvas');
  copy.width = drawn.width;
  copy.height = drawn.height;
  const context = copy.getContext('2d') as CanvasRenderingContext2D;
  context.drawImage(drawn, 0, 0);
  // Canvas pixels per unit. With 1280 pixels for 1280 units it is 1, and a y of 510 is read at 640
  // - 510 = 130 from the top.
  const scale = drawn.height / screen.visibleSize.height;
  return places.map(([x, y]) => {
    const left = Math.floor(drawn.width / 2 + x * scale);
    const top = Math.floor(drawn.height / 2 - y * scale);
    const rgb = [...context.getImageData(left, top, 1, 1).data.slice(0, 3)].join();
    // Mixed colours have no name and are returned like "76,76,76".
    return letters[rgb] ?? rgb;
  });
}

/** A text grows to ten times its size after it was drawn. */
export function enlargeText(): void {
  const text = label('enlarged', [0, -100], '█');
  text.fontSize = 12;
  text.node.color = '#00ff00';
  // Draws the text once at its small size; otherwise it would first be drawn enlarged, and nothing
  // would have to be sharpened.
  frameHooks.draw();
  text.node.scale = 10;
}

/** Moves, hides, removes, uncovers and reorders the nodes. */
export function change(): void {
  // Now `under` is in front, and the shared place turns from red to white.
  if (nodes.over) nodes.over.z = -1;
  if (nodes.plain) nodes.plain.active = false;
  nodes.turned?.destroy();
  if (nodes.mirrored) changeUnseen(nodes.mirrored);
  nodes.hole?.getComponent(Mask)?.drawing.clear();
  // Moves the content up by the 300 that its row lies below the window.
  nodes['content of scrolled']?.setPosition(0, 300);
  const mask = nodes.opened?.getComponent(Mask);
  if (mask) mask.enabled = false;
  countUp();
}

/** Moves and tints a node while it is transparent. */
function changeUnseen(node: Node): void {
  node.opacity = 0;
  // Drawn while unseen, so the move and the tint below happen to a node that isn't visible. Both
  // must still show once it is opaque again.
  frameHooks.draw();
  node.setPosition(0, -500);
  node.color = '#00ff00';
  frameHooks.draw();
  node.opacity = 255;
}

/** Shows more texts in succession than fit into the shared textures. */
function countUp(): void {
  const counter = label('counter', [0, -400], '');
  counter.fontSize = 150;
  for (let i = 0; i < 60; i++) {
    counter.text = `${i} ${i} ${i} ${i}`;
    // Draws each text before the next replaces it; without this, only the last would ever need
    // room in a texture.
    frameHooks.draw();
  }
}

export function loseContext(): Promise<void> {
  const drawn = document.querySelector('canvas') as HTMLCanvasElement;
  // Asking again for the same kind returns the context already in use, so this loses the engine's
  // own.
  const extension = drawn.getContext('webgl2')?.getExtension('WEBGL_lose_context');
  extension?.loseContext();
  return new Promise((resolve) => {
    drawn.addEventListener('webglcontextrestored', () => resolve(), { once: true });
    // The context comes back only after a pause, so that the page is told of the loss first. The
    // promise resolves with the event of the restoration.
    setTimeout(() => extension?.restoreContext(), 50);
  });
}

/** A picture of 8 × 8 pixels that the page loads. */
export function showFile(path: string, place: Place, side = 8): void {
  // Replaces the frame that `picture` has set. As the newest node, it lies in front of the others
  // at its place.
  picture('file', place).frame = Frame.of(new Texture(path, side, side, side / 40));
}

/** A button and an edit box. Returns what happens to them. */
export function widgets(): void {
  const button = picture('button', [-200, -300]).addComponent(Button);
  button.clicks = [
    {
      handler: () => {
        document.title = 'clicked';
      },
    },
  ];
  const box = picture('box', [200, -300]).addComponent(EditBox);
  // The text to which typing is added, so that a test can tell adding from replacing.
  box.text = 'a';
}

/** In units. */
export function shownHeight(): number {
  return screen.visibleSize.height;
}

/** A web page, and something that can cover it like a dialog. */
export function webPage(): void {
  const web = add('web', [0, 0]);
  web.setSize(200, 200);
  web.addComponent(WebView).url = `${location.origin}/tools/page/page.html`;
  // Added after the web page and larger than it, so it covers the page completely once it is
  // active.
  const cover = add('cover', [0, 0]);
  cover.setSize(600, 600);
  cover.addComponent(InputBlocker);
  cover.active = false;
}

export function coverWebPage(covered: boolean): void {
  if (nodes.cover) nodes.cover.active = covered;
}

export function written(): string | undefined {
  return nodes.box?.getComponent(EditBox)?.text;
}

/** From now on, Enter sends the typed text to the page's title. */
export function sendByEnter(): void {
  const box = nodes.box?.getComponent(EditBox);
  if (!box) return;
  // The title must be set first, since the next line empties the box.
  box.submit = () => {
    document.title = box.text;
    box.text = '';
  };
}
