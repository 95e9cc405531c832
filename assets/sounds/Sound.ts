/** How a sound is made: the notes for a small synthesiser. */
export interface Sound {
  notes: Note[];
  /** Seconds before it repeats. Notes still ringing then are heard at the start. */
  loop?: number;
  /** The volume of a soft echo, from 0 to 1. */
  echo?: number;
}

export type Wave = 'sine' | 'triangle' | 'square' | 'bell' | 'pluck' | 'noise';

export interface Note {
  wave: Wave;
  /** The start and the length in seconds. */
  at: number;
  length: number;
  /** In hertz. For noise, the frequency from which it is muffled. */
  pitch: number;
  /** The pitch at the end, if the note glides. */
  to?: number;
  volume: number;
  /** Seconds until full volume. */
  attack?: number;
}

/** Sounds by the path used to load them in the game. */
export type Sounds = Record<string, Sound>;
