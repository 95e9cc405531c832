/*
 * Draws the same kind of scene, 2,000 sprites on random walks, once with the game's engine and
 * once with plain pixi.js. Preparing builds both sides from one picture and keeps a function for
 * each that moves all sprites and renders one frame. Drawing then runs the chosen function as
 * often as asked, so preparation must have finished before.
 */
import { Container, Sprite as PixiSprite, Texture as PixiTexture, WebGLRenderer } from 'pixi.js';
import { Component, canvas, Node, runFrame } from '../../../engine';
import { Renderer } from '../../../engine/render/Renderer';
import { frameHooks } from '../../../engine/scene/frame';
import { Frame, Texture } from '../../../engine/visual/Frame';
import { Sprite } from '../../../engine/visual/Sprite';

const COUNT = 2000;
/** Small, since only script time counts. */
const WIDTH = 90;
const HEIGHT = 160;

/** The same movement for both sides. */
class Walk {
  x = Math.random() * 720;
  y = Math.random() * 1280;
  private readonly stepX = Math.random() * 6 - 3;
  private readonly stepY = Math.random() * 6 - 3;

  step(): void {
    // Adding 720 before the remainder keeps the result from going negative: from 1 with a step of
    // -3 it becomes 718, so the sprite comes back in at the other edge.
    this.x = (this.x + this.stepX + 720) % 720;
    this.y = (this.y + this.stepY + 1280) % 1280;
  }
}

class Walker extends Component {
  private readonly walk = new Walk();

  override update(): void {
    this.walk.step();
    // The walk counts from a corner, while nodes are placed from the middle of the canvas: 0
    // becomes -360 and 720 would become 360.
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
  // Rendering hangs on the engine's frame hook, so the one call to runFrame covers both the
  // walkers' updates and the drawing.
  frameHooks.draw = () => renderer.draw();
  return runFrame;
}

async function bare(image: HTMLCanvasElement): Promise<() => void> {
  const renderer = new WebGLRenderer();
  await renderer.init({ width: WIDTH, height: HEIGHT, manageImports: false });
  document.body.append(renderer.canvas as HTMLCanvasElement);
  // The scale is 160 / 1280 = 0.125, which fits the 720 units of width into 90 pixels.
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
      // In pixi.js y grows downwards, so a walk at 1000 is drawn at 280.
      sprite.position.set(walk.x, 1280 - walk.y);
    }
    renderer.render(stage);
  };
}

let frames: { readonly own: () => void; readonly bare: () => void };

export async function prepare(): Promise<void> {
  const image = picture();
  frames = { own: await ours(image), bare: await bare(image) };
}

export async function draw(which: keyof typeof frames, count: number): Promise<void> {
  // The last frame must have been presented, or its work would count here.
  await new Promise(requestAnimationFrame);
  for (let i = 0; i < count; i++) frames[which]();
}
