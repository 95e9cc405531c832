import { type Node, register } from '../../../engine';
import { MapType } from '../enums';
import { MapTypeNode } from './MapTypeNode';

/** A side whose cells stand in rows and columns. */
export class MapGridTypeNode extends MapTypeNode {
  static override readonly stored: readonly string[] = [
    'mapType',
    'col',
    'row',
    'spaceX',
    'spaceY',
    'offsetX',
    'offsetY',
  ];

  mapType = MapType.MAP_SELF;
  col = 5;
  row = 3;
  /** Between the cells, and before the first one. */
  spaceX = 5;
  spaceY = 5;
  offsetX = 10;
  offsetY = 10;
  private readonly path = this.bind('pathNodes');
  bgUrl: string | null = null;
  lineUrl: string | null = null;

  override getUseMapType(): MapType {
    return this.mapType;
  }

  override getPathNodes(): readonly Node[] {
    return this.path.children;
  }

  override setBgUrl(path: string): void {
    this.bgUrl = path;
  }

  override setLineUrl(path: string): void {
    this.lineUrl = path;
  }

  clearMonsterFlags(): void {}
}

register({ MapGridTypeNode });
