import type { EditBox } from './EditBox';
import type { WebView } from './WebView';

/** Elements that only the page can show, placed over the scene. */
export interface OverlayHost {
  /**
   * Places an input over the box. It writes what is typed to `box.text` and calls `box.endEdit()`
   * when it loses focus.
   */
  openInput(box: EditBox): void;
  closeInput(box: EditBox): void;
  /** Shows the page `view.url` over the node; called again whenever the address changes. */
  showPage(view: WebView): void;
  hidePage(view: WebView): void;
}

/** Set by the browser host; null when headless. */
export const overlays: { host: OverlayHost | null } = { host: null };
