import { Container, Sprite as PixiSprite, Texture as PixiTexture, WebGLRenderer } from 'pixi.js';
import { Component, canvas, Node, runFrame } from '../../../engine';
import { Renderer } from '../../../engine/render/Renderer';
import { frameHooks } from '../../../engine/scene/frame';
import { Frame, Texture } from '../../../engine/visual/Frame';
import { Sprite } from '../../../engine/visual/Sprite';

const COUNT = 2000;
const ROUNDS = 60;
const WARM_UP = 15;
/** Frames measured at once: the browser's timer is coarse. */
const FRAMES = 5;
/** Small, since only the time of the scripts counts. */
const WIDTH = 90;
const HEIGHT = 160;

/** The same walk for both sides. */
class Walk {
  x = Math.random() * 720;
  y = Math.random() * 1280;
  private readonly stepX = Math.random() * 6 - 3;
  private readonly stepY = Math.random() * 6 - 3;

  step(): void {
    this.x = (this.x + this.stepX + 720) % 720;
    this.y = (this.y + this.stepY + 1280) % 1280;
  }
}

class Walker extends Component {
  private readonly walk = new Walk();

  override update(): void {
    this.walk.step();
    this.node.setPosition(this.walk.x - 360, this.walk.y - 640);
  }
}

function picture(): HTMLCanvasElement {
  const image = document.createElement('canvas');
  image.width = image.height = 64;
  const context = image.getContext('2d');
  context?.fillRect(8, 8, 48, 48);
  return image;
}

async function ours(image: HTMLCanvasElement): Promise<() => void> {
  const renderer = await Renderer.create();
  renderer.resize(WIDTH, HEIGHT, 1280);
  document.body.append(renderer.canvas);
  canvas.setSize(720, 1280);
  canvas.setPosition(360, 640);
  const frame = Frame.of(new Texture('test', 64, 64, 1, image));
  for (let i = 0; i < COUNT; i++) {
    const node = new Node();
    node.addComponent(Sprite).frame = frame;
    node.addComponent(Walker);
    canvas.addChild(node);
  }
  frameHooks.draw = () => renderer.draw();
  return runFrame;
}

async function bare(image: HTMLCanvasElement): Promise<() => void> {
  const renderer = new WebGLRenderer();
  await renderer.init({ width: WIDTH, height: HEIGHT, manageImports: false });
  document.body.append(renderer.canvas as HTMLCanvasElement);
  const stage = new Container({ scale: HEIGHT / 1280 });
  const texture = PixiTexture.from(image);
  const sprites = Array.from({ length: COUNT }, () => {
    const sprite = new PixiSprite({ texture, anchor: 0.5 });
    stage.addChild(sprite);
    return { sprite, walk: new Walk() };
  });
  return () => {
    for (const { sprite, walk } of sprites) {
      walk.step();
      sprite.position.set(walk.x, 1280 - walk.y);
    }
    renderer.render(stage);
  };
}

const median = (values: number[]) => values.sort((a, b) => a - b)[values.length >> 1] ?? 0;

/** The fastest of a few tries, which other programs on the machine disturbed least. */
async function time(frame: () => void): Promise<number> {
  // The picture of the last frame must be out, or its work would count here.
  await new Promise(requestAnimationFrame);
  let best = Number.POSITIVE_INFINITY;
  for (let attempt = 0; attempt < 4; attempt++) {
    const start = performance.now();
    for (let i = 0; i < FRAMES; i++) frame();
    best = Math.min(best, performance.now() - start);
  }
  return best / FRAMES;
}

/** Script time of a frame in bare pixi.js, in ms, and how many times that the engine takes. */
export async function measure(): Promise<{ pixi: number; ratio: number }> {
  const image = picture();
  const [engineFrame, pixiFrame] = [await ours(image), await bare(image)];
  const pixi: number[] = [];
  const ratios: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    // Taken in turns: what else the machine does meanwhile slows both alike.
    const times = [await time(pixiFrame), await time(engineFrame)] as const;
    if (round < WARM_UP) continue;
    pixi.push(times[0]);
    ratios.push(times[1] / times[0]);
  }
  return { pixi: median(pixi), ratio: median(ratios) };
}
