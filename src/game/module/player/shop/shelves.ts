import { AvatarUtil } from '@/common/AvatarUtil';
import { ShopBigType } from '@/common/config/ShopBigType';
import { ShopType } from '@/common/config/ShopType';
import { ItemUtils } from '@/common/ItemUtils';
import { playerSources } from '@/common/playerSources';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { wayUp } from './floors';
import { StoreConfig } from './StoreConfig';
import { priceNow } from './sale';

const shop = () => App.ControllerManager.getControllerModel(ControllerConst.Shop);

export type MainType = (typeof ShopBigType)[keyof typeof ShopBigType];

/** A floor of a store. */
interface Shelf {
  store: number;
  mainType: MainType;
  floor: number;
}

/** The main tabs that the player sees. */
export function mainTypesShown(): MainType[] {
  const hasSecond = playerSources.hasAscended() && Boolean(shop().isShow);
  return hasSecond ? [ShopBigType.FS, ShopBigType.XS] : [ShopBigType.FS];
}

/** Whether the player can go up from a floor, or the level that he lacks. */
export function wayUpFrom({ store, mainType, floor }: Shelf): ReturnType<typeof wayUp> {
  const isForPayers = store === ShopType.XYF && mainType === ShopBigType.FS;
  return wayUp({
    floor,
    stock: shop().getShopDataByType(store, mainType),
    levels: StoreConfig.shopLock[StoreConfig.getStoreNumber(store, mainType)] ?? {},
    role: AvatarUtil.getMyInfo(),
    toll: isForPayers ? StoreConfig.getFloorRecharge(floor + 1) : undefined,
  });
}

/**
 * Where an item is sold, best where the player can pay for it. If he can't go up so far, it is the floor on which he reads
 * what he lacks.
 */
export function shelfOf(itemId: number): Shelf | undefined {
  const sellers = mainTypesShown().flatMap((mainType) =>
    Object.values(shop().shopDic)
      .filter((goods) => goods.itemId === itemId && goods.mainType === mainType)
      .map((goods) => {
        const shelf = { store: goods.type, mainType, floor: 1 };
        while (shelf.floor < goods.floor && wayUpFrom(shelf).isOpen) shelf.floor++;
        return { goods, shelf };
      }),
  );
  const reached = sellers.filter(({ goods, shelf }) => shelf.floor === goods.floor);
  const left = reached.filter(({ goods }) => goods.isCanBuy());
  const paid = left.filter(({ goods }) => ItemUtils.isItemEnough(goods.iconId, priceNow(goods)));
  return [...paid, ...left, ...reached, ...sellers][0]?.shelf;
}
