import { UnionEData } from '../data/union';

const [[code, amount] = [0, 0]] = UnionEData.UnionStaticEData?.create_req_asset ?? [];

/** What a button shows that founds a union. */
export const foundingPrice = [`ui/icons/item/${code}`, amount] as const;
