/*
 * Looks the treasure up in the model and gives the same record to two items, the first told to
 * show it as not ascended.
 */
import { skinned } from '@/engine/ui/Component';
import { BaseView } from '@/framework/view/BaseView';
import type { LingBaoModel } from './LingBaoModel';

/** Shows what an ascension has changed. */
export class LingBaoFlyUpSucView extends skinned(BaseView<LingBaoModel>, 'LingBaoFlyUpSucSkin') {
  override open(tid: number): void {
    super.open(tid);
    const vo = this.model.getLingBaoVoById(tid);
    this.zuoItem.init(vo, false);
    this.youItem.init(vo, true);
    this.triumph.play('lb_fonts_fscgg_png', this.contGrp, () => this.closeSelf());
  }
}
