import { attackers } from './attackers';
import { guards } from './guards';
import { magicians } from './magicians';
import type { Skill } from './rows';
import { supporters } from './supporters';

/**
 * The skills of each plant by its number. Their ids start at 100 × that number; a buff has the id
 * of the skill that gives it.
 */
export const plantSkills: Readonly<Record<number, readonly Skill[]>> = {
  ...attackers,
  ...guards,
  ...supporters,
  ...magicians,
};
