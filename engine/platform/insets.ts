/** What the device itself covers of the page, in pixels: an island above, a home bar below. */
export interface Insets {
  readonly top: number;
  readonly bottom: number;
}

/** Tells them now and whenever they change, since some devices know them late. */
export function followInsets(tell: (insets: Insets) => void): void {
  // As high as the island and as wide as the home bar is high: so its size changes with either.
  const probe = document.createElement('div');
  probe.style.cssText =
    'position:fixed;visibility:hidden;height:env(safe-area-inset-top);width:env(safe-area-inset-bottom)';
  document.body.append(probe);
  const read = () => tell({ top: probe.offsetHeight, bottom: probe.offsetWidth });
  new ResizeObserver(read).observe(probe);
  read();
}
