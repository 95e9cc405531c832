import type { EditBox } from './EditBox';
import type { WebView } from './WebView';

/** What only a page can show: it is laid over the scene. */
export interface OverlayHost {
  /** Lays an input over the box: it writes what is typed to `box.text`, and calls `box.endEdit()` when the input is left. */
  openInput(box: EditBox): void;
  closeInput(box: EditBox): void;
  /** Lays the page `view.url` over the node; called again with each new address. */
  showPage(view: WebView): void;
  hidePage(view: WebView): void;
}

/** The browser host puts itself here; headless there is none. */
export const overlays: { host: OverlayHost | null } = { host: null };
