import { RoleEData } from '../../assets/data/RoleEData';
import { pick, type Random } from '../../src/rules/waves';

const words = (text: string) => text.trim().split(/\s+/);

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

/** A name as people choose them: many take what they are offered, others make something of it. */
export function inventName(sex: 0 | 1, random: Random): string {
  const { titles, firsts, lasts } = parts[sex];
  const first = pick(firsts, random);
  const last = pick(lasts, random);
  const offered = `${first}${last}`;
  const number = 2 + Math.floor(98 * random());
  const own = [
    `${pick(titles, random)} ${last}`,
    `${last}${number}`,
    `${first} ${last}`,
    `${last}`,
  ];
  return pick([offered, offered, offered, ...own], random) ?? offered;
}
