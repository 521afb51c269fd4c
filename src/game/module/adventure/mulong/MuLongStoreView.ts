/*
 * Lists the goods of the exchange table, each with how often the player has already traded it, and
 * sends the trades. The counts come from the herding model, which is fetched by its controller id
 * at each refresh. A tap on the tick box asks the server to switch the setting that silences the
 * reminder.
 */
import { SettingIds } from '@/common/config/SettingIds';
import { setShown } from '@/common/display/setShown';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { services } from '@/framework/services';
import { tr, trRich } from '@/framework/tr';
import { ExchangeListView } from '@/game/module/adventure/shared/ExchangeListView';
import { MuLongConfig } from './MuLongConfig';

const TITLE = 10201;
const NO_REMINDER = 10203;

/** Trades what the herd has yielded. */
export class MuLongStoreView extends ExchangeListView {
  override refresh(): void {
    const herding = App.ControllerManager.getControllerModel(ControllerConst.MuLong);
    this.skipBtn.data = { isShow: services.hasSetting(SettingIds.mulong), text: trRich(NO_REMINDER) };
    this.showRows(
      MuLongConfig.exchange.rows.map((goods) => ({
        ...goods,
        hasExchange: herding.getExchangeNum(goods.id),
        // The 1 is the `num` of the request and the id its `gid`, so one call trades one time.
        exchangeFunc: () => this.applyFunc(ProtoType.DAGHUNT_STORE_REQ, 1, goods.id),
        isShowNoLimit: true,
        isShowResetLb: true,
        limit: goods.type,
      })),
    );
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.commDlg.title = tr(TITLE);
    setShown(this.skipBtn, true);
    this.tap(this.skipBtn, () =>
      this.applyControllerFunc(ControllerConst.Setting, ProtoType.SETTING_SELECT_REQ, SettingIds.mulong),
    );
  }
}
