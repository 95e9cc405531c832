import { RoleEData } from '../../assets/data/RoleEData';
import { pick, type Random } from '../../src/rules/chance';

const words = (text: string) => text.trim().split(/\s+/);

/** Small phones have to shrink longer names. */
const LONGEST = 12;

/** By `sex`: the prefixes, and the two lists from which the client suggests names. */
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

/** The same in Chinese, by `sex`: prefixes, names and suffixes. */
const chinese = {
  firsts: words(`
    快乐的 勇敢的 爱笑的 贪睡的 安静的 幸运的 调皮的 温柔的 聪明的 害羞的 能干的 早起的 晒太阳的 戴草帽的 爱唱歌的 迷路的`),
  names: words(`
    狐狸 刺猬 松鼠 獾 水獭 燕子 兔子 青蛙 蜗牛 瓢虫 橡果 南瓜 番茄 薄荷 雏菊 三叶草 蒲公英 樱桃 核桃 柳树 莲藕 萝卜 桂花 豆芽`),
  lasts: [words('队长 医生 爷爷 先生 叔叔 大厨 教练'), words('队长 医生 奶奶 小姐 阿姨 大厨 教练')],
} as const;

function inventChineseName(sex: 0 | 1, random: Random): string {
  const name = pick(chinese.names, random) ?? '';
  const names = [
    `${pick(chinese.firsts, random)}${name}`,
    `${name}${pick(chinese.lasts[sex], random)}`,
    `${name}${2 + Math.floor(98 * random())}`,
  ];
  return pick(names, random) ?? name;
}

/**
 * A name of the kind that people choose. Those that the client suggests to new players and simple
 * words are left to them, because a neighbour's name is taken.
 */
export function inventName(sex: 0 | 1, random: Random, isChinese = false): string {
  if (isChinese) return inventChineseName(sex, random);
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
