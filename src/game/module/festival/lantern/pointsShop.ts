/*
 * Builds the popup in which points from the tile game are exchanged for items. The store rows of
 * the run become cells, and a tap on one leads either to a toast or to the count dialog, whose
 * callback sends the request. The balance stays in the event state, where the wallet, the price
 * check and the dialog all read it.
 */
import { limitLine, offersInOrder } from '@/common/activity/offers';
import type { CommShopData } from '@/common/cell/CommShopItem';
import { CommShopItem2 } from '@/common/cell/CommShopItem2';
import { ItemConfig } from '@/common/config/ItemConfig';
import { shopPopup } from '@/common/pages/pages';
import { Palette } from '@/engine/Palette';
import { App } from '@/framework/App';
import { toItemVo, toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { services } from '@/framework/services';
import { tr, trRich } from '@/framework/tr';
import { ofRun } from '@/game/module/festival/shared/holiday/holidayRows';
import { limited } from '@/game/module/festival/shared/holiday/soldRows';
import type { LanternEvent } from './LanternEvent';
import { YuanxiaoConfig } from './YuanxiaoConfig';

const TEXTS = { title: 13862, note: 11943, points: 13846 };

/** The most that is offered at once where there is no limit. */
const MOST = 999;

function getShopList(event: LanternEvent): CommShopData[] {
  const goods = ofRun(YuanxiaoConfig.store)(event).map(limited);
  return offersInOrder(goods, event.state.stores).map((row) => {
    const [exchange, price] = [toItemVo(row.item), toNumber(row.price)];
    // The balance is read at the tap, but `price` and `row.left` date from when the list was
    // built. A row with 3 left offers up to 3, and one with an infinite rest offers `MOST`.
    const askCount = () =>
      App.ViewManager.open(ViewConst.NewyearExchangeBuyView, {
        tid: row.id,
        getItem: exchange,
        costList: [event.state.currPoints, price],
        maxNum: Number.isFinite(row.left) ? row.left : MOST,
        buyCallBack: (_offer: unknown, count: number) =>
          void event.applyFunc(ProtoType.YUANXIAO_SHOP_REQ, row.id, count),
      });
    return {
      exchange,
      title: ItemConfig.getItemName(exchange.i),
      txt: limitLine(row),
      isSellOut: row.isSoldOut,
      num: price,
      btnLb: `${price}积分`,
      // A balance equal to the price is enough: at a price of 50, 50 points open the dialog and 49
      // bring the toast.
      callback: () => (event.state.currPoints < price ? services.toast('积分不足') : askCount()),
    };
  });
}

/** The shop for the points of the tile game. */
export const YuanxiaoShopView = shopPopup((event: LanternEvent) => ({
  title: tr(TEXTS.title),
  note: trRich(TEXTS.note),
  wallet: { label: trRich(TEXTS.points, Palette.brown, event.state.currPoints), items: [] },
  cell: CommShopItem2,
  rows: getShopList(event),
}));
