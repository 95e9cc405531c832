import { SC10207 } from '../../src/proto/ProtoMessages';
import { pick, type Random } from '../../src/rules/chance';
import type { Battle } from './Battle';
import type { Audience, Side } from './Side';

/** Emojis that everybody owns. */
const glad = [1, 2, 4, 15];
const sad = [10];
const OFTEN = 0.4;
/** The time between checks of the lives. */
const PAUSE_MS = 1500;

/** Lets a player controlled by the server occasionally react to lost lives. */
export class Mood {
  private wait = PAUSE_MS;
  private own: number;
  private all: number;

  constructor(
    private readonly side: Side,
    private readonly battle: Battle,
    private readonly audience: Audience,
    private readonly random: Random,
  ) {
    this.own = side.lives;
    this.all = this.sum;
  }

  act(ms: number): void {
    this.wait -= ms;
    if (this.wait > 0) return;
    this.wait = PAUSE_MS;
    const { own, all, side, sum } = this;
    this.own = side.lives;
    this.all = sum;
    if (all === sum || this.random() > OFTEN) return;
    const emoji = pick(own > side.lives ? sad : glad, this.random);
    this.audience.tellAll(SC10207.of({ role_id: side.player.id, emoji }));
  }

  private get sum(): number {
    return this.battle.sides.reduce((sum, { lives }) => sum + lives, 0);
  }
}
