import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { NewShopConfig } from '@/game/module/player/shop/NewShopConfig';

/** Opens the exchange shop of a contest, one of `NewShopType`. */
export function openShop(shopId: number): void {
  App.ViewManager.open(ViewConst.DragonStore, { bigType: NewShopConfig.getShopBigId(shopId), shopId });
}
