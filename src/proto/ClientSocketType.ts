/** The two connections to game servers: the account's, and that of the current battle. */
export const ClientSocketType = { NORMAL: 0, BATTLE: 1 } as const;
export type ClientSocketType = (typeof ClientSocketType)[keyof typeof ClientSocketType];
