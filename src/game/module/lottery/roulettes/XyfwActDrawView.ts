import { setShown } from '@/common/display/setShown';
import { payOrTip } from '@/common/payOrTip';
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
      backcall: () => payOrTip([price], () => void this.applyFunc(ProtoType.ACT_LUCKYROULETTE_REFRESH_REQ)),
    };
  }
}
