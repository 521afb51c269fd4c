import { ItemConfig } from '@/common/config/ItemConfig';
import { ShopType } from '@/common/config/ShopType';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { confirm } from './confirm';

const SHORT_OF = 6120;

/** Tells that a currency is short and asks whether to buy more; yes opens the store where it is sold. */
export async function offerRecharge(itemId: number): Promise<void> {
  const contStr = trRich(SHORT_OF, ItemConfig.getItemName(itemId));
  if (await confirm({ contStr })) App.ViewManager.open(ViewConst.Shop, ShopType.CZ);
}
