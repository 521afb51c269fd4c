import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import { jyan_mc_tx } from '@/framework/effects/descriptors';
import { MCUtils } from '@/framework/effects/MCUtils';
import type { ItemVo } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import type { DayState } from '../activity/signIn';
import { ItemConfig } from '../config/ItemConfig';

const PAPER = 'com_panel_row_png';
const WIDTH = 162;
const GAP = 8;

/** How a day looks in a calendar with pictures of its own. */
export interface DayLook {
  /** The text of its name, where that isn't the one above the reward. */
  nameText?: number;
  /** Pictures in place of its name, and of its name while it is chosen. */
  title?: string;
  chosenTitle?: string;
  /** Pictures in place of its paper, and of its prize. */
  background?: string;
  picture?: string;
  /** In place of `picture` while it is chosen and not claimed. */
  chosenPicture?: string;
  /** In place of `background` while it is chosen. */
  chosenBackground?: string;
  /** It shows the second item of its reward too. */
  showsTwo?: boolean;
  /** It glows while it can be claimed. */
  glows?: boolean;
  /** It stays marked as missed when it is made up for. */
  keepsMissed?: boolean;
  /** Whether it has that mark, where its state doesn't decide. */
  isMissed?: boolean;
}

export interface SignInDayData extends DayLook {
  day: number;
  name: Rich;
  /** The first item of its reward. */
  prize: ItemVo | undefined;
  secondPrize?: ItemVo | undefined;
  state: DayState;
  isMissed: boolean;
  /** After the end nothing waits any more. */
  isRunning: boolean;
  isSelect: boolean;
  /** How many days it is as wide as. One that is wider than the others has its prize in the light. */
  columns: number;
}

/** A day of a sign-in. */
export class SignInDayItem extends skinned(BaseCell<SignInDayData>, 'SignInDayItemSkin') {
  protected override dataChanged(): void {
    const { name, prize, state, isMissed, isRunning, isSelect, columns } = this.data;
    const { title = '', chosenTitle = title, background = PAPER, picture = '', glows = false } = this.data;
    this.bodyGp.width = columns * (WIDTH + GAP) - GAP;
    this.finaleGp.visible = columns > 1;
    this.bgImg.source = (isSelect && this.data.chosenBackground) || background;
    this.dayLb.textFlow = name;
    this.dayLb.visible = !title;
    this.dayImg.source = isSelect ? chosenTitle : title;
    this.prizeCell.update(prize);
    this.prizeCell.visible = !picture;
    this.#showSecond(this.data.secondPrize);
    this.pictureImg.source = (isSelect && state !== 'claimed' && this.data.chosenPicture) || picture;
    this.prizeGp.alpha = state === 'claimed' || state === 'missed' ? 0.4 : 1;
    this.selectImg.visible = isSelect;
    this.gotImg.visible = state === 'claimed';
    this.missedGp.visible = isMissed;
    MCUtils.getInstance().setBtnEffect(this.prizeGp, jyan_mc_tx, glows && isRunning && state === 'claimable');
  }

  #showSecond(prize: ItemVo | undefined): void {
    this.secondImg.source = prize ? ItemConfig.getItemIcon(prize.i) : '';
  }
}
