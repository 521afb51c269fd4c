/*
 * Draws one player of the partner book: look, name, realm name and whether he is chosen.
 */
import { CultivationConfig } from '@/common/config/CultivationConfig';
import { skinned } from '@/engine/ui/Component';
import { BaseCell } from '@/framework/view/BaseCell';
import type { Partner } from './MarriageCardVo';

export interface BookEntry {
  mFashionSeverVo: Partner;
  /**
   * Worked out by MarriageBookView, which builds new entries at each refresh; the cell keeps no
   * choice of its own.
   */
  isSeclect: boolean;
}

/** Somebody who looks for a partner. */
export class MarriageBookItem extends skinned(BaseCell<BookEntry>, 'MarriageBookItemSkin') {
  protected override dataChanged(): void {
    const { mFashionSeverVo: player, isSeclect } = this.data;
    this.headIcon.update({ fvo: player });
    this.nameLb.text = player.n;
    this.levelLb.text = CultivationConfig.getBoundaryName(player.l);
    this.selectImg.visible = isSeclect;
  }
}
