/*
 * Draws one floor from its id, comparing the player's level with the one the floor asks for and
 * taking the rest from the shared model. Entering is left to the `enter` that comes with the data,
 * while a sweep is requested from here directly.
 */
import { AvatarUtil } from '@/common/AvatarUtil';
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { skinned } from '@/engine/ui/Component';
import { toNumber } from '@/framework/helpers/rewards';
import { ProtoType } from '@/framework/ids/ProtoType';
import { applyFunc } from '@/framework/module/applyFunc';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';
import { RuinsConfig } from './RuinsConfig';
import { RuinsUtil } from './RuinsUtil';

const OPENS_AT = 1817;

export interface FloorEntry {
  fid: number;
  enter(): void;
}

/** A floor on the entry screen. That of the run under way shines. */
export class RuinsBtn extends skinned(BaseCell<FloorEntry>, 'RuinsBtnSkin') {
  protected override childrenCreated(): void {
    super.childrenCreated();
    // Bound once, but `this.data` is read at the tap, so a cell that has been given another floor
    // enters the new one.
    for (const way of [this.enterBtn, this.goBtn]) this.tap(way, () => this.data.enter());
    this.tap(this.sweepBtn, () => applyFunc(ProtoType.RUINS_SWEEP_REQ, this.data.fid));
  }

  protected override dataChanged(): void {
    const { fid } = this.data;
    const { model } = RuinsUtil;
    const level = toNumber(RuinsConfig.floor.get(fid)?.open);
    const isOpen = AvatarUtil.getLv() >= level;
    this.floorImg.source = `mgyj_fonts_${fid}c_png`;
    this.enterBtn.bgStr = isOpen ? 'mgyj_btn_rk_png' : 'mgyj_btn_wjs_png';
    this.enterBtn.setUsable(isOpen);
    this.lockGp.visible = !isOpen;
    this.openGp.visible = isOpen;
    // The lock names the boundary that belongs to the needed level. It is filled in even for an
    // open floor, where `lockGp` is hidden.
    this.lockLb.textFlow = trRich(OPENS_AT, CultivationConfig.getBoundaryName(level));
    this.timesLb.text = model.getSucNumber(fid);
    this.runLb.visible = model.fid === fid;
    this.sweepBtn.visible = model.isCanSweeps(fid);
    if (this.runLb.visible) this.clip(this.effGp, 'ruinsBtn', { centred: true, blendMode: 'add' });
  }
}
