/*
 * Fills the shared union form with the current union's values and sends all of them back together,
 * changed or not. The text field holds the description here, while the founding form uses it for
 * the name.
 */
import { register } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UnionController } from './UnionController';
import { UnionForm } from './UnionForm';
import { UnionModel } from './UnionModel';

/** Changes the union's public details and its entry conditions. */
export class UnionEditView extends UnionForm {
  override onOpen(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_UNION_EDIT_TITLE));
    this.root?.showLightBG(false);
    this.editBox.maxLength = EDataUtil.getUnionStaticEData('desc_length') ?? 0;
    // Without a union the zeros apply: no logo gets marked, and the level ends up at the lowest
    // one allowed.
    const { icon = 0, lev_limit = 0, is_audit = 0, desc = '' } = UnionModel.getUnion() ?? {};
    this.showChoice(icon, lev_limit, is_audit !== 0);
    this.editBox.text = desc;
  }

  override confirm(): void {
    UnionController.send15714(this._icon, this.isAudited, this._lev, this.editBox.text);
  }
}

register({ UnionEditView });
