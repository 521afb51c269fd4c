/*
 * Lists the modes on offer and sweeps all that can be paid for with one tap. The rows are asked
 * anew from the model at each refresh, and the sweep itself is left to `sweepRows`, which the
 * single rows use as well.
 */
import { setList } from '@/common/list/setList';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { tr } from '@/framework/tr';
import { BaseView } from '@/framework/view/BaseView';
import { SweepItem, sweepRows } from './SweepItem';
import type { SweepModel } from './SweepModel';

const NOTHING_LEFT = 13586;
const ABOUT = 13587;
const SWEEP_ALL = 13588;
const CANNOT_PAY = 1628;

/** The modes that can be swept today, one by one or all at once. */
export class SweepView extends skinned(BaseView, 'ResRecoverySkin') {
  get #sweep(): SweepModel {
    return App.ControllerManager.getControllerModel(ControllerConst.Sweep);
  }

  override refresh(): void {
    this.recoveryBtn.setRefusal(() => {
      if (this.#sweep.getPayable().length) return undefined;
      // Rows that are all too dear get another answer than an empty list.
      return this.#sweep.getList().length ? CANNOT_PAY : NOTHING_LEFT;
    });
    setList(this.itemList, this.#sweep.getList());
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.setResGp('release_sweep');
    this.bannerImg.source = 'zyzs_img_banner_jpg';
    this.descLb.textId = ABOUT;
    this.noLb.textId = NOTHING_LEFT;
    this.recoveryBtn.label = tr(SWEEP_ALL);
    this.itemList.setCell(SweepItem);
    // What can be paid is worked out at the tap and not at the last refresh, so it goes by what
    // the player holds at that moment.
    this.tap(this.recoveryBtn, () => void sweepRows(this.#sweep.getPayable()));
  }
}
