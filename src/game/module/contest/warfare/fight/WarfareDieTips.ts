/*
 * Counts down the seconds until the team revives and offers to end the wait for the price set in
 * `fhCost`. Payment is checked first, then confirmed, then requested; the view closes itself when
 * the time is up.
 */
import { ItemConfig } from '@/common/config/ItemConfig';
import { ItemIds } from '@/common/config/ItemIds';
import { confirm } from '@/common/confirm';
import { ItemUtils } from '@/common/ItemUtils';
import { offerRecharge } from '@/common/offerRecharge';
import { canPay, says } from '@/common/shortage';
import { skinned } from '@/engine/ui/Component';
import { type ItemPair, toPair } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { Countdown } from '@/framework/module/Countdown';
import { trRich } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { WarfareConfig } from '../WarfareConfig';

const REVIVES_IN = 11053;
const REVIVE_FOR = 11065;

/** The own team is dead for a while, unless the player pays. */
export class WarfareDieTips extends skinned(BaseView, 'WarfareDieTipsSkin') {
  override open(seconds: number): void {
    super.open(seconds);
    const price = toPair(WarfareConfig.getInitValue('fhCost'));
    this.iconText.initItem(price.k, String(price.v));
    this.tap(this.dieBtn, () => {
      // Missing gold leads to the recharge offer; any other price goes through the general check,
      // which has to pass before the player is asked.
      if (price.k === ItemIds.gold && !ItemUtils.isItemEnough(price)) void offerRecharge(price.k);
      else if (canPay(price, says())) void this.#revive(price);
    });
    const time = new Countdown(seconds);
    const tick = () => {
      // One second is taken off: 10 left shows 9, 1 shows 0, and 0 gives -1 and closes the view.
      const left = time.seconds() - 1;
      if (left < 0) this.closeSelf();
      else this.contLab.textFlow = trRich(REVIVES_IN, left);
    };
    this.every(1000, tick);
    // Fills the label at once instead of after the first second.
    tick();
  }

  async #revive({ k, v }: ItemPair): Promise<void> {
    const pays = await confirm({ contStr: trRich(REVIVE_FOR, `${v}${ItemConfig.getItemName(k)}`) });
    if (pays) this.applyFunc(ProtoType.WARFARE_REVIVE_REQ);
  }
}
