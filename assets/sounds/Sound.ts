/** How a sound is made: notes that a small synthesiser plays. */
export interface Sound {
  notes: Note[];
  /** Seconds after which it repeats. What rings on then is heard at the start. */
  loop?: number;
  /** Loudness of a soft echo, 0 to 1. */
  echo?: number;
}

export type Wave = 'sine' | 'triangle' | 'square' | 'bell' | 'pluck' | 'noise';

export interface Note {
  wave: Wave;
  /** Start and length in seconds. */
  at: number;
  length: number;
  /** In hertz. For noise it is where the sound turns dull. */
  pitch: number;
  /** Pitch at the end, where the note glides. */
  to?: number;
  volume: number;
  /** Seconds until full loudness. */
  attack?: number;
}

/** Sounds by the path under which the game loads them. */
export type Sounds = Record<string, Sound>;
