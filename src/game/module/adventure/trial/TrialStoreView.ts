/*
 * Turns each entry of the trial's shop config into a row for ExchangeListView, joining its fixed
 * goods, price and limit with the player's own state from the model: exchanges made and the lock
 * text.
 */
import { ProtoType } from '@/framework/ids/ProtoType';
import { tr } from '@/framework/tr';
import { ExchangeListView } from '@/game/module/adventure/shared/ExchangeListView';
import { TrialConfig } from './TrialConfig';
import { trialModel } from './trialAccess';

const TITLE = 10773;

/** The goods of the trial; some open with a stage. */
export class TrialStoreView extends ExchangeListView {
  override refresh(): void {
    const model = trialModel();
    this.commDlg.title = tr(TITLE);
    this.showRows(
      TrialConfig.shop.map(({ index, type, goods, price, limitnum, unlock }) => ({
        id: index,
        reward: goods,
        dedicate: price,
        num: limitnum,
        limit: type,
        hasExchange: model.getExchangeNum(index),
        isShowNoLimit: true,
        isShowResetLb: true,
        lockStr: model.getLockStr(unlock),
        // Sends the config's index, the same key that getExchangeNum takes, not the row's place.
        exchangeFunc: () => void this.applyFunc(ProtoType.TRIAL_EXCHANGE_REQ, index),
      })),
    );
  }
}
