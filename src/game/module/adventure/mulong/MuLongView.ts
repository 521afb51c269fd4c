/*
 * Shows whether a herd is out, and lets the player send one, collect its yield or open the
 * purchase of another herding. `refresh` swaps the two sets of controls by the model's `vos`,
 * while a timer started in `open` keeps the times running between refreshes. The start and collect
 * taps only send requests; nothing here changes the model.
 */
import { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { lengBtnEff } from '@/framework/effects/descriptors';
import { ON_BADGE } from '@/framework/effects/EffectOptions';
import { MCUtils } from '@/framework/effects/MCUtils';
import { formatByType } from '@/framework/helpers/durationText';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { MuLongConfig } from './MuLongConfig';
import { TimeType } from './MuLongConst';
import type { MuLongModel } from './MuLongModel';

/** The pasture: sends the herd out, and collects what it yields. */
export class MuLongView extends skinned(BaseView<MuLongModel>, 'MuLongViewSkin') {
  override open(): void {
    super.open();
    this.every(1000, () => this.#showTimes());
    this.tween(this.dragonImg, { loop: true }).to({ y: -16 }, 1400).to({ y: 0 }, 1400);
  }

  override refresh(): void {
    const { vos } = this.model;
    this.herdGp.visible = this.pruBtn.visible = Boolean(vos);
    this.restLb.visible = this.startBtn.visible = !vos;
    const isLit = this.model.isShowExChangeEff();
    MCUtils.getInstance().setBtnEffect(this.storeBtn, lengBtnEff, isLit, ON_BADGE);
    this.#showTimes();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.tap(this.buyBtn, () =>
      App.ViewManager.open(ViewConst.MuLongTips, new Rich(MuLongConfig.getInitValue('buyTip') ?? '')),
    );
    this.tap(this.startBtn, () => this.applyFunc(ProtoType.DAGHUNT_START_REQ));
    this.tap(this.pruBtn, () => this.applyFunc(ProtoType.DAGHUNT_PRU_REQ));
  }

  #showTimes(): void {
    const untilYield = this.model.getMuLongCd(TimeType.Yield);
    // The model gives whole seconds and the formatter gets milliseconds, so 61,400 ms left is
    // shown as 61,000.
    this.herdTimeLb.text = formatByType(this.model.getMuLongCd(TimeType.MuLong) * 1000, 3);
    this.yieldTimeLb.text = formatByType(untilYield * 1000, 3);
    // Asks the countdown itself rather than the rounded seconds: with 400 ms left the label
    // already stands at 0, but the button must stay unusable.
    this.pruBtn.setUsable(!this.model.vos?.pcd.left());
  }
}
