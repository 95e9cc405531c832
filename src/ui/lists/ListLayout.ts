/**
 * Constants of `VirtualListLayout`: which items it keeps in the scene, and the events it sends to
 * their nodes.
 */
export const ListLayout = {
  RenderType: {
    /** Only items in view; the others are in the pool. */
    VIRTURL: 0,
    /** One item per entry. */
    ALL: 1,
    /** One item per entry; those out of view are transparent. */
    RECT: 2,
  },
  EventType: {
    /** With the new opacity, 0 or 255. */
    CHANGE_OPACITY: 'change_opacity',
    REMOVE_FROM_PARENT: 'remove_from_parent',
  },
} as const;

export type RenderType = (typeof ListLayout.RenderType)[keyof typeof ListLayout.RenderType];
