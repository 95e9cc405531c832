import { use } from '../../../../engine';
import { ShopType } from '../../../../src/dataEnum/ShopEnum';
import { ShopExchange } from '../../../../src/features/market/shop/ShopExchange';
import { shopPanel } from '../../shopCells';

export default shopPanel({ with: use(ShopExchange, { shopType: ShopType.Exchange }) });
