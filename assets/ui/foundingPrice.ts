import { UnionEData } from '../data/union';

const [[code, amount] = [0, 0]] = UnionEData.UnionStaticEData?.create_req_asset ?? [];

/** The price on the button that founds a union. */
export const foundingPrice = [`ui/icons/item/${code}`, amount] as const;
