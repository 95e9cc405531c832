/** What happens to the control of a closed feature. */
export const ModDisabledType = { Hide: 0, Lock: 1 } as const;

export const ModLockURL = {
  Lock1: 'ui/prefabs/common/ModLock1',
  Lock2: 'ui/prefabs/common/ModLock2',
  Tab: 'ui/prefabs/common/TabLock',
  PanelTab: 'ui/prefabs/common/PanelTabLock',
  SmallTab: 'ui/prefabs/common/SmallTabLock',
} as const;

export const ModRPURL = {
  Red1: 'ui/prefabs/common/RedPoint',
  Red2: 'ui/prefabs/common/RedPoint2',
  Red3: 'ui/prefabs/common/RedPoint3',
  /** Shows a word instead of a number. */
  Red4: 'ui/prefabs/common/RedPoint4',
} as const;
