import { clock } from '../core/clock';
import { touchDispatcher } from '../input/TouchDispatcher';
import { Vec2 } from '../math/Vec2';
import { screen } from '../screen';

/** Passes touches and mouse input on the canvas to the nodes. */
export class Pointers {
  /** The browser's pointer ids, indexed by our own finger numbers. */
  private readonly fingers: (number | null)[] = [];

  constructor(private readonly canvas: HTMLCanvasElement) {
    const { style } = canvas;
    style.touchAction = 'none';
    style.userSelect = 'none';
    style.setProperty('-webkit-touch-callout', 'none');
    canvas.addEventListener('contextmenu', (event) => event.preventDefault());
    canvas.addEventListener('pointerdown', (event) => this.down(event));
    canvas.addEventListener('pointermove', (event) => this.send('move', event));
    canvas.addEventListener('pointerup', (event) => this.send('end', event));
    canvas.addEventListener('pointercancel', (event) => this.send('cancel', event));
    // Also fires after each end, when the finger has already been forgotten.
    canvas.addEventListener('lostpointercapture', (event) => this.send('cancel', event));
  }

  /** The page goes to the background, where the release of the fingers won't be reported. */
  cancelAll(): void {
    for (const id of this.fingers.keys()) {
      if (this.fingers[id] === null) continue;
      this.fingers[id] = null;
      clock.between(() => touchDispatcher.cancel(id));
    }
  }

  private down(event: PointerEvent): void {
    if (event.button !== 0) return;
    const free = this.fingers.indexOf(null);
    const id = free < 0 ? this.fingers.length : free;
    this.fingers[id] = event.pointerId;
    // Keeps receiving moves and the end outside the window.
    this.canvas.setPointerCapture(event.pointerId);
    const place = this.place(event);
    clock.between(() => touchDispatcher.start(id, place));
  }

  private send(type: 'move' | 'end' | 'cancel', event: PointerEvent): void {
    const id = this.fingers.indexOf(event.pointerId);
    if (id < 0) return;
    if (type !== 'move') this.fingers[id] = null;
    const place = this.place(event);
    clock.between(() => touchDispatcher[type](id, place));
  }

  private place(event: PointerEvent): Vec2 {
    const { left, top, width } = this.canvas.getBoundingClientRect();
    const { visibleSize } = screen;
    const scale = visibleSize.width / width;
    return new Vec2(
      (event.clientX - left) * scale,
      visibleSize.height - (event.clientY - top) * scale,
    );
  }
}
