/** Distance from the middle of the map to the edge of the narrowest screen. */
const EDGE = 360;

/** The nearest position at which something this wide is fully visible. */
export function onScreen(x: number, width: number): number {
  const most = EDGE - width / 2;
  return Math.min(Math.max(x, -most), most);
}
