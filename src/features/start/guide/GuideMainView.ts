import { Label, type Node, register, Sprite, VirtualList } from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { GUIDE_MAIN_ITEM_STATUS as Status } from './GuideEnum';
import { GuideMainItem } from './GuideMainItem';
import { getMainEData, type Lesson } from './guideData';

/** Each battle of the tutorial with its state. Behind a passed one the next is open. */
function statusesOf(lessons: readonly Lesson[]): Status[] {
  const isPassed = ({ dung }: Lesson) => !!dung && RoleModel.checkPassDung(dung.id, dung.type);
  return lessons.map((lesson, i) => {
    const previous = lessons[i - 1];
    if (isPassed(lesson)) return Status.PASS;
    return !previous || isPassed(previous) ? Status.OPEN : Status.NOT_OPEN;
  });
}

/** The battles before the main view, as a way with stations. */
export class GuideMainView extends BaseView {
  private readonly list = this.bind('list', VirtualList);
  private readonly titleLabel = this.bind('titleLabel', Label);
  private readonly tip1Label = this.bind('tip1Label', Label);
  private readonly bgSprite = this.bind('bgSprite', Sprite);
  private statuses: readonly Status[] = [];

  override getAnimaionNode(): Node {
    return this.list.node;
  }

  override start(): void {
    this.titleLabel.text = gameUtil.getI18nString(langEnum.UI_GUIDE_MAIN_TITLE);
    this.tip1Label.text = gameUtil.getI18nString(langEnum.UI_GUIDE_MAIN_TIP);
  }

  override onOpen(): void {
    const lessons = getMainEData();
    this.statuses = statusesOf(lessons);
    const open = lessons.findLast((_, i) => this.statuses[i] === Status.OPEN);
    if (open?.bg) EDataUtil.setSpriteFrame(this.bgSprite, open.bg);
    this.list.numItems = lessons.length;
  }

  renderHandler(node: Node, index: number): void {
    const lesson = getMainEData()[index];
    const status = this.statuses[index];
    if (lesson && status !== undefined) node.getComponent(GuideMainItem)?.setArgs(lesson, status);
  }
}

register({ GuideMainView });
