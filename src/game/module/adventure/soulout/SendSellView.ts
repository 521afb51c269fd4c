import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { SaleChooserView } from '@/game/module/adventure/shared/SaleChooserView';

const QUALITIES = [1, 2, 3, 4, 5, 6, 7, 8, 9];
const FIRST_QUALITY = 3281;

const soul = () => App.ControllerManager.getControllerModel(ControllerConst.SoulOut);

/** The qualities that the soul expedition sells by itself. */
export class SendSellView extends SaleChooserView {
  override open(): void {
    super.open();
    this.offer(QUALITIES, FIRST_QUALITY, soul().qList, (chosen) => {
      void this.#save(chosen);
    });
  }

  /** The choice holds at once; a refusal brings the one before it back. */
  async #save(chosen: number[]): Promise<void> {
    const before = soul().qList;
    soul().qList = chosen;
    const answer = await this.applyFunc(ProtoType.OB_SELECT_REQ, chosen.join(','));
    if (!answer?.ok && soul().qList === chosen) soul().qList = before;
  }
}
