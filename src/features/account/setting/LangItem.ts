/*
 * Offers one language as a button and, once the player confirms, switches the game to it. setData
 * fills the button, onClickLang asks, and changeLanguage closes the views and loads the texts
 * behind the loading view before the main view opens again. reveal then either lets the game go on
 * or reports the failure and offers another attempt, which runs changeLanguage from the start.
 */
import { Component, Label, log, register, resources } from '../../../../engine';
import { AudioMgr } from '../../../core/AudioMgr';
import { EventMgr } from '../../../core/EventMgr';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { Row } from '../../../dataEnum/tables';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { gameUtil } from '../../../util/gameUtil';
import { prefabPool } from '../../../util/PrefabPool';
import { whenBuilt } from '../../main/main/whenBuilt';
import { NoticeEvent } from '../../main/notice/NoticeEvent';
import { RoleController } from '../role/RoleController';
import { RoleModel } from '../role/RoleModel';

/** A language to choose. */
export class LangItem extends Component {
  private readonly btnLabel = this.bind('label', Label);
  private langStr = '';

  setData({ name, value }: Row<'SettingEData', 'SettingLangEData'>): void {
    this.langStr = name;
    this.btnLabel.text = value;
  }

  onClickLang(): void {
    // Read at the tap, so that the language confirmed later is the one that was tapped, even if
    // setData has run again by then.
    const { langStr } = this;
    uiManager.open(UIID.UINotify, {
      desc: gameUtil.getI18nString(langEnum.UI_LANG_SETTING),
      confirmCallback: () => changeLanguage(langStr),
    });
  }
}

/** Rebuilds every view. If the new texts can't be loaded, the language stays as it is. */
function changeLanguage(language: string): void {
  const texts = `data/lang/${language}`;
  AudioMgr.pause();
  // Pooled nodes still have their old texts.
  prefabPool.clear();
  // The old views go before the loading view opens; closing them all afterwards would take the
  // loading view away too.
  uiManager.closeAll();
  uiManager.clearCache();
  uiManager.open(UIID.UILoad, {
    urls: [texts, ...RoleController.getUrls()],
    callback() {
      // The callback decides by the cache whether the texts arrived, as it gets no result passed
      // to it.
      const isKnown = resources.cached(texts, 'json') !== null;
      const enter = () => {
        uiManager.close(UIID.UILoginSDK);
        uiManager.open(UIID.UIMain, () => whenBuilt(() => reveal(isKnown ? null : language)));
      };
      // The main view opens from the callback of setI18n, so that it is built with the new texts
      // and not the old ones.
      if (isKnown) gameUtil.setI18n(language, enter);
      else enter();
    },
  });
  // Behind the loading view, so that the screen isn't bare for long.
  uiManager.open(UIID.UIMessage);
}

/** `missing`: the language that couldn't be loaded. */
function reveal(missing: string | null): void {
  uiManager.close(UIID.UILoad);
  if (missing !== null) {
    log.error('The language could not be loaded', missing);
    const desc = gameUtil.getI18nString(langEnum.UI_MANIFEST_FAIL_SKIP);
    uiManager.open(UIID.UINotify, { desc, confirmCallback: () => changeLanguage(missing) });
  } else if (RoleModel.name) EventMgr.emit(NoticeEvent.OPEN_NOTICE);
  else uiManager.open(UIID.UILoginCreateRole);
}

register({ LangItem });
