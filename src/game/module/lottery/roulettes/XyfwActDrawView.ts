import { setShown } from '@/common/display/setShown';
import { canPay, helps } from '@/common/shortage';
import { strayTaps } from '@/engine/ui/StrayTaps';
import { ProtoType } from '@/framework/ids/ProtoType';
import { RouletteDrawView } from './RouletteDrawView';
import type { XyfwEvent } from './XyfwEvent';

/** The roulette whose prizes can be changed for others. */
export class XyfwActDrawView extends RouletteDrawView {
  override refresh(): void {
    super.refresh();
    const price = (this.event as XyfwEvent).texts.param;
    setShown(this.refreshBtn, true);
    this.refreshBtn.data = {
      btnLb: '换一批',
      itemId: price.k,
      needNum: price.v,
      onlyCost: true,
      backcall: () => canPay([price], helps()) && this.#renew(),
    };
  }

  /** Who taps on hasn't seen the new prizes yet, and doesn't mean to pay for others. */
  async #renew(): Promise<void> {
    const isDone = await this.answerTo(this.applyFunc(ProtoType.ACT_LUCKYROULETTE_REFRESH_REQ));
    if (isDone) strayTaps.guard(this.refreshBtn);
  }
}
