import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { type Numeric, toNumber } from '@/framework/helpers/rewards';
import { ViewConst } from '@/framework/ids/ViewConst';
import { tr } from '@/framework/tr';
import { SpringPopup } from './SpringPopup';

const TEN_THOUSAND = 6126;
/** What is shown when the link doesn't say how many play. */
const USUAL_COUNT = 12_234;

/** Greets a player who has come by the link of the prize pool. */
export class QQSpringGoView extends skinned(SpringPopup, 'QQSpringGoViewSkin') {
  override open(_totalMoney?: number, activePlayers?: Numeric): void {
    this.setResGp('release_1139');
    super.open();
    this.countLb.text = activePlayers === undefined ? USUAL_COUNT : shortCount(toNumber(activePlayers));
    this.closeBy(this.outsideRect, this.closeBtn);
    this.tap(this.goBtn, () => {
      App.ViewManager.open(ViewConst.QQSpringMainView);
      this.closeSelf();
    });
  }

  override updateByModel(): void {
    this.closeIfGone();
  }
}

function shortCount(count: number): string {
  return count < 10_000 ? String(count) : Math.floor(count / 10_000) + tr(TEN_THOUSAND);
}
