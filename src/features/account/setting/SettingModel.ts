/*
 * Describes the rows of the settings as data: their texts and the functions that read or change
 * what lies behind them. ready fills the map, SettingView makes a row for each key, and
 * SettingItem calls the functions. The state stays with its owners, AudioMgr and GuideManager, so
 * nothing here has to be kept in step with them.
 */
import { AudioMgr, AudioType } from '../../../core/AudioMgr';
import { BaseModel } from '../../../core/BaseModel';
import { langEnum } from '../../../dataEnum/LangEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { GuideManager } from '../../start/guide/GuideManager';
import { SettingOption } from './SettingEnum';

/** A row of the settings: a switch, or a button that leads elsewhere. */
export interface SettingArgs {
  readonly title: ViewKey;
  /** The button's text in a row without `check`. */
  readonly desc?: ViewKey;
  /**
   * Both texts belong to a row with `check`: SettingItem then reads one of them and ignores
   * `desc`.
   */
  readonly onDesc?: ViewKey;
  readonly offDesc?: ViewKey;
  /**
   * Its presence is what makes the row a switch.
   */
  check?(): boolean;
  click?(): void;
  /**
   * Asked once, when the row is filled; a row without it is shown.
   */
  isEnable?(): boolean;
}

const onOff = { onDesc: langEnum.UI_SETTING_OPEN, offDesc: langEnum.UI_SETTING_CLOSE };

/**
 * Both functions ask AudioMgr at the moment of the call, so a tap flips the current state even if
 * it was changed elsewhere.
 */
const audioSwitch = (title: ViewKey, type: AudioType): SettingArgs => ({
  title,
  ...onOff,
  check: () => AudioMgr.isEnabled(type),
  click: () => AudioMgr.setEnabled(type, !AudioMgr.isEnabled(type)),
});

class Model extends BaseModel {
  readonly options = new Map<SettingOption, SettingArgs>();

  override ready(): void {
    const { options } = this;
    // The order of these calls doesn't decide the order on screen, as SettingView sorts by the
    // option's number. An option without an entry, such as Server or Service, gets no row.
    options.set(SettingOption.Muisc, audioSwitch(langEnum.UI_SETTING_MUSIC, AudioType.Music));
    options.set(SettingOption.Sound, audioSwitch(langEnum.UI_SETTING_EFFECT, AudioType.Sound));
    options.set(SettingOption.Language, {
      title: langEnum.UI_SETTING_LANG,
      desc: langEnum.UI_LANG_NAME,
      click: () => uiManager.open(UIID.UILang),
    });
    options.set(SettingOption.CDK, {
      title: langEnum.UI_SETTING_CDKEY,
      desc: langEnum.UI_SETTING_ENTER_CDKEY,
      click: () => uiManager.open(UIID.UICDKEY),
    });
    options.set(SettingOption.BattleAssistant, {
      title: langEnum.UI_SETTING_BATTLE_ASSISTANT,
      ...onOff,
      check: () => GuideManager.getInstance().assistantEnable,
      click() {
        const guide = GuideManager.getInstance();
        guide.assistantEnable = !guide.assistantEnable;
      },
    });
    options.set(SettingOption.Producer, {
      title: langEnum.UI_SETTING_PRODUCER,
      desc: langEnum.UI_SETTING_DEVELOPER,
      click: () => uiManager.open(UIID.UIProducer),
    });
  }

  clearData(): void {}
}

export const SettingModel = new Model();
