import { skinned } from '@/engine/ui/Component';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import { BaseCell } from '@/framework/view/BaseCell';

/** The pictures of the usual links; each has its name on it. */
export const DrawLinks = {
  odds: 'hd_btn_dwjlyl_png',
  totals: 'hd_btn_dwtljjl_png',
  records: 'com_btn_jilu_png',
  ranking: 'com_btn_paihang_png',
} as const;

/** A way from a draw to one of its popups. */
export interface DrawLink {
  icon: string;
  /** For pictures without a name. */
  label?: string;
  /** Something waits there. */
  isLit?: boolean;
  open(): void;
}

/** A round button beside the hero of a draw. */
export class DrawLinkItem extends skinned(BaseCell<DrawLink>, 'DrawLinkItemSkin') {
  constructor() {
    super();
    this.tap(this.btn, () => this.data.open());
  }

  protected override dataChanged(): void {
    const { icon, label = '', isLit = false } = this.data;
    this.btn.bgStr = icon;
    this.nameLb.text = label;
    MCUtils.getInstance().setBtnEffect(this.effectGp, jyan_mc_tx, isLit, { scale: 0.7 });
  }
}
