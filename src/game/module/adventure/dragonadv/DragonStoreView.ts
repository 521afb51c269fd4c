/*
 * Shows the exchange goods of one tab at a time and lets each row send its own purchase. `open`
 * sets up the title, the note, the list and the tabs, while `refresh` builds the rows anew from
 * the config and from the counts in the shop's model. The chosen tab is the one thing kept here,
 * and it has to change before `refresh` reads it.
 */
import { setShown } from '@/common/display/setShown';
import { showTabs } from '@/common/tab/showTabs';
import { LineLayout } from '@/engine/ui/layouts';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr, trRich } from '@/framework/tr';
import { ExchangeListView } from '@/game/module/adventure/shared/ExchangeListView';
import { StoreConfig } from '@/game/module/player/shop/StoreConfig';
import { DragonStoreTab } from './DragonadvConst';

const TITLE = 401;
const GEMS = 402;
const STONES = 403;
const NOTE = 408;

/** The dragon exchange, whose rows the store keeps. */
export class DragonStoreView extends ExchangeListView {
  #tab: number = DragonStoreTab.GEM;

  override open(): void {
    super.open();
    this.commDlg.title = tr(TITLE);
    this.tipLb.textFlow = trRich(NOTE);
    this.list.layout = new LineLayout(true, { gap: 0 });
    for (const part of [this.tipLb, this.tabList]) setShown(part, true);
    this.#tab = DragonStoreTab.GEM;
    // The place of a label picks the goods: 0 is `GEM`, anything else `ISTONE`, so the labels must
    // keep this order.
    showTabs(this.tabList, [tr(GEMS), tr(STONES)], 0, (tab) => {
      this.#tab = tab ? DragonStoreTab.ISTONE : DragonStoreTab.GEM;
      this.contGrp.scrollY = 0;
      strayTaps.guard();
      this.refresh();
    });
  }

  override refresh(): void {
    const shop = App.ControllerManager.getControllerModel(ControllerConst.Shop);
    this.showRows(
      StoreConfig.getExchangeList(this.#tab).map(({ id, reward, dedicate, num }) => ({
        ...{ id, reward, dedicate, num, isNoDayReset: true },
        hasExchange: shop.getDsHasExchange(Number(id)),
        exchangeFunc: () => this.applyControllerFunc(ControllerConst.Shop, ProtoType.STORE_DRAGON_REQ, id, 1),
      })),
    );
  }
}
