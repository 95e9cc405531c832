import { Component, EditBox, register } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleEvent } from './RoleEvent';

/** The lists from which the two parts of a name are drawn: male, female. */
const NAMES = [
  ['RoleNameEDataBoyFstUniqueEData', 'RoleNameEDataBoyUniqueEData'],
  ['RoleNameEDataGirlFstUniqueEData', 'RoleNameEDataGirlUniqueEData'],
] as const;

const CHINESE_NAMES = [
  ['RoleNameEDataBoyFstChineseEData', 'RoleNameEDataBoyChineseEData'],
  ['RoleNameEDataGirlFstChineseEData', 'RoleNameEDataGirlChineseEData'],
] as const;

/** Writes an invented name into its edit box, for players who don't want to think of one. */
export class InventedName extends Component {
  private readonly field = this.getComponent(EditBox);
  private sex: 0 | 1 = 0;
  private name = '';

  override onLoad(): void {
    EventMgr.on(RoleEvent.REFRESH_NAME_FAIL, this.onRefused, this);
  }

  invent(sex: 0 | 1, ending = ''): void {
    const parts = (gameUtil.LANGUAGE === 'ch' ? CHINESE_NAMES : NAMES)[sex].map((table) => {
      const names = EDataUtil.getEData('RoleEData', table) ?? [];
      return names[gameUtil.randomInt(0, names.length)] ?? '';
    });
    this.sex = sex;
    this.name = parts.join('') + ending;
    if (this.field) this.field.text = this.name;
  }

  /** There are more players than invented names, so the next one gets a number. */
  private onRefused(): void {
    if (this.name && this.field?.text === this.name) {
      this.invent(this.sex, String(gameUtil.randomInt(10, 100)));
    }
  }
}

register({ InventedName });
