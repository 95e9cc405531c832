/*
 * Shows one boss at a time, with its picture, name and skills, and lets the player step through
 * the others in a circle. onOpen builds the list and picks the first boss to show, step moves
 * curIndex, and showBoss draws whatever curIndex points at. Skill rows are made on demand and
 * reused, and isAnim blocks further steps while a slide runs.
 */
import {
  copyNode,
  Label,
  type Node,
  register,
  Sprite,
  type TouchEvent,
  tween,
} from '../../../../engine';
import { assetsMgr } from '../../../fight';
import { BaseView } from '../../../ui/BaseView';
import { copyCell } from '../../../ui/copyCell';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { type Boss, bossesBeside } from './bosses';

const ROW_HEIGHT = 90;
const MOST_HEIGHT = 250;
const BELOW_SKILLS = 36;
/** Where skills slide in from and out to. */
const ASIDE = 600;

/** The skills of the next round's boss, and those of the other bosses. */
export class BossInfoView extends BaseView {
  private readonly titel = this.bind('titel', Label);
  private readonly itemPrefab = this.bind('itemPrefab');
  private readonly bossIcon = this.bind('bossIcon', Sprite);
  private readonly skills = this.bind('skills');
  private readonly area = this.bind('area');
  private readonly window = this.bind('window');
  private readonly closeLabel = this.bind('closeLabel');
  private readonly skillitems: Node[] = [];
  private bossData: Boss[] = [];
  private curIndex = 0;
  private isAnim = false;

  /** A boss that isn't drawn at random isn't in the list: the first one shows instead. */
  override onOpen(_previous: number, bid: number): void {
    const { chosen, others } = bossesBeside(bid);
    // The chosen boss goes last, so its index equals the number of others: with four others it is
    // at 4, and a step to the right wraps round to 0.
    this.bossData = chosen ? [...others, chosen] : others;
    this.curIndex = chosen ? others.length : 0;
    this.isAnim = false;
    this.showBoss();
  }

  override start(): void {
    this.node.children[0]?.onTouch('start', (event: TouchEvent) => {
      event.stop();
      this.close();
    });
  }

  onLeft(): void {
    this.step(-1);
  }

  onRight(): void {
    this.step(1);
  }

  /** The old skills leave on one side while the new ones come in on the other. */
  private step(way: 1 | -1): void {
    const { skills, bossData } = this;
    if (this.isAnim || bossData.length === 0) return;
    // Adding the length keeps the remainder from going negative: with 5 bosses, a step of -1 from
    // 0 gives (0 - 1 + 5) % 5 = 4.
    this.curIndex = (this.curIndex + way + bossData.length) % bossData.length;
    this.isAnim = true;
    // Copied before showBoss runs, as that overwrites the rows: the copy leaves with the old texts
    // while the original returns with the new ones.
    const leaving = copyNode(skills);
    skills.parent?.addChild(leaving);
    // For a step to the right the new skills start at 600 and the old ones leave towards -600; to
    // the left it is the other way round.
    skills.x = way * ASIDE;
    this.showBoss();
    tween(leaving)
      .to(0.5, { x: -way * ASIDE }, 'cubicOut')
      .call(() => {
        leaving.destroy();
        this.isAnim = false;
      })
      .start();
    tween(skills).to(0.5, { x: 0 }, 'cubicOut').start();
  }

  private showBoss(): void {
    const boss = this.bossData[this.curIndex];
    if (!boss) return;
    EDataUtil.setSpriteFrame(this.bossIcon, assetsMgr.getModelFrameURL(boss.res_bid));
    this.titel.text = textOf(boss.name);
    const { s_name: names = [], s_desc: descs = [] } = boss;
    for (const [i, name] of names.entries()) {
      this.skillitems[i] ??= copyCell(this.itemPrefab);
      const row = this.skillitems[i];
      row.active = true;
      UIUtil.setText(row.child('name'), textOf(name));
      UIUtil.setText(row.child('desc'), textOf(descs[i]));
    }
    // Rows left over from a boss with more skills are hidden, not destroyed, so that they can be
    // used again.
    for (const row of this.skillitems.slice(names.length)) row.active = false;
    const { area, window } = this;
    // Two skills give 180; three would give 270 and are held at 250.
    area.height = Math.min(names.length * ROW_HEIGHT, MOST_HEIGHT);
    // With the area at y = -100 and 180 high, the window becomes 180 + 100 + 36 = 316 high, and
    // the label sits another 36 below its lower edge.
    window.height = area.height - area.y + BELOW_SKILLS;
    this.closeLabel.y = window.y - window.height - BELOW_SKILLS;
  }
}

/**
 * A missing key gives an empty text, which also covers a boss with fewer descriptions than skill
 * names.
 */
const textOf = (key: string | undefined) => (key && gameUtil.getI18nConfigString(key)) ?? '';

register({ BossInfoView });
