/*
 * Turns an id or a path into resource paths, and builds a node with a skeleton component whose
 * data comes from the caller or the resource cache.
 */
import { Node, resources, Skeleton, SkeletonData } from '../../engine';
import type { Point } from './layout/place';

type Id = string | number;

/**
 * A single slash makes an id a path, which is used unchanged; 12 becomes `skeleton/12/12`.
 */
const isPath = (id: Id) => String(id).includes('/');

/** Skeleton animations by id; a path can be used instead. */
export const SkeletonUtil = {
  getSkeletonDir: (id: Id): string => (isPath(id) ? String(id) : `skeleton/${id}/`),
  getSkeletonPath: (id: Id): string => (isPath(id) ? String(id) : `skeleton/${id}/${id}`),

  /** If an id is given, its data must already be loaded. */
  createSkeleton(
    data: SkeletonData | Id,
    premultipliedAlpha?: boolean | null,
    parent?: Node | null,
    position?: Point | null,
    anchor?: Point | null,
  ): Skeleton {
    const node = new Node();
    if (anchor) node.setAnchor(anchor.x, anchor.y);
    const skeleton = node.addComponent(Skeleton);
    skeleton.data =
      data instanceof SkeletonData
        ? data
        : resources.cached(SkeletonUtil.getSkeletonPath(data), 'skeleton');
    // Null and undefined keep the component's own setting, while an explicit false is applied.
    skeleton.premultipliedAlpha = premultipliedAlpha ?? skeleton.premultipliedAlpha;
    parent?.addChild(node);
    if (position) node.position = position;
    return skeleton;
  },
};
