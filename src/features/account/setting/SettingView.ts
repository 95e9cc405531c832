/*
 * Builds a row for each option that SettingModel holds and fits the view to a short list. The rows
 * must be filled and laid out before the list's height is read.
 */
import { register, ScrollView } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { SettingItem } from './SettingItem';
import { SettingModel } from './SettingModel';

/** A longer list scrolls. */
const HIGHEST = 800;

export class SettingView extends BaseView {
  private readonly scrollView = this.bind('scrollView', ScrollView);
  private readonly list = this.bind('scrollView/content');

  override start(): void {
    this.setRootTitle(gameUtil.getI18nString(langEnum.UI_SETTING));
    // Sorted by number, since a map gives its keys in the order they were added.
    for (const option of [...SettingModel.options.keys()].sort((a, b) => a - b)) {
      SettingItem.create(this.list).initItem(option);
    }
    UIUtil.doLayout(this.list);
    // A list 500 high shrinks the view to 500; from 800 on the view keeps its height.
    if (this.list.height >= HIGHEST) return;
    this.node.height = this.list.height;
    UIUtil.updateAlignment(this.scrollView);
    this.scrollView.scrollToEdge('top');
    this.root?.resize();
  }
}

register({ SettingView });
