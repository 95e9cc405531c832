/** What a `VirtualListLayout` keeps in the scene, and what it tells its items' nodes. */
export const ListLayout = {
  RenderType: {
    /** Items in view; others wait in the pool. */
    VIRTURL: 0,
    /** An item for each entry. */
    ALL: 1,
    /** An item for each entry; those out of view are transparent. */
    RECT: 2,
  },
  EventType: {
    /** With the new opacity, 0 or 255. */
    CHANGE_OPACITY: 'change_opacity',
    REMOVE_FROM_PARENT: 'remove_from_parent',
  },
} as const;

export type RenderType = (typeof ListLayout.RenderType)[keyof typeof ListLayout.RenderType];
