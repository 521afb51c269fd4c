/*
 * Puts a question with name, count and total price, and after a yes hands a request builder to
 * sendInTurn, which supplies the place of the thing. Where the thing lies and what effect it has
 * decide the module and the message.
 */
import type { HeldThing } from '@/common/bag/HeldThing';
import { sendInTurn } from '@/common/bag/sendInTurn';
import { EffectType } from '@/common/config/EffectType';
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { confirm } from '@/common/confirm';
import { App } from '@/framework/App';
import { accMul } from '@/framework/helpers/decimals';
import { toNumber } from '@/framework/helpers/rewards';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { trRich } from '@/framework/tr';

const QUESTION = 6097;
const FOR_GOLD = 2;

/** Asks whether to sell so many of a thing for its price, and sells exactly that. */
export async function sellThing(thing: HeldThing, count: number): Promise<void> {
  const { item, uid, isWarehouse } = thing;
  const { name, sell, selltype, effecttype } = ItemConfig.getItemData(item.i) ?? {};
  const currency = ItemConfig.getItemName(Number(selltype) === FOR_GOLD ? ItemIds.gold : ItemIds.stone);
  const request = (place: number) => {
    const { Pack, Warehouse } = ControllerConst;
    const modules = App.ControllerManager;
    // The warehouse comes first, so a map that lies there is sold by the warehouse's own request.
    // It takes the place as it is, while the bag's requests add 1 to it.
    if (isWarehouse)
      return modules.applyFunc(Warehouse, ProtoType.STORAGE_SELLITEM_REQ, place, item.i, count);
    if (Number(effecttype) === EffectType.MAP) {
      return modules.applyFunc(Pack, ProtoType.DRAGON_TRESELL_REQ, uid, place + 1);
    }
    return modules.applyFunc(Pack, ProtoType.ITEM_BACKPACKSELL_REQ, item.i, count, place + 1);
  };
  // At a price of 5, three pieces read as 15.
  const contStr = trRich(QUESTION, `${name}x${count}`, `${accMul(toNumber(sell), count)}${currency}`);
  if (await confirm({ contStr })) sendInTurn(thing, request);
}
