/*
 * Puts a button on the canvas that opens a dialog when touched; confirming there runs the callback
 * given to the constructor. The prefab arrives through a callback, so showing and hiding share a
 * flag that tells whether the button is still wanted by then. The dialog can also be opened
 * directly, with a callback for refusal.
 */
import { canvas, instantiate, isValid, type Node } from '../../../../engine';
import { resLoader } from '../../../core/resLoader';
import { langEnum } from '../../../dataEnum/LangEnum';
import { UIID } from '../../../ui/UIID';
import { UILayer } from '../../../ui/UILayer';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';

const BUTTON = 'ui/prefabs/guide/GuideSkipBtn';

/** The button that skips the whole tutorial, and its confirmation. */
export class GuideSkip {
  private button: Node | null = null;
  private isWanted = false;

  constructor(private readonly skip: () => void) {}

  show(): void {
    this.isWanted = true;
    resLoader.loadRes(BUTTON, 'prefab', (_error, prefab) => {
      // If hide() ran during loading, the button would otherwise appear after it was dismissed.
      if (!prefab || !this.isWanted) return;
      // Repeated calls reuse the living button; once hide() has destroyed it, a new one is built.
      if (!isValid(this.button)) {
        this.button = instantiate(prefab);
        this.button.z = UILayer.Notify;
        this.button.children[0]?.onTouch('start', () => this.ask());
      }
      canvas.addChild(this.button as Node);
    });
  }

  hide(): void {
    this.isWanted = false;
    if (isValid(this.button)) this.button?.destroy();
  }

  /** `declined`: how to go on if a step has asked and the player declines. */
  ask(declined?: () => void): void {
    uiManager.open(UIID.UINotify, {
      desc: gameUtil.getI18nString(langEnum.UI_GUIDE_SKIP),
      confirmText: gameUtil.getI18nString(langEnum.UI_GUIDE_COMFIRM),
      cancelText: gameUtil.getI18nString(langEnum.UI_GUIDE_CANCEL),
      confirmCallback: this.skip,
      cancelCallback: declined,
      closeNodeCallback: declined,
    });
  }
}
