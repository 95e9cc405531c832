import { register } from '../core/registry';
import { Component } from '../scene/Component';

export class SkeletonData {
  constructor(
    readonly path: string,
    readonly json: unknown = null,
  ) {}
}

/** Holds the data of a skeleton animation. Playback isn't implemented, so it shows nothing. */
export class Skeleton extends Component {
  static override readonly stored = ['data', 'premultipliedAlpha'] as const;

  data: SkeletonData | null = null;
  premultipliedAlpha = false;
}

register({ Skeleton });
