import { BaseModel } from '../../core/BaseModel';

export const GainEffectType = { none: 0, OpenEffect: 1, Sustained: 2 } as const;
export type GainEffectType = (typeof GainEffectType)[keyof typeof GainEffectType];

export const GainEvent = {
  /** The light of the gains now only goes on. */
  CHANGE_EFFECT: 'CHANGE_EFFECT',
} as const;

/** Whether gains are being shown. */
class Model extends BaseModel {
  gainEffect: GainEffectType = GainEffectType.none;

  clearData(): void {}
}

export const GainEffectModel = new Model();
