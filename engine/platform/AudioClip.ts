/** A sound that can be played. */
export class AudioClip {
  /** The decoded sound, for the output that made it. */
  data: unknown = null;

  constructor(
    readonly path: string,
    readonly address: string,
    /** In seconds. */
    readonly duration: number,
    /** In seconds: where it begins in its file. */
    readonly lead = 0,
  ) {}
}
