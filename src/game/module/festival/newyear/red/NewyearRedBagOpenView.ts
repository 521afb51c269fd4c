/*
 * Offers a bag and asks the server for a share when the button is tapped. The bag is looked up in
 * the state again at the tap, since others may have emptied it meanwhile, and the record view
 * follows a successful take.
 */
import { ActivityPage } from '@/common/activity/ActivityPage';
import { skinned } from '@/engine/ui/Component';
import { App } from '@/framework/App';
import { ProtoType } from '@/framework/ids/ProtoType';
import { ViewConst } from '@/framework/ids/ViewConst';
import { NewyearConst } from '../NewyearConst';
import type { NewyearEvent, RedBag } from '../NewyearEvent';
import { redBagGetOut, showBag } from './redBags';

/** A red bag that waits to be opened. */
export class NewyearRedBagOpenView extends skinned(ActivityPage<NewyearEvent>, 'NewyearRedBagOpenSkin') {
  override open(bag: RedBag): void {
    super.open();
    this.head.update({ fvo: bag.sender });
    this.nameLb.text = bag.sender.n;
    this.tap(this.rectBg, () => this.closeSelf());
    this.tap(this.openBtn, () => void this.#take(bag));
  }

  async #take(bag: RedBag): Promise<void> {
    const { vo, isGetOut, isMySelfGet } = redBagGetOut(this.event, bag);
    if (isGetOut || isMySelfGet) {
      if (isGetOut) this.closeSelf();
      showBag(this.event, vo, true);
      // Listeners such as the view of falling bags hide the figure of this bag on the notice.
      this.event.notify(NewyearConst.ACT_REFRESH_REDBAG, vo);
      return;
    }
    // Without a good answer the view stays open, so the player can tap again.
    if (!(await this.answerTo(this.applyFunc(ProtoType.ACT_HAPPY_TAKEMONEY_REQ, bag.uid)))) return;
    this.closeSelf();
    // Looked up once more, so that the record starts from what the state holds after the answer.
    App.ViewManager.open(ViewConst.NewyearRedBagRecordView, redBagGetOut(this.event, bag).vo);
  }
}
