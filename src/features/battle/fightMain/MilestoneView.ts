import { Label, type Node, register, Sprite, tween } from '../../../../engine';
import { EventMgr } from '../../../core/EventMgr';
import { playSoundEffects } from '../../../core/playSoundEffects';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import { BaseView } from '../../../ui/BaseView';
import { Moments } from '../../../ui/components/Moments';
import { UIID } from '../../../ui/UIID';
import { uiManager } from '../../../ui/uiManager';
import { EDataUtil } from '../../../util/EDataUtil';
import { gameUtil } from '../../../util/gameUtil';
import { UIUtil } from '../../../util/UIUtil';
import { RoleEvent } from '../../account/role/RoleEvent';
import { ModLockCP } from '../../common/components/ModLockCP';
import { MilestoneModel } from '../../common/unlocks/MilestoneModel';

const SHADE = 150;
/** The new cup's scale as it comes down, and how much larger than the old one it stays. */
const [COMING, MORE] = [2.6, 1.15];

/** Celebrates a new tier, then each new mode, on the fight page. A tap speeds it up. */
export class MilestoneView extends BaseView {
  private readonly moments = this.bind('stage', Moments);
  private readonly dim = this.bind('dim');
  private readonly rank = this.bind('rank');
  private readonly rays = this.bind('rays');
  private readonly flash = this.bind('flash');
  private readonly cup = this.bind('cup');
  private readonly badge = this.bind('badge', Sprite);
  private readonly stars = this.bind('stars');
  private readonly ribbon = this.bind('ribbon');
  private readonly tierName = this.bind('tierName', Label);
  /** The scale of the new cup. */
  private large = MORE;

  override start(): void {
    this.node.onTouch('end', this.moments.hurry, this);
    const { tier } = MilestoneModel;
    // Another tier may be reached meanwhile: it gets its own celebration.
    MilestoneModel.tier = null;
    if (tier === null) this.showMode();
    else this.showTier(tier);
  }

  /** Shakes the old cup and puts the new one in its place. */
  private showTier(tier: number): void {
    this.tierName.text =
      gameUtil.getI18nConfigString(EDataUtil.getLevelEData(tier)?.name ?? '') ?? '';
    const { cup } = this;
    const shake = tween(cup).to(0.05, { angle: 7 }).to(0.1, { angle: -7 }).to(0.05, { angle: 0 });
    this.moments.play(
      // The page has to finish its layout first.
      [0.25, () => this.coverOld()],
      [0.2, () => tween(cup).repeat(shake, 3).start()],
      [0.6, () => this.exchange(tier)],
      [0.35, () => this.name()],
      [1.5, () => this.endTier()],
      [0.25, () => this.showMode()],
    );
  }

  /** Places the cup exactly over the page's own. */
  private coverOld(): void {
    const { rank, cup } = this;
    rank.active = true;
    const old = this.onPage('IntegraldNode/trophy');
    if (old) {
      rank.position = UIUtil.localToLocal(old, { x: 0, y: 0 }, this.node);
      cup.scale = old.worldBox().width / (cup.worldBox().width || 1);
      this.large = MORE * cup.scale;
      this.badge.frame = old.child('badge')?.getComponent(Sprite)?.frame ?? null;
    }
    tween(this.dim).to(0.3, { opacity: SHADE }).start();
  }

  private exchange(tier: number): void {
    const { cup, flash, rays, stars, large } = this;
    playSoundEffects('levelup');
    // From now on, the page shows the new tier.
    EventMgr.emit(RoleEvent.UPDATE_BASE);
    EDataUtil.setIntegralSprite(this.badge, tier);
    stars.active = true;
    cup.angle = 0;
    cup.scale = COMING;
    tween(cup)
      .to(0.3, { scale: large }, 'sineIn')
      .to(0.08, { scaleY: 0.9 * large })
      .to(0.1, { scale: large })
      .start();
    flash.opacity = 255;
    tween(flash).to(0.5, { scale: 2.4, opacity: 0 }, 'sineOut').start();
    tween(rays).to(0.3, { opacity: 255 }).start();
  }

  private name(): void {
    const { ribbon } = this;
    ribbon.active = true;
    ribbon.y = (-this.large * this.cup.height) / 2;
    ribbon.scale = 0.5;
    tween(ribbon).to(0.14, { scale: 1.1 }, 'sineOut').to(0.08, { scale: 1 }).start();
  }

  private endTier(): void {
    tween(this.dim).to(0.2, { opacity: 0 }).start();
    tween(this.rank).to(0.2, { opacity: 0 }).start();
  }

  /** The next lock rattles and springs off. After the last one, the view closes. */
  private showMode(): void {
    const mod = MilestoneModel.modes.shift();
    if (mod === undefined) {
      this.close();
      return;
    }
    const locks = this.locksOf(mod);
    // The mode's own button is the last of its locked places.
    const button = locks.at(-1);
    this.moments.play(
      [0.2, () => locks.forEach((lock) => void lock.springOff(lock === button))],
      [1.55, () => this.showMode()],
    );
  }

  private onPage(path: string): Node | null {
    return uiManager.getUI(UIID.UIMain)?.getNode().find(path) ?? null;
  }

  private locksOf(mod: CliModIndex): ModLockCP[] {
    const locks = uiManager.getUI(UIID.UIMain)?.getNode().getComponentsInChildren(ModLockCP) ?? [];
    return locks.filter((lock) => lock.mod === mod);
  }
}

register({ MilestoneView });
