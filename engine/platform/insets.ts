/** How much of the page the device itself covers, in pixels: a notch at the top, a home bar at the bottom. */
export interface Insets {
  readonly top: number;
  readonly bottom: number;
}

/** Reports the insets now and whenever they change, as some devices only know them late. */
export function followInsets(tell: (insets: Insets) => void): void {
  // As tall as the top inset and as wide as the bottom one, so that its size changes with either.
  const probe = document.createElement('div');
  probe.style.cssText =
    'position:fixed;visibility:hidden;height:env(safe-area-inset-top);width:env(safe-area-inset-bottom)';
  document.body.append(probe);
  const read = () => tell({ top: probe.offsetHeight, bottom: probe.offsetWidth });
  new ResizeObserver(read).observe(probe);
  read();
}
