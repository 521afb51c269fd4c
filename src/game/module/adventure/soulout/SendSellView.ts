import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { SaleChooserView } from '@/game/module/adventure/shared/SaleChooserView';

const QUALITIES = [1, 2, 3, 4, 5, 6, 7, 8, 9];
const FIRST_QUALITY = 3281;

/** The qualities that the soul expedition sells by itself. */
export class SendSellView extends SaleChooserView {
  override open(): void {
    super.open();
    const soul = () => App.ControllerManager.getControllerModel(ControllerConst.SoulOut);
    this.offer(QUALITIES, FIRST_QUALITY, soul().qList, (chosen) => {
      soul().qList = chosen;
      void this.applyFunc(ProtoType.OB_SELECT_REQ, chosen.join(','));
    });
  }
}
