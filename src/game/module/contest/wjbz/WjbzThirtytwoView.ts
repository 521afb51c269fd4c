/*
 * Lists the seats and the records of fights for them, and sends a challenge when a seat is tapped.
 * A tick each second moves the fought seats on in the model and draws the times again. The button
 * for own records only switches which of the model's two lists is shown.
 */
import { skinned } from '@/engine/ui/Component';
import type { ItemTap } from '@/engine/ui/List';
import { App } from '@/framework/App';
import { formatByType } from '@/framework/helpers/durationText';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { BaseView } from '@/framework/view/BaseView';
import { stageTime } from './stageTime';
import { WjbzStage } from './WjbzConst';
import type { WjbzModel } from './WjbzModel';
import type { NumberedSeat } from './WjbzSeatItem';

/** The 32 seats: who holds one when the time is up enters the group games. */
export class WjbzThirtytwoView extends skinned(BaseView<WjbzModel>, 'WjbzThirtytwoSkin') {
  #showsOwn = false;

  override open(): void {
    super.open();
    void this.applyFunc(ProtoType.OVERLORD_FIGHT_CD_REQ);
    this.every(1000, () => {
      // The model has no clock of its own for fought seats. With 3 seconds set, three calls bring
      // a seat to 0 and the fourth gives it to the new holder.
      this.model.countDown();
      this.#showTimes();
    });
  }

  override refresh(): void {
    const { ThirtytwoVo, myrec, pubrec } = this.model;
    this.seatList.items.replaceAll(
      [...ThirtytwoVo].map(([number, seat]): NumberedSeat => ({ ...seat, number })),
    );
    // The model adds new records at the end, so the newest comes first here; `toReversed` copies
    // and leaves the model's list alone.
    this.reportList.items.replaceAll((this.#showsOwn ? myrec : pubrec).toReversed());
    this.ownBtn.setShow(this.#showsOwn);
    this.#showTimes();
  }

  protected override childrenCreated(): void {
    super.childrenCreated();
    this.ownBtn.data = { text: '我的战报' };
    this.tap(this.ownBtn, () => {
      this.#showsOwn = !this.#showsOwn;
      this.refresh();
    });
    this.tap(this.fundBtn, () => App.ViewManager.open(ViewConst.WjbzFundView, this.fundBtn));
    // Seats are numbered from 1 and the list from 0: index 4 challenges seat 5.
    this.listen(this.seatList, 'itemtap', ({ index }: ItemTap) => void this.#fight(index + 1));
  }

  #showTimes(): void {
    const rest = this.model.fightCd.seconds();
    this.timeLb.textFlow = stageTime(this.model, WjbzStage.seats);
    this.restLb.text = rest ? `调息中 ${formatByType(rest * 1000, 3)}` : '点击席位发起挑战';
  }

  /** Where the seats have changed meanwhile, the refusal brings them. */
  async #fight(number: number): Promise<void> {
    const answer = await this.applyFunc(ProtoType.OVERLORD_FIGHT_REQ, number);
    if (!answer?.ok) this.refreshSoon();
  }
}
