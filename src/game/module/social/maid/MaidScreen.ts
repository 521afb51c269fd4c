import { App } from '@/framework/App';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import type { MaidHost } from './MaidConst';
import type { MaidModel } from './MaidModel';

/** A screen of the maid. When it closes she is back in the cave. */
export class MaidScreen extends BaseView<MaidModel> {
  override close(): void {
    super.close();
    const cave = App.ViewManager.getOpenView(ViewConst.Cave) as (BaseView & Partial<MaidHost>) | undefined;
    cave?.showMaid?.(true);
  }
}
