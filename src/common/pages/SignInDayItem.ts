import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import type { ItemVo } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import { ItemConfig } from '../config/ItemConfig';

const PAPER = 'com_panel_row_png';
const WIDTH = 162;
const GAP = 8;

/** How a day looks in a calendar with pictures of its own. */
export interface DayLook {
  /** Pictures in place of its name, of its paper, and of its prize. */
  title?: string;
  background?: string;
  picture?: string;
  /** It shows the second item of its reward too. */
  showsTwo?: boolean;
  /** It glows while it can be claimed. */
  glows?: boolean | undefined;
  /** It is marked as missed. */
  isMissed?: boolean;
}

export interface SignInDayData extends DayLook {
  day: number;
  name: Rich;
  prizes: readonly ItemVo[];
  isClaimed: boolean;
  isSelect: boolean;
  /** How many days it is as wide as. One that is wider than the others has its prize in the light. */
  columns: number;
}

/** A day of a sign-in. */
export class SignInDayItem extends skinned(BaseCell<SignInDayData>, 'SignInDayItemSkin') {
  protected override dataChanged(): void {
    const { name, prizes, isClaimed, isMissed = false, glows = false, isSelect, columns } = this.data;
    const { title = '', background = PAPER, picture = '', showsTwo } = this.data;
    const second = showsTwo ? prizes[1] : undefined;
    this.bodyGp.width = columns * (WIDTH + GAP) - GAP;
    this.finaleGp.visible = columns > 1;
    this.bgImg.source = background;
    this.dayLb.textFlow = name;
    this.dayLb.visible = !title;
    this.dayImg.source = title;
    this.prizeCell.update(prizes[0]);
    this.prizeCell.visible = !picture;
    this.secondImg.source = second ? ItemConfig.getItemIcon(second.i) : '';
    this.pictureImg.source = picture;
    this.prizeGp.alpha = isClaimed || isMissed ? 0.4 : 1;
    this.selectImg.visible = isSelect;
    this.gotImg.visible = isClaimed;
    this.missedGp.visible = isMissed;
    MCUtils.getInstance().setBtnEffect(this.prizeGp, jyan_mc_tx, glows);
  }
}
