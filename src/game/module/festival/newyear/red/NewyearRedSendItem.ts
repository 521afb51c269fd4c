/*
 * A cell for one audience of a red bag. Its texts follow the type, and its button passes the whole
 * choice, type and grade, on to the view that sends.
 */
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { type Sending, textsOf } from './redBags';

/** The whole server, or the guild. */
export class NewyearRedSendItem extends skinned(BaseCell<Sending>, 'NewyearRedSendItemSkin') {
  constructor() {
    super();
    // The data is read at the tap, when the cell has been filled.
    this.tap(this.chooseBtn, () => App.ViewManager.open(ViewConst.NewyearComSendView, this.data));
  }

  protected override dataChanged(): void {
    const { name, choice } = textsOf(this.data.type);
    this.nameLb.textFlow = trRich(name);
    this.descLb.textFlow = trRich(choice);
  }
}
