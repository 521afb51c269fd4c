import type { Rich } from '@/engine/text/Rich';
import { skinned } from '@/engine/ui/Component';
import type { ItemVo } from '@/framework/helpers/rewards';
import { BaseCell } from '@/framework/view/BaseCell';
import type { DayState } from '../activity/signIn';
import { setRedPoint } from '../display/marks';

export interface SignInDayData {
  day: number;
  name: Rich;
  /** The first item of its reward. */
  prize: ItemVo | undefined;
  state: DayState;
  /** After the end nothing waits any more. */
  isRunning: boolean;
  isSelect: boolean;
}

/** A day of a sign-in. */
export class SignInDayItem extends skinned(BaseCell<SignInDayData>, 'SignInDayItemSkin') {
  protected override dataChanged(): void {
    const { name, prize, state, isRunning, isSelect } = this.data;
    this.dayLb.textFlow = name;
    this.prizeCell.update(prize);
    this.prizeCell.alpha = state === 'claimed' || state === 'missed' ? 0.4 : 1;
    this.selectImg.visible = isSelect;
    this.gotImg.visible = state === 'claimed';
    this.missedGp.visible = state === 'missed';
    setRedPoint(this, state === 'claimable' && isRunning, 1, 4, 4);
  }
}
