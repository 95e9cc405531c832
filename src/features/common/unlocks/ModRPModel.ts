import type { EventName } from '../../../../engine';
import { BaseModel } from '../../../core/BaseModel';
import type { CliModIndex } from '../../../dataEnum/ModEDataEnum';
import type { ViewKey } from '../../../dataEnum/viewKeys';
import { EventMods } from './EventMods';
import { ModRPURL } from './ModEnum';
import { ModModel } from './ModModel';
import { tellMod } from './tellMod';

/** How many things are waiting; `true` counts as 1. */
export type Count = () => number | boolean;

interface Binding {
  readonly check: Count | null;
  readonly url: string | null;
  readonly desc: ViewKey | null;
}

/** The counts of the features' red points. A closed feature counts 0. */
class Model extends BaseModel {
  /** The latest counts, including those of closed features. */
  private readonly mods = new Map<CliModIndex, number>();
  private readonly bindings = new Map<CliModIndex, Binding>();
  private readonly eventMods = new EventMods((mod) => this.recount(mod));

  /** Counts survive a login: the next events bring them up to date. */
  clearData(): void {}

  /**
   * Counts again on each of the events. Without events and check, the feature only gets a badge
   * with the sum of the features within it. `desc` replaces the number.
   */
  bindVisible(
    mod: CliModIndex,
    events: readonly (EventName | undefined)[] | null,
    check: Count | null,
    url: string | null = ModRPURL.Red1,
    desc: ViewKey | null = null,
  ): void {
    this.bindings.set(mod, { check, url, desc });
    this.eventMods.bind(mod, events);
  }

  updateMod(mod: CliModIndex, count: number): void {
    const before = this.getModRPNum(mod);
    this.mods.set(mod, count);
    this.tryDispatch(mod, before, count);
  }

  tryDispatch(mod: CliModIndex, before: number, count: number): void {
    if (count === before) return;
    tellMod(count > 0 ? 'RP_ENABLED' : 'RP_DISABLED', mod);
    tellMod('RP_UPDATE', mod);
  }

  getModRPNum(mod: CliModIndex): number {
    return ModModel.isOpen(mod) ? (this.mods.get(mod) ?? 0) : 0;
  }

  getModsRPNum(mods: readonly CliModIndex[]): number {
    return mods.reduce((sum, mod) => sum + this.getModRPNum(mod), 0);
  }

  enabled(mod: CliModIndex): boolean {
    return this.getModRPNum(mod) > 0;
  }

  /** Null for a feature that was never bound. */
  getRPURL(mod: CliModIndex): string | null {
    return this.bindings.get(mod)?.url ?? null;
  }

  getRPDesc(mod: CliModIndex): ViewKey | null {
    return this.bindings.get(mod)?.desc ?? null;
  }

  private recount(mod: CliModIndex): void {
    const check = this.bindings.get(mod)?.check;
    if (check) this.updateMod(mod, Number(check()));
  }
}

export const ModRPModel = new Model();
