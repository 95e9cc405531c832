import 'pixi.js/graphics';
import './ColorShift';
import './NodePipe';
import './Scissor';
import { Container, Ticker, WebGLRenderer } from 'pixi.js';
import { clock } from '../core/clock';
import { scene } from '../scene/scene';
import { SceneView } from './SceneView';
import { allowSides, fitPages, nextArrived } from './textures';

/** Ms between two cleanups of what pixi.js no longer needs. */
const TIDY = 1000;

/** Draws the scene onto a canvas. */
export class Renderer {
  private readonly stage = new Container();
  private readonly view: SceneView;
  private tidyAt = 0;

  private constructor(private readonly pixi: WebGLRenderer) {
    this.view = new SceneView(scene, (page) => pixi.texture.initSource(page));
    this.stage.addChild(this.view.root);
    this.canvas.addEventListener('webglcontextrestored', () => this.paintTexts());
  }

  /** Fails if there is no WebGL. The background shows wherever nothing is drawn. */
  static async create(background = '#000000'): Promise<Renderer> {
    // It would run frames of its own.
    Ticker.system.autoStart = false;
    const pixi = new WebGLRenderer();
    await pixi.init({ manageImports: false, background });
    allowSides(pixi.context.supports.nonPowOf2mipmaps);
    return new Renderer(pixi);
  }

  get canvas(): HTMLCanvasElement {
    return this.pixi.canvas as HTMLCanvasElement;
  }

  /**
   * In screen pixels; `visibleHeight` is the height of the scene that fits in, in design units. The
   * lowest `below` pixels show what lies beneath the scene's lower edge.
   */
  resize(width: number, height: number, visibleHeight: number, below = 0): void {
    const scale = (height - below) / visibleHeight;
    this.pixi.resize(width, height);
    this.stage.scale.set(scale);
    this.stage.y = height - below;
    fitPages(scale);
    if (this.view.texts.setScale(scale)) this.view.redrawTexts();
  }

  /** Repaints all texts: a font has arrived, or their textures were lost. */
  paintTexts(): void {
    this.view.texts.clear();
    this.view.redrawTexts();
  }

  draw(): void {
    // Until the browser restores the context, there is nothing to draw on.
    if (this.pixi.context.isLost) return;
    this.view.follow();
    this.pixi.render(this.stage);
    this.uploadAhead();
    this.tidy();
  }

  /**
   * Uploads one picture per frame before it is needed: a view that shows many for the first time
   * would stutter.
   */
  private uploadAhead(): void {
    const picture = nextArrived();
    if (picture) this.pixi.texture.initSource(picture);
  }

  /** Frees what hasn't been drawn for a while. Runs after drawing, so that everything visible is kept. */
  private tidy(): void {
    if (clock.now < this.tidyAt) return;
    this.tidyAt = clock.now + TIDY;
    Ticker.system.update();
    const drawn = this.stage.renderGroup.instructionSet;
    // Leftover entries beyond the used size would keep closed views alive.
    drawn.instructions.length = drawn.instructionSize;
  }
}
