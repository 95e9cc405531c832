import 'pixi.js/graphics';
import { Container, WebGLRenderer } from 'pixi.js';
import { scene } from '../scene/scene';
import './NodePipe';
import { SceneView } from './SceneView';

/** Draws the scene onto a canvas. */
export class Renderer {
  private readonly stage = new Container();
  private readonly view = new SceneView(scene);

  private constructor(private readonly pixi: WebGLRenderer) {
    this.stage.addChild(this.view.root);
  }

  /** Fails where there is no WebGL. */
  static async create(): Promise<Renderer> {
    const pixi = new WebGLRenderer();
    await pixi.init({ backgroundAlpha: 1, manageImports: false });
    return new Renderer(pixi);
  }

  get canvas(): HTMLCanvasElement {
    return this.pixi.canvas as HTMLCanvasElement;
  }

  /** Size on the page, pixels of the screen for each of the page, and how many units are seen in height. */
  resize(width: number, height: number, ratio: number, visibleHeight: number): void {
    this.pixi.resize(width, height, ratio);
    this.stage.scale.set(height / visibleHeight);
    this.stage.y = height;
  }

  draw(): void {
    this.view.follow();
    this.pixi.render(this.stage);
  }
}
