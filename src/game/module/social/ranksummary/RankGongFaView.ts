/*
 * Shows the same sums twice: as books, one a type, and as attribute lines beneath them. Two links
 * lead to where methods can be had, the shop and the sect.
 */
import { ShopBigType } from '@/common/config/ShopBigType';
import { ShopType } from '@/common/config/ShopType';
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { SectConst } from '@/game/module/estate/sect/SectConst';
import type { RankSummaryModel } from './RankSummaryModel';

const GO_TO = 11237;
const LIBRARY = 11238;
const SECT = 11239;

/** What another player's methods give, by type. */
export class RankGongFaView extends skinned(BaseView<RankSummaryModel>, 'RankGongFaSkin') {
  override open(): void {
    super.open();
    const sums = this.model.getGoogFaAttr();
    setList(this.bookList, sums);
    // The lines use the converted value, whereas the books show the total.
    const lines = sums.map(({ uiName, convertValue }) => ({
      name: uiName,
      value: `+${convertValue}`,
      skinName: 'RankAttrItemSkin',
    }));
    setList(this.attrList, lines);
    this.shopLb.textFlow = trRich(GO_TO, trRich(LIBRARY));
    this.sectLb.textFlow = trRich(GO_TO, trRich(SECT));
    this.tap(this.shopLb, () => App.ViewManager.open(ViewConst.Shop, ShopType.CSG, 1, ShopBigType.FS));
    // The sect is opened through its controller and not through the view manager, so the
    // controller decides how to open it.
    this.tap(this.sectLb, () => this.applyControllerFunc(ControllerConst.Sect, SectConst.OPEN_SECT));
  }
}
