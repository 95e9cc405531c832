export class AudioClip {
  /** The decoded sound, in the form used by the output that decoded it. */
  data: unknown = null;

  constructor(
    readonly path: string,
    readonly address: string,
    /** In seconds. */
    readonly duration: number,
    /** Where the sound begins in its file, in seconds. */
    readonly lead = 0,
  ) {}
}
