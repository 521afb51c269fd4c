import { Component, skinned } from '@/engine/ui/Component';
import { trRich } from '@/framework/tr';
import type { TeamHead } from './EmpyreanModel';

const EMPTY = 13984;
/** The points of the bar for each percent. */
const BAR_UNIT = 1.17;

/** A place of the team with its health. */
export class EmpyreanStateHead extends skinned(Component, 'EmpyreanStateHeadSkin') {
  setData({ bgImg, petImg, hp }: TeamHead): void {
    this.bgImg.source = bgImg || 'mp_img_txd_png';
    this.petImg.source = petImg ?? '';
    this.lb.textFlow = petImg ? '' : trRich(EMPTY);
    this.dImg.visible = this.lvImg.visible = hp !== undefined;
    this.vlb.text = hp === undefined ? '' : `${hp}%`;
    this.lvImg.width = BAR_UNIT * (hp ?? 0);
  }
}
