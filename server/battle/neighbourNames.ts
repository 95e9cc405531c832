import { RoleEData } from '../../assets/data/RoleEData';
import { pick, type Random } from '../../src/rules/chance';

const words = (text: string) => text.trim().split(/\s+/);

/** Small phones write longer ones in tiny letters. */
const LONGEST = 12;

/** By `sex`: what goes before a name, and the two lists from which the client offers names. */
const parts = [
  {
    titles: words('Captain Doctor Little Grandpa Farmer Mister Uncle Sir Chef Coach'),
    firsts: RoleEData.RoleNameEDataBoyFstUniqueEData ?? [],
    lasts: RoleEData.RoleNameEDataBoyUniqueEData ?? [],
  },
  {
    titles: words('Captain Doctor Little Grandma Farmer Miss Aunt Lady Chef Coach'),
    firsts: RoleEData.RoleNameEDataGirlFstUniqueEData ?? [],
    lasts: RoleEData.RoleNameEDataGirlUniqueEData ?? [],
  },
] as const;

/**
 * A name as people choose them. What the client offers to newcomers, and plain words, are left to them:
 * a neighbour's name is taken.
 */
export function inventName(sex: 0 | 1, random: Random): string {
  const { titles, firsts, lasts } = parts[sex];
  const last = pick(lasts, random) ?? '';
  const number = 2 + Math.floor(98 * random());
  const names = [
    `${pick(titles, random)} ${last}`,
    `${pick(firsts, random)} ${last}`,
    `${last}${number}`,
  ];
  const legible = names.filter(({ length }) => length <= LONGEST);
  return pick(legible, random) ?? last;
}
