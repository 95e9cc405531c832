import { clock, EngineEvent, engineEvents, screen, type Timer } from '../../engine';

/**
 * Limits how long something may keep the player waiting. While hidden, the game receives no
 * answers, so the time starts over when it is shown again.
 */
export class Patience {
  private timer: Timer | null = null;

  constructor(
    private readonly ms: number,
    private readonly lost: () => void,
  ) {}

  start(): void {
    this.stop();
    engineEvents.on(EngineEvent.HIDDEN, this.rest, this);
    engineEvents.on(EngineEvent.SHOWN, this.start, this);
    if (!screen.hidden) this.timer = clock.after(this.ms, () => this.pass());
  }

  stop(): void {
    engineEvents.offTarget(this);
    this.rest();
  }

  private rest(): void {
    this.timer?.cancel();
    this.timer = null;
  }

  private pass(): void {
    this.stop();
    this.lost();
  }
}
