/*
 * Draws one day from the `LoginDay` it is given. The page that sets the data decides on the state
 * and the selection; the cell only shows them, and handles no taps itself.
 */
import { AwardState, type AwardStateValue } from '@/common/activity/AwardState';
import { skinned } from '@/engine/ui/Component';
import { setGray } from '@/engine/ui/filters';
import { App } from '@/framework/App';
import { lengBtnEff } from '@/framework/effects/descriptors';
import { trRich } from '@/framework/tr';
import { BaseCell } from '@/framework/view/BaseCell';

/**
 * Also used by the page for the heading of the chosen day.
 */
export const DAY = 11393;

export interface LoginDay {
  day: number;
  state: AwardStateValue;
  iconImg: string;
  isSelected: boolean;
}

/** One of the seven days, with the first item that it gives. */
export class SevenDayLoginIcon extends skinned(BaseCell<LoginDay>, 'SevenDayLoginIconSkin') {
  protected override dataChanged(): void {
    const { day, state, iconImg, isSelected } = this.data;
    this.iconImg.source = iconImg;
    this.dayLb.textFlow = trRich(DAY, day);
    this.selectImg.visible = isSelected;
    // A claimed day shows `gouImg` and turns grey, a claimable one gets the button effect, and one
    // that can't be claimed yet has neither.
    this.gouImg.visible = state === AwardState.HAVE_GOT;
    setGray(this.mainGp, state === AwardState.HAVE_GOT);
    App.MCUtils.setBtnEffect(this.effGp, lengBtnEff, state === AwardState.CAN_GET);
  }
}
