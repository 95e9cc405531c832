/*
 * Opens the shared union form with starting choices and sends them as a request to found a union.
 * The window isn't closed here, since the controller does that after a successful answer.
 */
import { register } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UnionController } from './UnionController';
import { UnionForm } from './UnionForm';

const FIRST_LOGO = 10_001;

/** Founds a union. */
export class UnionCreateCP extends UnionForm {
  override onOpen(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_UNION_CREATE_TITLE));
    this.root?.showLightBG(false);
    this.editBox.maxLength = EDataUtil.getUnionStaticEData('name_length') ?? 0;
    // The level 0 is raised to the lowest one allowed, which is 1 with the form's default range.
    this.showChoice(FIRST_LOGO, 0, false);
  }

  override confirm(): void {
    UnionController.send15702(this.editBox.text, this._icon, this.isAudited, this._lev);
  }
}

register({ UnionCreateCP });
