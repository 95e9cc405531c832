import type { Feature } from '../../Feature';

/** Rooms and invitations to a battle. */
export const rooms: Feature = {};
