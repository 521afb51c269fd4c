/*
 * Offers the configured equipment types, with those the model holds marked as the present choice,
 * and sends the new choice to the server.
 */
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { SaleChooserView } from '@/game/module/adventure/shared/SaleChooserView';
import { DragonadvConfig } from './DragonadvConfig';

const FIRST_TYPE = 567;

/** The types of equipment that the sweep sells by itself. */
export class SendSellAdvView extends SaleChooserView {
  override open(): void {
    super.open();
    const { dqs } = App.ControllerManager.getControllerModel(ControllerConst.Dragonadv);
    // The config values become numbers, the type in which the model holds its choice.
    this.offer(DragonadvConfig.getInitList('equipType').map(Number), FIRST_TYPE, dqs, (chosen) => {
      // The choice travels as one string: types 1 and 3 go out as 1,3.
      void this.applyFunc(ProtoType.DADV_SWEEPSELLRES_REQ, chosen.join(','));
    });
  }
}
