import type { EventName } from '../../../../engine';
import { Config } from '../../../Config';
import { EventMgr } from '../../../core/EventMgr';
import { PlatformEvent } from '../../../core/PlatformEvent';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { isShieldUI } from '../../../ui/isShieldUI';
import { LoginEvent } from '../../start/login/LoginEvent';
import { ModModel } from './ModModel';
import { type Count, ModRPModel } from './ModRPModel';

type Events = readonly EventName[];

/** After the tasks and the daily features. */
const LATE = 70;

/** When a feature opens, arrives and shows a red point. By default, only the server opens it. */
interface FeatureRules {
  /** The rules apply only on WeChat. */
  readonly onWechat?: boolean;
  /**
   * The feature is open only while `check` passes, which runs at the login and on these events. Its
   * icon counts down to `until`, in the server's seconds.
   */
  readonly open?: { on?: Events; check: () => unknown; until?: () => number };
  /** The icon flies in when `check` passes after one of the events. */
  readonly arrival?: { on: Events; check: () => unknown };
  /**
   * Counted again on each of the events. Without a count, the badge shows the sum of the features
   * within this one. `url` selects another badge of `ModRPURL`, `desc` replaces the number with a
   * text. On the main screen, the lowest `turn` calls first.
   */
  readonly redPoint?: { on?: Events; count?: Count; url?: string; desc?: ViewKey; turn?: number };
}

/** Each feature adds its own rules: `GemRules.ts` those of the gems. */
class Rules {
  private readonly features: [mod: CliModIndex, rules: FeatureRules][] = [];

  initListener(): void {
    EventMgr.once(LoginEvent.LOCAL_CONFIG_INIT, this.onInit, this);
    EventMgr.once(PlatformEvent.INITED, this.onInitPlatform, this);
  }

  add(mod: CliModIndex, rules: FeatureRules): void {
    this.features.push([mod, rules]);
  }

  /** When the feature's icon calls on the main screen. */
  turnOf(mod: CliModIndex): number {
    const own = this.features.find(([index]) => index === mod);
    return own?.[1].redPoint?.turn ?? LATE;
  }

  onInit(): void {
    this.bind(this.features.filter(([, { onWechat }]) => !onWechat));
  }

  onInitPlatform(): void {
    if (Config.IsWX) this.bind(this.features.filter(([, { onWechat }]) => onWechat));
  }

  /** Openings are bound first: counts on the same event must see the new state. */
  private bind(features: Rules['features']): void {
    for (const [mod, { open }] of features) {
      if (open) ModModel.bindVisible(mod, open.on ?? null, open.check, open.until);
    }
    for (const [mod, { arrival }] of features) {
      if (arrival) ModModel.bindAnim(mod, arrival.on, arrival.check);
    }
    for (const [mod, { redPoint }] of features) {
      if (!redPoint) continue;
      const { on, count, url, desc } = redPoint;
      ModRPModel.bindVisible(mod, on ?? null, count ?? null, url, desc);
    }
  }
}

export const Setting = new Rules();
Setting.initListener();

/** Whether a view mustn't open: it is disabled in this build, or its feature is closed. */
export function isShield(view?: number): boolean {
  return isShieldUI(view) || !ModModel.enabledUIID(view);
}
