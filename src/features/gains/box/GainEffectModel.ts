/*
 * Keeps one effect state shared by all gain items, which set it as they light up and reset it when
 * destroyed.
 */
import { BaseModel } from '../../../core/BaseModel';

export const GainEffectType = { none: 0, OpenEffect: 1, Sustained: 2 } as const;
export type GainEffectType = (typeof GainEffectType)[keyof typeof GainEffectType];

/** Whether gains are being shown. */
class Model extends BaseModel {
  gainEffect: GainEffectType = GainEffectType.none;

  clearData(): void {}
}

export const GainEffectModel = new Model();
