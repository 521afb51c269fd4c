import { resultLooks } from '@/common/popup/result/looks';
import { breathe, unfold } from '@/common/popup/result/unfold';
import type { Words } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { gainsToPairs, type Reward } from '@/framework/helpers/rewards';
import { services } from '@/framework/services';
import { BaseView } from '@/framework/view/BaseView';

export interface XianmoResult {
  /** Won or lost; without it neither. */
  isSucceed?: boolean;
  txt?: Words;
  /** What kills in a row have brought, and what the end of another's row has, each with its caption. */
  kob?: Reward | undefined;
  eob?: Reward | undefined;
  kobTxt?: Words;
  eobTxt?: Words;
}

export function showResultGains({ kob, eob }: XianmoResult): void {
  for (const gains of [kob, eob]) if (gainsToPairs(gains).length) services.showItems(gains);
}

/** How a fight on the map has ended. Its gains fly up when it closes. */
export class XianmoResultView extends skinned(BaseView, 'XianmoResultViewSkin') {
  override open(result: XianmoResult): void {
    super.open(result);
    const { isSucceed, txt, kob, eob, kobTxt, eobTxt } = result;
    const look = resultLooks[isSucceed === undefined ? 'plain' : isSucceed ? 'victory' : 'defeat'];
    this.titleGp.data = look;
    this.bgImg.source = look.band;
    this.closeImg.source = look.hint;
    this.textLb.textFlow = txt;
    this.killRow.updateData(kob, kobTxt);
    this.endRow.updateData(eob, eobTxt);
    breathe(this, this.closeImg);
    unfold(this);
    this.tap(this.coverRect, () => this.closeSelf());
    this.own(() => showResultGains(result));
  }
}
