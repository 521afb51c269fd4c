/*
 * Shows one wine type as a title and a row of icons, where data is the type itself. Tapping an
 * icon passes the recipe's id to the open brewing page and then closes the list of wines.
 */
import type { CommIconData } from '@/common/item/CommIconRender';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { toPair } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { ProductConfig } from '../ProductConfig';
import { WineType } from '../ProductConst';
import { timesAffordable } from '../production';
import { WineProductView } from './WineProductView';

const NORMAL = 29;
const SUPER = 30;

/** The wines of a type, each with how many the materials allow. */
export class WineSelectItem extends skinned(BaseCell<number>, 'WineSelectItemSkin') {
  protected override dataChanged(): void {
    this.titleLb.textFlow = trRich(this.data === WineType.normal ? NORMAL : SUPER);
    // The number on an icon is not what the player owns but how often the materials suffice. With
    // 7 held of a material needing 2 and 6 of one needing 3, the quotients are 3 and 2, so it
    // shows 2.
    const cells = ProductConfig.getWineListByType(this.data).map(
      ({ id, item, req }): CommIconData => ({
        item: { i: toPair(item).k, c: timesAffordable(req) },
        showName: true,
        showNum: true,
        callBack: () => choose(id),
      }),
    );
    setList(this.itemList, cells);
  }
}

/**
 * Without an open brewing page nothing happens and the list stays open, since there is nobody to
 * take the choice.
 */
function choose(wineId: number): void {
  const page = App.ViewManager.getOpenView(ViewConst.WineProduct);
  if (!(page instanceof WineProductView)) return;
  page.setWineId(wineId);
  App.ViewManager.close(ViewConst.WineSelect);
}
