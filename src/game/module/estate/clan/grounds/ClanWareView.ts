/*
 * Lists the clan's stock as item cells, splitting each count into stacks of the size its config
 * allows. It reads the model's item map on each refresh and changes nothing in it.
 */
import { EffectType } from '@/common/config/EffectType';
import { ItemConfig } from '@/common/config/ItemConfig';
import type { CommIconData } from '@/common/item/CommIconRender';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toNumber } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import type { ClanModel } from '../ClanModel';

/** What the clan has in store, stack by stack. */
export class ClanWareView extends skinned(BaseView<ClanModel>, 'ClanWareViewSkin') {
  override refresh(): void {
    // Object.entries() gives integer keys in ascending order, so the reversal puts the highest
    // item ids first.
    const stock = Object.entries(this.model.clan.i).reverse();
    this.list.items = stock.flatMap(([itemId, count]) => stacksOf(Number(itemId), count));
  }
}

function stacksOf(i: number, count: number): CommIconData[] {
  if (count < 1) return [];
  const row = ItemConfig.getItemData(i);
  // Where maxnumber is not at least 1, the whole count forms one stack. This also keeps the
  // division below from a size of 0.
  const size = toNumber(row?.maxnumber) >= 1 ? toNumber(row?.maxnumber) : count;
  // A pet piece opens the consume view with the full count, not just that of the tapped stack.
  const tap =
    Number(row?.effecttype) === EffectType.PETPIECE
      ? { callBack: () => void App.ViewManager.open(ViewConst.ItemConsume, { i, c: count }) }
      : { isClearCallBack: true };
  // The last stack takes the rest: 250 at a size of 99 gives 3 stacks of 99, 99 and 52.
  return Array.from({ length: Math.ceil(count / size) }, (_, stack) => ({
    ...tap,
    item: { i, c: Math.min(size, count - stack * size) },
    showName: true,
    showNum: true,
    nameColor: true,
  }));
}
