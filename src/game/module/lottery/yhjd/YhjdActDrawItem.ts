import { skinned } from '@/engine/ui/Component';
import type { ItemPair } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';

export interface Egg {
  pos: number;
  /** What lay in it, once it is smashed. */
  showItem: ItemPair | undefined;
  /** The hammer is coming down on it. */
  isStruck: boolean;
  smash(): void;
}

/** A golden egg, whole or with its prize above the shell. */
export class YhjdActDrawItem extends skinned(BaseCell<Egg>, 'YhjdActDrawItemSkin') {
  constructor() {
    super();
    this.costs = true;
    this.tap(this, () => this.data.showItem || this.data.smash());
  }

  protected override dataChanged(): void {
    const { showItem, isStruck } = this.data;
    this.eggImg.source = showItem ? 'yhjq_img_jq2_png' : 'yhjq_img_jq_png';
    this.prizeCell.visible = showItem !== undefined;
    if (isStruck) this.skeleton(this.effectGp, 'yhjq_db_qdgx_001', { aniName: 'bf2', playNum: 1 });
    if (!showItem) return;
    this.prizeCell.data = { item: { i: showItem.k, c: 1 }, showNum: false, showBg: false };
    this.tween(this.prizeCell, { loop: true }).set({ y: 0 }).to({ y: -4 }, 800).to({ y: 0 }, 800);
  }
}
