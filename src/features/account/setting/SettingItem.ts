/*
 * Shows one setting as an icon, a title and a button, and passes taps on to the functions that
 * SettingModel holds for it. The row keeps no state of its own: updateOption asks check again
 * after a tap and whenever UPDATE_OPTION is emitted for its option. create only makes the cell, so
 * initItem has to follow to give it an option.
 */
import { Component, type Frame, Label, type Node, register, Sprite } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { makeCell } from '../../../ui/makeCell';
import { UITouchListener } from '../../../ui/UITouchListener';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import type { SettingOption } from './SettingEnum';
import { SettingEvent } from './SettingEvent';
import { type SettingArgs, SettingModel } from './SettingModel';

const PREFAB = 'ui/prefabs/setting/SettingItem';

/** A row of the settings. */
export class SettingItem extends Component {
  static override readonly stored: readonly string[] = ['markFrames'];

  /** The pictures for off and on. */
  markFrames: Frame[] = [];
  private readonly icon = this.bind('icon', Sprite);
  private readonly title = this.bind('title', Label);
  private readonly btn = this.bind('btn', Sprite);
  private readonly desc = this.bind('btn/desc', Label);
  private option: SettingOption | null = null;
  private args: SettingArgs | undefined;

  static create(parent: Node): SettingItem {
    return makeCell(SettingItem, PREFAB, parent);
  }

  override start(): void {
    EventMgr.on(SettingEvent.UPDATE_OPTION, this.updateOption, this);
    UITouchListener.get(this.btn.node).on('end', this.click, this);
  }

  initItem(option: SettingOption): void {
    this.option = option;
    this.args = SettingModel.options.get(option);
    const { args } = this;
    // An option that SettingModel doesn't know leaves the cell as the prefab has it, and later
    // updates and taps do nothing.
    if (!args) return;
    this.title.text = gameUtil.getI18nString(args.title);
    EDataUtil.setSpriteFrame(this.icon, `ui/atlas/setting/${option}`);
    this.node.active = args.isEnable?.() ?? true;
    this.updateOption(option);
  }

  updateOption(option: SettingOption): void {
    const { args } = this;
    // The event reaches the rows of the other options too, so each one picks out its own.
    if (option !== this.option || !args) return;
    // A row without `check` counts as on: it takes the second picture and the text of `desc`. A
    // switch whose check gives false takes offDesc and markFrames[0].
    const on = args.check?.() ?? true;
    const key = args.check ? (on ? args.onDesc : args.offDesc) : args.desc;
    this.desc.text = gameUtil.getI18nString(key) ?? '';
    this.btn.frame = this.markFrames[on ? 1 : 0] ?? null;
  }

  click(): void {
    if (!this.args?.click || this.option === null) return;
    this.args.click();
    // Drawn after the click, because check gives the new state only then.
    this.updateOption(this.option);
  }
}

register({ SettingItem });
