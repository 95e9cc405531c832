import { light, type Props, plate, sprite } from './kit';

/** The cup with the trophies needed to unlock something. `ModLockCP` writes the number. */
export const need = (props: Props = {}) =>
  plate(
    'pill',
    { size: [92, 32], ...props },
    {
      cup: sprite('ui/icons/item/4', { size: [26, 26], at: [-25, 0] }),
      num: light(21, { color: '#ffe3a8', at: [13, 0], width: 52 }),
    },
  );
