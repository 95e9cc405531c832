/*
 * Shows the tutorial's battles as a list and, when more have been won since the last look, plays a
 * short progress story. On opening, a status is worked out for each lesson, the background follows
 * the open one, and the list's rows are filled by renderHandler, which reads those statuses. The
 * story comes last because it animates rows that must already exist.
 */
import {
  Label,
  type Node,
  register,
  resources,
  Sprite,
  tween,
  VirtualList,
} from '../../../../engine';
import { langEnum } from '../../../dataEnum/LangEnum';
import { BaseView } from '../../../ui/BaseView';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { RoleModel } from '../../account/role/RoleModel';
import { GUIDE_MAIN_ITEM_STATUS as Status } from './GuideEnum';
import { GuideMainItem } from './GuideMainItem';
import { getMainEData, type Lesson } from './guideData';

/** The state of each battle in the tutorial. The one after the last won battle is open. */
function statusesOf(lessons: readonly Lesson[]): Status[] {
  // A lesson without a dung never counts as passed, so it can't open the one after it.
  const isPassed = ({ dung }: Lesson) => !!dung && RoleModel.checkPassDung(dung.id, dung.type);
  return lessons.map((lesson, i) => {
    const previous = lessons[i - 1];
    if (isPassed(lesson)) return Status.PASS;
    // The first lesson has no predecessor and is open until won. With only the first of four won,
    // the result is PASS, OPEN, NOT_OPEN, NOT_OPEN.
    return !previous || isPassed(previous) ? Status.OPEN : Status.NOT_OPEN;
  });
}

/** Seconds until the tick, the first step to the next battle, the dawn, and that battle. */
const STORY = { tick: 0.3, steps: 0.45, sky: 0.6, next: 1 };
const PER_STEP = 0.09;
const SKY_SECONDS = 0.8;

/** The battles before the main view, as stops on the way home. */
export class GuideMainView extends BaseView {
  /** How many battles were won when the player last saw this view in this session. */
  private static known = Number.POSITIVE_INFINITY;
  private readonly list = this.bind('list', VirtualList);
  private readonly titleLabel = this.bind('titleLabel', Label);
  private readonly tip1Label = this.bind('tip1Label', Label);
  private readonly bgSprite = this.bind('bgSprite', Sprite);
  private readonly formerSprite = this.bind('formerSprite', Sprite);
  private readonly steps = this.bind('steps');
  private statuses: readonly Status[] = [];

  override getAnimaionNode(): Node {
    return this.titleLabel.node;
  }

  override start(): void {
    this.titleLabel.text = gameUtil.getI18nString(langEnum.UI_GUIDE_MAIN_TITLE);
    this.tip1Label.text = gameUtil.getI18nString(langEnum.UI_GUIDE_MAIN_TIP);
  }

  override onOpen(): void {
    const lessons = getMainEData();
    this.statuses = statusesOf(lessons);
    const won = this.statuses.filter((status) => status === Status.PASS).length;
    // The first look in a session never counts as a win, since known starts at infinity. Later, 3
    // won against a known 2 does, which is why known is updated only after this comparison.
    const isWon = won > GuideMainView.known;
    GuideMainView.known = won;
    // Becomes -1 once all are won: then no background is set here and no story plays.
    const open = this.statuses.lastIndexOf(Status.OPEN);
    const { bg } = lessons[open] ?? {};
    if (bg) EDataUtil.setSpriteFrame(this.bgSprite, bg);
    for (const { bg: later } of lessons.slice(open + 1)) if (later) resources.load(later, 'frame');
    this.list.numItems = lessons.length;
    if (isWon && open > 0) this.showProgress(open);
  }

  renderHandler(node: Node, index: number): void {
    const lesson = getMainEData()[index];
    const status = this.statuses[index];
    if (!lesson || status === undefined) return;
    node.getComponent(GuideMainItem)?.setArgs(lesson, status, index);
  }

  /** With each battle, morning draws nearer. */
  private showProgress(open: number): void {
    const items = this.list.node.getComponentsInChildren(GuideMainItem);
    items[open - 1]?.showWon(STORY.tick);
    items[open]?.showOpened(STORY.next);
    // The steps appear in child order: the first at 0.45 s, the third at 0.45 + 2 * 0.09 = 0.63 s.
    for (const [i, step] of this.steps.children.entries()) {
      step.active = true;
      step.opacity = 0;
      tween(step)
        .wait(STORY.steps + i * PER_STEP)
        .to(0.1, { opacity: 255 })
        .start();
    }
    // The won battle's background starts at full opacity, waits 0.6 s and fades for 0.8 s, so it
    // is gone after 1.4 s.
    const { node } = this.formerSprite;
    EDataUtil.setSpriteFrame(this.formerSprite, getMainEData()[open - 1]?.bg ?? '');
    node.active = true;
    node.opacity = 255;
    tween(node).wait(STORY.sky).to(SKY_SECONDS, { opacity: 0 }).start();
  }
}

register({ GuideMainView });
