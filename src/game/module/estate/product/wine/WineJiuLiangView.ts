/*
 * Fills two lists, one per wine type, with a rich line for each recipe's wine. Both go through
 * linesOf, which is given the type and the text to fill.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { setList } from '@/common/list/setList';
import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { toPair } from '@/framework/helpers/rewards';
import { trRich } from '@/framework/tr';
import { ProductConfig } from '../ProductConfig';
import { WineType } from '../ProductConst';
import { ProductScreen } from '../ProductScreen';
import { drinksOf } from './wines';

const NORMAL = 13052;
const SUPER = 13053;

/** How often each wine that can be brewed has been drunk. */
export class WineJiuLiangView extends skinned(ProductScreen, 'WineJiuLiangSkin') {
  override refresh(): void {
    setList(this.nrlb, linesOf(WineType.normal, NORMAL));
    setList(this.exlb, linesOf(WineType.super, SUPER));
  }
}

/**
 * Goes from recipe to wine through the key of the item pair, since drinks are counted by item id
 * and not by recipe id. A wine drunk 2 times with a limit of 5 ends in "2/5".
 */
function linesOf(type: number, textId: number): Rich[] {
  return ProductConfig.getWineListByType(type).map(({ item }) => {
    const wine = toPair(item).k;
    const { used, limit } = drinksOf(wine);
    return trRich(textId, ItemConfig.getItemName(wine), `${used}/${limit}`);
  });
}
