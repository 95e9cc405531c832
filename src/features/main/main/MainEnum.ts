/** The tabs of the main view. */
export const MainMenuID = { Shop: 1, Plant: 2, Fight: 3, Activity: 4, Friend: 5 } as const;
export type MainMenuID = (typeof MainMenuID)[keyof typeof MainMenuID];

/** The columns of feature icons on the fight page. */
export const MainItemPos = { Left: 1, Right: 2, LeftTop: 3 } as const;
export type MainItemPos = (typeof MainItemPos)[keyof typeof MainItemPos];
