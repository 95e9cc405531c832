import { node, plate, progress, sprite, title } from './kit';

/** The player: face, name, level and experience. `MainRoleInfo` fills them in. */
export const player = node(
  { size: [300, 120], edges: { left: 0, top: 0 } },
  {
    headNode: node({ size: [96, 96], at: [-88, -2] }),
    level: plate('level', { size: [40, 36], at: [-122, -40] }, { lev: title(22, { width: 34 }) }),
    sexSpirte: sprite('', { size: [28, 28], at: [-46, -40] }),
    roleName: title(26, { align: 'left', size: [170, 46], at: [-28, 24] }),
    exp: node(
      { size: [166, 66], at: [55, -13] },
      { expBar: progress({ size: [166, 26] }, { expLabel: title(18, { width: 146 }) }) },
    ),
  },
);
