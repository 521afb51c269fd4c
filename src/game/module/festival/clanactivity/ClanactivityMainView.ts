/*
 * Checks the time left once a second while the tabs are open, and reports the end of the event to
 * the server on closing.
 */
import { TabbedActivityView } from '@/common/activity/TabbedActivityView';
import { App } from '@/framework/App';
import { ControllerConst } from '@/framework/ids/ControllerConst';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { toast } from '@/framework/toast';
import type { ClanEvent } from './ClanEvent';

const ENDS_SOON = 11217;
const LAST_SECONDS = 5;

/** The tabs of the celebration. Its lists warn once before the end closes them. */
export class ClanactivityMainView extends TabbedActivityView {
  override open(...args: number[]): void {
    super.open(...args);
    this.every(1000, () => this.#warn());
  }

  override close(): void {
    super.close();
    // Sent just when the event still exists but its time is over; closing earlier sends nothing.
    if (this.event.isExist && this.event.isEnd()) void this.applyFunc(ProtoType.CLANCELEBRATION_ACTEND_REQ);
  }

  #warn(): void {
    const { own, actData }: ClanEvent = App.ControllerManager.getControllerModel(ControllerConst.ClanAct);
    const isLate = (actData?.getActivityLeftCD() ?? 0) <= LAST_SECONDS;
    // The flag lives on the event, so reopening the view doesn't repeat the warning. An open draw
    // view merely delays it, because the flag stays unset and the next second checks again.
    if (!isLate || own.isTips || App.ViewManager.isOpen(ViewConst.ClanActLuckDrawView)) return;
    own.isTips = true;
    toast(ENDS_SOON);
  }
}
