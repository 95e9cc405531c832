import { Component, clock, register } from '../../../engine';
import { assetsMgr } from '../AssetMgr';
import type { MapType } from '../enums';
import type { ElementBuffPlayer } from '../player/buffPlayer/ElementBuffPlayer';

const RADIANS = Math.PI / 180;
/** How close to a path it must be to be fully visible. Further away it would look like a missed shot. */
const NEAR = 40;
const FADES = 40;
const FAINT = 40;
/** Time between two checks of its distance from the path. */
const LOOK_MS = 50;

/** Circles a unit and damages what it touches. */
export class ElementBullet extends Component {
  static override readonly updateOrder: number = 3;

  readonly sprite = this.bind('sprite');
  _elementPlayer: ElementBuffPlayer | null = null;
  /** Its starting angle in degrees. */
  _angle = 0;
  _radius = 0;
  _createMS = 0;
  _preHurtMS = Number.NaN;
  private lookedMS = Number.NaN;

  setCircleArgs(
    createMS: number,
    _index: number,
    angle: number,
    radius: number,
    player: ElementBuffPlayer,
  ): void {
    this._createMS = createMS;
    this._angle = angle;
    this._radius = radius;
    this._elementPlayer = player;
    this.calcPosition();
  }

  setRadius(radius: number): void {
    this._radius = radius;
  }

  setStartAngle(angle: number): void {
    this._angle = angle;
  }

  override update(): void {
    const player = this._elementPlayer;
    if (!player || assetsMgr.isPause) return;
    const now = assetsMgr.fightMS;
    const round = player.getCircleMS();
    this.calcPosition(round > 0 ? (360 * (now - this._createMS)) / round : 0);
    if (this._preHurtMS + player.getHurtInterval() >= now) return;
    this._preHurtMS = now;
    player.walkTestHit(this.node.x, this.node.y, this.node);
  }

  /** Places it on its circle, offset by this many degrees. */
  calcPosition(offset = 0): void {
    const unit = this._elementPlayer?.getPlayRole();
    if (!unit) return;
    const angle = (this._angle + offset) % 360;
    this.sprite.angle = angle - 90;
    const x = Math.cos(angle * RADIANS) * this._radius;
    const y = Math.sin(angle * RADIANS) * this._radius;
    this.node.setPosition(unit.getOriginalX() + x, unit.getOriginalY() + y);
    if (this.lookedMS + LOOK_MS > clock.now) return;
    this.lookedMS = clock.now;
    this.fade(unit.getMapType());
  }

  private fade(side: MapType): void {
    let nearest = Number.POSITIVE_INFINITY;
    for (const path of assetsMgr.getPaths(side)) {
      nearest = Math.min(nearest, path.distanceTo(this.node));
    }
    const away = Math.min(1, Math.max(0, nearest - NEAR) / FADES);
    this.node.opacity = 255 + away * (FAINT - 255);
  }

  unuse(): void {
    this._elementPlayer = null;
    this._angle = this._radius = this.sprite.angle = 0;
    this._preHurtMS = this.lookedMS = Number.NaN;
    this.node.opacity = 255;
  }
}

register({ ElementBullet });
